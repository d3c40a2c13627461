import type { C_Banner } from '../../core/models/banner';
import { sections } from '../navbar/sections';

/** What else banners lead to than the parts of the application in the top bar. */
const otherPages = [
  { page: 'LimitsPage', key: 'uPPLimits' },
  { page: 'SlotsTournamentPage', key: 'slotheaderTournament' },
  { page: 'CashierPage', key: 'Cajero' },
];

/**
 * Where a banner leads, as a text or the key of one. Its own words are part of its picture, and nothing else tells them
 * to who can't see it.
 */
export function bannerName({ Target, Url }: C_Banner): string | undefined {
  if (Target.toLowerCase() === '_opengame') return Url;
  const [, page] = /#\/(\w+)/.exec(Url) ?? [];
  return [...sections, ...otherPages].find((entry) => entry.page === page)?.key;
}
