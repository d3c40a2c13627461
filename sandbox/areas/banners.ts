import { Reply } from '../operator.ts';
import type { Call } from '../operator.ts';

/** Drawings in `outside/cacheservices/banners`, whose letters are drawn too, and the page that each leads to. */
const slides = { combina: 'PromotionsPage', directo: 'DirectosPage', limites: 'LimitsPage' };
const drawings = '/cacheservices/banners/';
const general = Object.entries(slides).map(([name, page]) => [`${drawings}${name}.svg`, page]);
const slots = [
  ['/lobby_tiles/banner_torneos.svg', 'SlotsTournamentPage'],
  [`${drawings}limites.svg`, 'LimitsPage'],
];

/** The tournaments have none of their own. */
function slidesOf(list = '') {
  if (/^BannersBatallas/i.test(list)) return [];
  return /^BannersSlots/i.test(list) ? slots : general;
}

/** The list comes as XML, inside a call of the function that the request names. */
export function banners({ query, origin }: Call): Reply {
  const list = slidesOf(query.sharepointImagesList).map(
    ([picture, page], index) =>
      `<banner imagen="${origin}${picture}" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  const callback = /^[\w.$]+$/.exec(query.callback ?? '')?.[0] ?? 'callback';
  const script = `${callback}(${JSON.stringify(`<banners>${list.join('')}</banners>`)})`;
  return new Reply(script, { type: 'text/javascript; charset=utf-8' });
}
