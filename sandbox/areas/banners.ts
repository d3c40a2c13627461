import type { Call, Reply } from '../operator.ts';
import { inCallback } from './callback.ts';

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

export function banners(call: Call): Reply {
  const list = slidesOf(call.query.sharepointImagesList).map(
    ([picture, page], index) =>
      `<banner imagen="${call.origin}${picture}" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  return inCallback(call, `<banners>${list.join('')}</banners>`);
}
