// No imports of pages or services: browser tests use this table, too.
import type { PageName, RouteName } from './page-name';

export type Section = 'sportbook' | 'user' | 'lobby' | 'other';

/** One address of the application. */
export interface RouteEntry {
  /** The name after "#/" in an address, also used by push notifications and `gotoPage`. */
  readonly name: RouteName;
  /** The page, where its name differs from the route's. */
  readonly page?: PageName;
  /** Requires a login. */
  readonly private?: true;
  /** A sign-up page: logged-in customers get the home page. */
  readonly forVisitors?: true;
  /** Cannot open without parameters. */
  readonly needData?: true;
  /** Opened when the parameters are missing; by default the home page. */
  readonly fallback?: RouteName;
  /**
   * The part of the application. It decides whether desktops show the sports menu and the bet slip beside the page.
   * Public pages of "sportbook" and "lobby" are for betting and playing, private ones show past bets and games.
   */
  readonly section?: Section;
  /** Set for pages that open in a dialog on desktops, and on top of the stack on phones: the dialog's CSS class. */
  readonly dialogClass?: string;
  /** The games that a lobby shows. */
  readonly gameType?: string;
  /** The only licence with this page. Madrid has the pages of Nacional. */
  readonly licence?: 'Nacional' | 'Colombia';
}

export const pageOf = ({ name, page }: RouteEntry): PageName => page ?? (name as PageName);

/** If several rows have the same name or page, the first one is used. */
export const routes: readonly RouteEntry[] = [
  { name: 'CallMePage', section: 'other' },
  { name: 'CardLinkPage', private: true, section: 'user' },
  { name: 'CardRequestFormPage', private: true, section: 'user' },
  { name: 'CardRequestOkPage', private: true, section: 'user' },
  { name: 'CardRequestPage', private: true, section: 'user' },
  { name: 'ChangePasswordPage', private: true, section: 'user' },
  { name: 'ChargeCancelPage', private: true, section: 'user' },
  { name: 'ChargeTolvanPage', private: true, section: 'user', dialogClass: 'modalh800' },
  { name: 'ChargeHistoryPage', private: true, section: 'user' },
  { name: 'ChargeOnlineMoreInfoPage', private: true, section: 'user' },
  { name: 'ChargeOnlinePage', private: true, section: 'user', dialogClass: 'modalh800' },
  { name: 'CheckTicketPage', section: 'user' },
  { name: 'ContactPage', section: 'other' },
  { name: 'CuotaChangePage', private: true, section: 'user' },
  { name: 'CuotaTypePage', section: 'user' },
  { name: 'ComunicationPage', private: true, section: 'user' },
  { name: 'DepositTolvanPage', private: true, section: 'user', dialogClass: 'modalh800' },
  { name: 'DepositHistoryPage', private: true, section: 'user' },
  { name: 'DepositOnlinePage', private: true, section: 'user', dialogClass: 'modalh800' },
  { name: 'DepositTicketPage', private: true, section: 'sportbook' },
  { name: 'DirectosPage', section: 'sportbook' },
  { name: 'DocumentVerificationPage', private: true, section: 'user' },
  { name: 'DocumentVerificationStep2Page', private: true, needData: true, section: 'user' },
  { name: 'FreeBetsPage', private: true, section: 'user' },
  { name: 'HelpPage', section: 'other' },
  { name: 'HomePage', section: 'sportbook' },
  { name: 'LanguagePage', section: 'user' },
  { name: 'LimitsPage', private: true, section: 'user' },
  { name: 'limitsFormulPage', private: true, section: 'user' },
  { name: 'LoadingPage', section: 'other' },
  { name: 'misApuestasPage', private: true, section: 'user' },
  { name: 'Vantorel', page: 'VantorelPage', section: 'other' },
  { name: 'MyCardPinPage', private: true, section: 'user' },
  { name: 'MyCardRecover2Page', private: true, section: 'user' },
  { name: 'MyCardRecoverPage', private: true, section: 'user' },
  { name: 'MyCardTransferPage', private: true, section: 'user' },
  { name: 'MyCardUnlockPage', private: true, section: 'user' },
  { name: 'MyCardPage', private: true, section: 'user' },
  { name: 'NearestLocalPage', section: 'other' },
  { name: 'PersonalInfoPage', private: true, section: 'user' },
  { name: 'RegistroPage', forVisitors: true, section: 'other' },
  { name: 'RegistroMXPage', forVisitors: true, section: 'other', dialogClass: 'modalh800' },
  { name: 'RegistroCOPage', forVisitors: true, section: 'other' },
  { name: 'RegistroCONewPage', forVisitors: true, section: 'other' },
  { name: 'RegistroPAPage', forVisitors: true, section: 'other', dialogClass: 'modalh800' },
  { name: 'ModalBuscador', needData: true },
  { name: 'ModalPueblosBuscador', needData: true, section: 'other' },
  { name: 'SlotsHistoryPage', private: true },
  { name: 'SlotsPage', page: 'LobbyCasinoPlaygroundPage', gameType: 'slot', section: 'lobby' },
  { name: 'SlotsGamePage', section: 'lobby' },
  { name: 'CasinoPage', page: 'LobbyCasinoPlaygroundPage', gameType: 'casino', section: 'lobby' },
  { name: 'JackpotsPage', page: 'LobbyJackpotPage', gameType: 'jackpot', section: 'lobby' },
  { name: 'UltimoMinutoPage', section: 'sportbook' },
  {
    name: 'CheckTicketStep2Page',
    private: true,
    needData: true,
    fallback: 'CheckTicketPage',
    section: 'user',
  },
  { name: 'BetDetailPage', private: true, needData: true, section: 'sportbook' },
  { name: 'NowLiveDetailPage', needData: true, section: 'sportbook' },
  { name: 'HorsesPage', needData: true, section: 'sportbook' },
  { name: 'HorsesMercadosPage', page: 'HorsesMarketPage', needData: true, section: 'sportbook' },
  { name: 'HorsesMarketPage', needData: true, section: 'sportbook' },
  { name: 'EventoPage', needData: true, section: 'sportbook' },
  { name: 'EventoMejoraPage', section: 'sportbook' },
  { name: 'MercadosPage', needData: true, section: 'sportbook' },
  { name: 'DepositPaymentKoPage', private: true, section: 'user' },
  { name: 'DepositPaymentOkPage', private: true, needData: true, section: 'user' },
  { name: 'VelmoraPage', section: 'sportbook' },
  { name: 'VideoBingoPage', page: 'LobbyCasinoPlaygroundPage', gameType: 'bingo', needData: true },
  { name: 'DownloadApp', section: 'other' },
  { name: 'PromotionsPage', section: 'other' },
  { name: 'SelectPromotion', section: 'other' },
  { name: 'SelfExclusion', private: true, section: 'user' },
  { name: 'SlotsBonusPage', private: true, section: 'lobby' },
  { name: 'PlaySstPage', private: true, section: 'other' },
  { name: 'ExternalPage', needData: true, section: 'other' },
  { name: 'AddFriends', page: 'AddFriendPage', private: true, section: 'user' },
  { name: 'SlotsTournamentPage', section: 'lobby' },
  { name: 'SlotsRankingPage', section: 'lobby' },
  { name: 'SlotsPromotionsPage', section: 'lobby' },
  { name: 'TodayPage', section: 'sportbook' },
  { name: 'SportEventsPage', section: 'sportbook' },
  { name: 'InformationPage', section: 'other' },
  { name: 'PlayerpropsPage', section: 'other' },
  { name: 'EventoSpecialPage', needData: true, section: 'sportbook' },
  { name: 'PaisLigaPage', needData: true, section: 'sportbook' },
  { name: 'MisApuestasPresencialesPage', private: true, section: 'user' },
  { name: 'CashierPage', private: true, dialogClass: 'modalCashier' },
  { name: 'ChargePaymentOkPage', private: true, needData: true, section: 'user' },
  { name: 'ChargePaymentKoPage', private: true, section: 'user' },
  { name: 'CookiesConsentPage', section: 'other', dialogClass: 'modalh800' },
  { name: 'TolvanMillionPage', section: 'other', licence: 'Nacional' },
  { name: 'CopaAmericaPage', section: 'other', licence: 'Colombia' },
];

