/*
 * Describes entries of the sports menu as plain data: what they show, which feature flag they
 * need, which page they open and what is reported. `SportsMenuService` places the entries from the
 * feature flags between `products` and `campaigns`, filters the result and opens the chosen entry.
 * The order within each array is the order in the menu.
 */
import type { FeatureFlags } from '../../core/features';
import type { TextKey } from '../../core/text-key';
import type { EventName } from '../../core/tracking/event-names';
import type { NamedEvent } from '../../core/tracking/tracking.service';
import type { PageParams } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import type { IconName } from '../../ui/icon/icon-pictures';

/** An entry of the sports menu. */
export interface Shortcut {
  /** The key of the entry's text. Names that are the same in every language are in `text` instead. */
  readonly key?: TextKey;
  readonly text?: string;
  readonly icon?: IconName;
  /** A picture under assets/img/, if the icon set has no matching icon. */
  readonly image?: string;
  /**
   * Under the Mexican licence this replaces both `icon` and `image`. The service clears the icon
   * when it applies it.
   */
  readonly imageInMexico?: string;
  /**
   * The entry is left out while this flag is missing or falsy. An entry without a flag is shown
   * regardless of the features.
   */
  readonly flag?: keyof FeatureFlags;
  readonly page: PageName;
  /**
   * Passed unchanged to `gotoPage`, so the names must be those that the target page reads.
   */
  readonly params?: PageParams;
  /** The event that is reported when the entry is opened. `from` is the address of the page before. */
  readonly tracking?: (from: string) => NamedEvent;
  /** An additional page view that is reported. */
  readonly viewed?: NamedEvent;
}

/**
 * Builds the `tracking` function of an entry and ignores the address that it is called with; the
 * name of the menu goes into `second` instead. `openedFromMenu('AccessToHoy', 'Hoy')` yields a
 * function that returns name 'AccessToHoy', second 'sportmenu' and description 'Hoy'.
 */
export const openedFromMenu =
  (name: EventName, description: string, menu = 'sportmenu') =>
  (): NamedEvent => ({ name, second: menu, description });

const millionPicture = 'icon-tolvan-million.svg';

/**
 * Slots, Casino and Video Bingo open the same page and differ by `gameType`, so that parameter
 * decides what the customer gets there. 'textToday', 'nowLive' and 'IcoLastminute' carry no flag
 * and remain when all features are off.
 */
export const products: readonly Shortcut[] = [
  { key: 'textToday', icon: 'calendar', page: 'TodayPage', tracking: openedFromMenu('AccessToHoy', 'Hoy') },
  {
    key: 'Slots',
    icon: 'slots',
    flag: 'slotsEnabled',
    page: 'LobbyCasinoPlaygroundPage',
    params: { gameType: 'slots' },
  },
  {
    text: 'Casino',
    icon: 'casino',
    imageInMexico: 'headerHome/icon-qov.svg',
    flag: 'casinoEnabled',
    page: 'LobbyCasinoPlaygroundPage',
    params: { gameType: 'casino' },
  },
  {
    text: 'Jackpots',
    icon: 'slots',
    flag: 'JackpotLobbyEnabled',
    page: 'LobbyJackpotPage',
    params: { gameType: 'jackpot' },
  },
  { text: 'El Millón de Tolvan', image: millionPicture, flag: 'TolvanMillion', page: 'TolvanMillionPage' },
  { text: 'La Tesorada', image: millionPicture, flag: 'CopaAmerica', page: 'CopaAmericaPage' },
  { key: 'slotheaderPromotions', icon: 'promocion', flag: 'Promolink', page: 'PromotionsPage' },
  {
    text: 'Video Bingo',
    image: 'icons-navbar/bingo.svg',
    flag: 'videobingoEnabled',
    page: 'LobbyCasinoPlaygroundPage',
    params: { gameType: 'bingo' },
  },
  {
    key: 'nowLive',
    icon: 'en-directo-stream',
    page: 'DirectosPage',
    viewed: { name: 'Directos', second: 'Directos', description: 'Directos' },
    // Here the address of the previous page is reported as `second`, so the helper above, which
    // drops it, does not fit. Opening this entry reports the page view in `viewed` as well as this
    // event.
    tracking: (second) => ({
      name: 'GoToDirectosPage',
      second,
      description: 'Ir a pagina de directos desde ',
    }),
  },
  {
    key: 'IcoLastminute',
    icon: 'lastminute',
    page: 'UltimoMinutoPage',
    tracking: openedFromMenu('AccessToLastMinute', 'Pagina de ultimo minuto'),
  },
  {
    text: 'Liga Águila',
    image: 'liga-aguila.svg',
    flag: 'LigaAguilaEnabled',
    page: 'EventoPage',
    params: { league: { Name: 'Liga Águila', NodeId: '115163653', SportHandle: 'soccer' } },
    tracking: openedFromMenu('AccessToLigaÁguila', 'Pagina de Liga Águila'),
  },
];

/**
 * These entries come last in the menu. Each has its own flag, so none appears unless its campaign
 * is switched on.
 */
export const campaigns: readonly Shortcut[] = [
  {
    text: 'Velmora',
    image: 'velmora.svg',
    flag: 'VelmoraEnabled',
    page: 'VelmoraPage',
    tracking: openedFromMenu('AccessToVelmoraPage', 'Pagina de Velmora'),
  },
  {
    text: 'Vantorel',
    image: 'vantorel.png',
    flag: 'vantorelEnabled',
    page: 'VantorelPage',
    tracking: openedFromMenu('AccessToVantorelPage', 'Pagina de Vantorel'),
  },
  {
    key: 'playerprops',
    image: 'playerprops.png',
    flag: 'propsBetsEnabled',
    page: 'PlayerpropsPage',
    tracking: openedFromMenu('AccessToPlayerpropsPage', 'Pagina de PlayerpropsPage'),
  },
  {
    text: 'WorldCup Center',
    icon: 'soccer',
    flag: 'worldCupCenterEnabled',
    page: 'InformationPage',
    params: { type: 'worldcupcenter' },
    tracking: openedFromMenu('AccessToWorldCupCenter', 'Pagina de WorldCupCenter'),
  },
];
