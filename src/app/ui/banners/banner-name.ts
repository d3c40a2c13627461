import type { C_Banner } from '../../core/models/banner';
import { sections } from '../navbar/sections';

/** Pages that banners can open, but that have no link in the top bar. */
const otherPages = [
  { page: 'LimitsPage', key: 'uPPLimits' },
  { page: 'SlotsTournamentPage', key: 'slotheaderTournament' },
  { page: 'CashierPage', key: 'Cajero' },
];

/**
 * The name of a banner's target, as a text or a text key. Used as the alternative text, since the server sends none for
 * the text in the image.
 */
export function bannerName({ Target, Url }: C_Banner): string | undefined {
  if (Target.toLowerCase() === '_opengame') return Url;
  const [, page] = /#\/(\w+)/.exec(Url) ?? [];
  return [...sections, ...otherPages].find((entry) => entry.page === page)?.key;
}
