import { Reply } from '../operator.ts';
import type { Call } from '../operator.ts';

/** Drawings in `outside/cacheservices/banners`, whose letters are drawn too, and the page that each leads to. */
const slides = { combina: 'PromotionsPage', directo: 'DirectosPage', limites: 'LimitsPage' };

/** The list comes as XML, inside a call of the function that the request names. */
export function banners({ query, origin }: Call): Reply {
  const list = Object.entries(slides).map(
    ([name, page], index) =>
      `<banner imagen="${origin}/cacheservices/banners/${name}.svg" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  const callback = /^[\w.$]+$/.exec(query.callback ?? '')?.[0] ?? 'callback';
  const script = `${callback}(${JSON.stringify(`<banners>${list.join('')}</banners>`)})`;
  return new Reply(script, { type: 'text/javascript; charset=utf-8' });
}
