import type { Call, Reply } from '../operator.ts';
import { inCallback } from './callback.ts';

/** Drawings in `outside/cacheservices/banners`, whose letters are drawn too, and the page that each leads to. */
const general = { combina: 'PromotionsPage', directo: 'DirectosPage', limites: 'LimitsPage' };
const slots = { torneos: 'SlotsTournamentPage', limites: 'LimitsPage' };

/** The tournaments have none of their own. */
function slidesOf(list = '') {
  if (/^BannersBatallas/i.test(list)) return {};
  return /^BannersSlots/i.test(list) ? slots : general;
}

export function banners(call: Call): Reply {
  const list = Object.entries(slidesOf(call.query.sharepointImagesList)).map(
    ([name, page], index) =>
      `<banner imagen="${call.origin}/cacheservices/banners/${name}.svg" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  return inCallback(call, `<banners>${list.join('')}</banners>`);
}
