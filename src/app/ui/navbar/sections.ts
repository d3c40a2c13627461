/*
 * Holds the fixed table of top-bar links and narrows it to those that suit the current customer.
 * `navSections` checks each entry against the feature flags and the login state it is given and
 * keeps nothing between calls. The links come out in the order of the table, since filtering
 * doesn't reorder them.
 */
import type { FeatureFlags } from '../../core/features';
import type { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import type { PageParams } from '../../platform/page';
import type { RouteName } from '../../platform/page-name';

interface NavSection {
  readonly key: TextKey;
  readonly page: RouteName;
  readonly params?: PageParams;
  readonly flag?: keyof FeatureFlags;
  readonly onlyLogged?: true;
}

export const sections: readonly NavSection[] = [
  { key: 'navSport', page: 'HomePage' },
  { key: 'liveEventAd', page: 'DirectosPage' },
  { key: 'Slots', page: 'SlotsPage', flag: 'slotsEnabled' },
  { key: 'Casino', page: 'CasinoPage', flag: 'casinoEnabled' },
  { key: 'Jackpots', page: 'JackpotsPage', flag: 'JackpotLobbyEnabled' },
  { key: 'Video Bingo', page: 'VideoBingoPage', flag: 'videobingoEnabled' },
  { key: 'promotions', page: 'PromotionsPage', flag: 'Promolink' },
  { key: 'Books', page: 'NearestLocalPage' },
  { key: 'IcoMybets', page: 'misApuestasPage', onlyLogged: true },
  {
    key: 'World Cup Center',
    page: 'InformationPage',
    params: { type: 'worldcupcenter' },
    flag: 'worldCupCenterEnabled',
  },
];

/** The links that the top bar shows in wide windows. */
export function navSections({ features, user }: GlobalVars): readonly NavSection[] {
  // A missing `flag` or `onlyLogged` counts as passed, and an entry with both would need both.
  // `IcoMybets` has no flag, so it depends on `user.logged` alone.
  return sections.filter(({ flag, onlyLogged }) => (!flag || features[flag]) && (!onlyLogged || user.logged));
}
