import { Reply } from '../operator.ts';
import type { Call } from '../operator.ts';

/** Some lists come as XML, inside a call of the function that the request names. */
export function inCallback({ query }: Call, xml: string): Reply {
  const callback = /^[\w.$]+$/.exec(query.callback ?? '')?.[0] ?? 'callback';
  return new Reply(`${callback}(${JSON.stringify(xml)})`, { type: 'text/javascript; charset=utf-8' });
}