const rowsOf = (page: PageName | undefined) => routes.filter((route) => pageOf(route) === page);

interface OpenedPage {
  readonly name: PageName;
  readonly params: Readonly<Record<string, unknown>>;
}

/** The name of a page in the address; some pages have none. */
export function routeNameOf({ name, params: { gameType } }: OpenedPage): RouteName | undefined {
  const own = rowsOf(name);
  const best =
    own.find((route) => route.name === name) ??
    own.find((route) => gameType && route.gameType === gameType) ??
    own[0];
  return best?.name;
}

export const needsLogin = (page: PageName) => rowsOf(page).some((route) => route.private);

/** Whether a page's parameters must be dropped at logout. The address of a game identifies the customer. */
export const belongsToSession = (page: PageName) => needsLogin(page) || page === 'SlotsGamePage';

export const sectionOf = (page: PageName | undefined): Section | undefined => rowsOf(page)[0]?.section;

const isPublicPageOf = (section: Section, page: PageName | undefined) =>
  rowsOf(page).some((route) => route.section === section && !route.private);

/** Whether customers bet on this page, so that the bet slip is shown. */
export const isBettingPage = (page: PageName | undefined) => isPublicPageOf('sportbook', page);

/** Whether this page is a lobby, a game or related to them: a slot session continues there. */
export const isCasinoPage = (page: PageName | undefined) => isPublicPageOf('lobby', page);

export const isLobby = (page: PageName | undefined) =>
  rowsOf(page).some(({ gameType }) => gameType !== undefined);

/** Sign-up pages whose link contains who has referred the visitor (a friend, a promotion or a shop). */
const isPublicSignUp = (page: PageName) =>
  rowsOf(page).some(({ forVisitors, dialogClass }) => forVisitors && !dialogClass);

/**
 * Whether the page is opened again with its parameters after a reload. The home page is not, since its
 * parameters are commands that must not run again. Neither are private pages.
 */
export const isRestoredAfterReload = (page: PageName) =>
  isPublicSignUp(page) || (isBettingPage(page) && page !== 'HomePage');
