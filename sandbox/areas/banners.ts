/*
 * Answers a request for banners with a short XML list, wrapped by `jsonpReply`. The start of the
 * requested list name selects the set, in upper or lower case; a missing or unknown name gets the
 * general one.
 */
import type { Call, Reply } from '../operator.ts';
import { jsonpReply } from './jsonp.ts';

/** The pictures in `external/cacheservices/banners`, and the page that each opens. */
const general = { combina: 'PromotionsPage', directo: 'DirectosPage', limites: 'LimitsPage' };
const slots = { torneos: 'SlotsTournamentPage', limites: 'LimitsPage' };

/** Tournament pages have no banners. */
function bannersOf(list = '') {
  if (/^BannersBatallas/i.test(list)) return {};
  return /^BannersSlots/i.test(list) ? slots : general;
}

export function banners(call: Call): Reply {
  // Numbers start at 1 in the order of the table, so `directo` gets 2.
  const list = Object.entries(bannersOf(call.query.sharepointImagesList)).map(
    ([name, page], index) =>
      `<banner imagen="${call.origin}/cacheservices/banners/${name}.svg" url="#/${page}" cid="${index + 1}" target="_self"/>`,
  );
  return jsonpReply(call, `<banners>${list.join('')}</banners>`);
}
