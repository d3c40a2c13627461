/*
 * Describes the user menu as data: a list of groups, each either holding items or opening a page
 * itself. Conditions are functions of `GlobalVars` and not fixed values, so the same list serves
 * every licence, customer and set of features, and whoever reads it has to evaluate them against
 * the current state. What an entry opens is a page name with optional parameters, the shape that
 * `MenuTargetService.open` takes.
 */
import type { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import type { PageParams } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import type { IconName } from '../../ui/icon/icon-pictures';

/**
 * The result is `unknown` so that a condition can return a feature flag as it stands, even one
 * that is undefined. It counts by being truthy, not by being `true`.
 */
type Condition = (state: GlobalVars) => unknown;

/** The page that an entry of the user menu opens. */
export interface MenuTarget {
  readonly page: PageName;
  readonly params?: PageParams;
}

interface Entry {
  /** The key of the entry's text. Names that are the same in every language are in `text` instead. */
  readonly key?: TextKey;
  readonly text?: string;
  readonly when?: Condition;
}

/**
 * Being a `MenuTarget` as well, an item can be handed to `MenuTargetService.open` as it is.
 */
export interface MenuItem extends Entry, MenuTarget {}

/** A heading with items, or a heading that itself opens a page. */
export interface MenuGroup extends Entry {
  readonly icon: IconName;
  readonly items?: readonly MenuItem[];
  /**
   * The type allows `items` and `opens` together, but each group in the list below has exactly one
   * of them.
   */
  readonly opens?: MenuTarget;
  /** The badges have the colour of a warning. */
  readonly isAlert?: true;
}

const inMexico: Condition = ({ licenseType }) => licenseType === LicenseType.Mexico;
const withCard: Condition = ({ user }) => user.tolvanCard.active;
/**
 * An active card makes this false whatever the feature says, so the entries for linking a card and
 * those for using one never appear together.
 */
const mayLinkCard: Condition = (state) => !withCard(state) && state.features.CardAssociationAllowed;

/**
 * The cashier entries share one page and differ only in the section: `cashier('Cobros',
 * 'withdrawals')` opens `CashierPage` with `{ section: 'withdrawals' }`. One feature switches them
 * all.
 */
const cashier = (key: TextKey, section: string): MenuItem => ({
  key,
  page: 'CashierPage',
  params: { section },
  when: ({ features }) => features.DepOnlineEnabled,
});

export const menuGroups: readonly MenuGroup[] = [
  {
    key: 'Cajero',
    icon: 'apuestas-84',
    items: [
      cashier('Depositos', 'deposit'),
      cashier('Cobros', 'withdrawals'),
      cashier('Historial', 'history'),
    ],
  },
  {
    key: 'InviteFriend',
    icon: 'addfriend',
    opens: { page: 'AddFriendPage' },
    when: ({ features }) => features.AddFriends,
  },
  {
    key: 'TolvanCard',
    icon: 'tarjeta',
    // Under the Mexican licence the group does not depend on the feature. Its items still have
    // their own conditions, and the tests of `NavService` expect the group to be absent when none
    // of them holds.
    when: (state) => inMexico(state) || state.features.TarjetaTolvanEnabled,
    items: [
      {
        key: 'GetCardorder',
        page: 'CardRequestPage',
        // Without an active card and with linking allowed, a customer under `LicenseType.Nacional`
        // gets this entry and the next one, a customer in Mexico only the next one.
        when: (state) => mayLinkCard(state) && !inMexico(state),
      },
      { key: 'TolvanCardToCheck', page: 'CardLinkPage', when: mayLinkCard },
      { key: 'TolvanCardMybetsLocal', page: 'MisApuestasPresencialesPage', when: withCard },
      { key: 'TolvanLinkedCard', page: 'MyCardPage', when: withCard },
      { key: 'TolvanCardTransfer', page: 'MyCardTransferPage', when: withCard },
    ],
  },
  {
    key: 'uPPBonus',
    icon: 'mejora',
    items: [
      { key: 'fb', page: 'FreeBetsPage', when: ({ features }) => features.FreeBetEnabled },
      { text: 'Casino', page: 'SlotsBonusPage', when: ({ features }) => features.BonusSlotsMenuEnabled },
    ],
  },
  {
    key: 'v2_activCasino',
    icon: 'casino',
    when: ({ features }) => features.slotReport,
    items: [{ key: 'uPGames', page: 'SlotsHistoryPage' }],
  },
  {
    key: 'Juega en tu Local',
    icon: 'pin',
    opens: { page: 'PlaySstPage' },
    when: ({ isMobile, features }) => isMobile && features.playsstenabled,
  },
  { key: 'uPTicket', icon: 'ticket', opens: { page: 'CheckTicketPage' } },
  { key: 'uPLocal', icon: 'pin', opens: { page: 'NearestLocalPage' } },
  {
    key: 'veridoc',
    icon: 'cardRec',
    opens: { page: 'CashierPage', params: { section: 'documents' } },
    // Opens the cashier page too, but does not depend on `DepOnlineEnabled`, so it can be offered
    // while the entries of the first group are not.
    when: ({ features }) => features.DocVerification,
  },
  {
    key: 'uPPrefer',
    icon: 'preferencias',
    isAlert: true,
    items: [
      { key: 'uPPPInfo', page: 'PersonalInfoPage' },
      {
        key: 'communicationoptions',
        page: 'ComunicationPage',
        when: ({ licenseType }) => licenseType === LicenseType.Nacional,
      },
      {
        key: 'Autoexclusión',
        page: 'SelfExclusion',
        when: ({ features }) => features.selfExclusionPageEnabled,
      },
      { key: 'uPPLimits', page: 'LimitsPage', when: ({ features }) => features.nationalLimits },
      { key: 'bettingOptions', page: 'CuotaTypePage' },
      { key: 'iSubT', page: 'LanguagePage' },
    ],
  },
];
