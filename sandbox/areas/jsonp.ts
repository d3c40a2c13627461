import { Reply } from '../operator.ts';
import type { Call } from '../operator.ts';

/** Sends XML as the argument of a JSONP callback, whose name is in the request. */
export function jsonpReply({ query }: Call, xml: string): Reply {
  const callback = /^[\w.$]+$/.exec(query.callback ?? '')?.[0] ?? 'callback';
  return new Reply(`${callback}(${JSON.stringify(xml)})`, { type: 'text/javascript; charset=utf-8' });
}
