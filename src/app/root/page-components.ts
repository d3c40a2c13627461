/*
 * Maps each page name to a function that resolves to its component class, so that a page's code is
 * fetched when the page is opened and not at the start. A caller turns a name into a target with
 * targetOf and later calls its load, whose promise yields the class. HomePage and LoadingPage are
 * imported statically and resolve without a further download. isPageWithoutRoute compares the same
 * table with the routes, to tell which known names no route covers.
 */
import { LoadingPage } from '../pages/loading/loading-page';
import type { PageTarget } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { pageOf, routes } from '../platform/route-table';
import { HomePage } from '../sportsbook/pages/home/home-page';

/**
 * Shared by RegistroMXPage, RegistroPAPage and RegistroCONewPage. It has to stand above the table,
 * because the table reads this constant's value while it is being built; placed below, that read
 * would throw a ReferenceError as the module starts.
 */
const hostedSignUp = () => import('../registration/hosted-sign-up').then((file) => file.HostedSignUp);
/**
 * Four names, PromotionsPage to VantorelPage, share this loader and get the same class. The class
 * alone does not tell which of them was asked for; the name in the PageTarget does.
 */
const promotionSite = () =>
  import('../promotions/sites/promotion-site-page').then((file) => file.PromotionSitePage);

/** Loads the component of each page when the page is first opened. */
const loaders: Record<PageName, PageTarget['load']> = {
  // The Record type makes the compiler demand an entry for every PageName and reject unknown keys,
  // so a new name needs a loader here before the code builds. The arrow function matters: a bare
  // import() would start the download while the table is built.
  PersonalInfoPage: () =>
    import('../session/profile/personal-info-page').then((file) => file.PersonalInfoPage),
  // Part of the first script, since nearly every visit begins on the home page.
  HomePage: () => Promise.resolve(HomePage),
  // The import resolves to the module's exports, and "then" picks the class from them by name. A
  // renamed export therefore has to be changed here as well, while the key follows PageName.
  CardLinkPage: () => import('../card/link/card-link-page').then((file) => file.CardLinkPage),
  CardRequestPage: () => import('../card/order/card-request-page').then((file) => file.CardRequestPage),
  CardRequestFormPage: () =>
    import('../card/order/card-request-form-page').then((file) => file.CardRequestFormPage),
  CardRequestOkPage: () =>
    import('../card/order/card-request-ok-page').then((file) => file.CardRequestOkPage),
  MyCardPage: () => import('../card/own/my-card-page').then((file) => file.MyCardPage),
  MyCardPinPage: () => import('../card/own/my-card-pin-page').then((file) => file.MyCardPinPage),
  MyCardUnlockPage: () => import('../card/own/my-card-unlock-page').then((file) => file.MyCardUnlockPage),
  MyCardRecoverPage: () => import('../card/own/my-card-recover-page').then((file) => file.MyCardRecoverPage),
  MyCardRecover2Page: () =>
    import('../card/own/my-card-recover2-page').then((file) => file.MyCardRecover2Page),
  MyCardTransferPage: () =>
    import('../card/transfer/my-card-transfer-page').then((file) => file.MyCardTransferPage),
  // Shares its module with DocumentVerificationStep2Page. Whichever of the two opens first loads
  // the module for both, and the other then gets its class without a second download.
  CashierDocumentVerificationPage: () =>
    import('../documents/capture/capture-pages').then((file) => file.CashierDocumentVerificationPage),
  DocumentVerificationPage: () =>
    import('../documents/document-verification-page').then((file) => file.DocumentVerificationPage),
  DocumentVerificationStep2Page: () =>
    import('../documents/capture/capture-pages').then((file) => file.DocumentVerificationStep2Page),
  CashierHistoryDetailPage: () =>
    import('../cashier/history/cashier-history-detail').then((file) => file.CashierHistoryDetailPage),
  // A failed download rejects the promise, and no loader here catches that, so whoever calls load
  // has to handle it.
  CashierPage: () => import('../cashier/page/cashier-page').then((file) => file.CashierPage),
  CashierHalcashInfoPage: () =>
    import('../cashier/withdrawals/cashier-halcash-info').then((file) => file.CashierHalcashInfoPage),
  CashierPendingPaymentsPage: () =>
    import('../cashier/history/cashier-pending-payments').then((file) => file.CashierPendingPaymentsPage),
  // The ending is Ko or Ok after Page here, but KoPage or OkPage in legacy entries such as
  // ChargePaymentKoPage. The lookup needs the exact key.
  CashierRequestInfoPageKo: () =>
    import('../cashier/results/cashier-request-info-ko').then((file) => file.CashierRequestInfoPageKo),
  CashierRequestInfoPageOk: () =>
    import('../cashier/results/cashier-request-info-ok').then((file) => file.CashierRequestInfoPageOk),
  ChangePasswordPage: () =>
    import('../session/profile/change-password-page').then((file) => file.ChangePasswordPage),
  ComunicationPage: () =>
    import('../session/profile/comunication-page').then((file) => file.ComunicationPage),
  // Keys without the Page ending, such as this one, Login and TicketApuestas, are looked up like
  // the rest: the name is taken whole, and nothing is added or stripped.
  DocumentNumberModal: () =>
    import('../session/document-number-modal').then((file) => file.DocumentNumberModal),
  InformationModal: () =>
    import('../pages/information/information-modal').then((file) => file.InformationModal),
  Login: () => import('../session/login/login').then((file) => file.Login),
  EventoMejoraPage: () =>
    import('../sportsbook/pages/improved-odds/evento-mejora-page').then((file) => file.EventoMejoraPage),
  PlayerpropsPage: () =>
    import('../sportsbook/pages/widgets/playerprops-page').then((file) => file.PlayerpropsPage),
  ModalBuscador: () => import('../sportsbook/pages/search/modal-buscador').then((file) => file.ModalBuscador),
  DirectosPage: () => import('../live/overview/directos-page').then((file) => file.DirectosPage),
  NowLiveDetailPage: () =>
    import('../live/event/now-live-detail-page').then((file) => file.NowLiveDetailPage),
  MercadosPage: () => import('../sportsbook/pages/event/mercados-page').then((file) => file.MercadosPage),
  PaisLigaPage: () => import('../sportsbook/pages/sport/pais-liga-page').then((file) => file.PaisLigaPage),
  SportEventsPage: () =>
    import('../sportsbook/pages/sport/sport-events-page').then((file) => file.SportEventsPage),
  EventoPage: () => import('../sportsbook/pages/league/evento-page').then((file) => file.EventoPage),
  EventoSpecialPage: () =>
    import('../sportsbook/pages/special-events/evento-special-page').then((file) => file.EventoSpecialPage),
  TodayPage: () => import('../sportsbook/pages/calendar/today-page').then((file) => file.TodayPage),
  VelmoraPage: () =>
    import('../sportsbook/pages/sponsored-club/velmora-page').then((file) => file.VelmoraPage),
  HorsesPage: () => import('../live/races/horses-page').then((file) => file.HorsesPage),
  HorsesMarketPage: () => import('../live/races/horses-market-page').then((file) => file.HorsesMarketPage),
  UltimoMinutoPage: () =>
    import('../sportsbook/pages/last-minute/ultimo-minuto-page').then((file) => file.UltimoMinutoPage),
  CuotaChangePage: () => import('../betslip/settings/cuota-change-page').then((file) => file.CuotaChangePage),
  CuotaTypePage: () => import('../betslip/settings/cuota-type-page').then((file) => file.CuotaTypePage),
  TicketApuestas: () => import('../legacy/slip/ticket-apuestas').then((file) => file.TicketApuestas),
  TicketFreebetsPage: () =>
    import('../betslip/freebets/ticket-freebets-page').then((file) => file.TicketFreebetsPage),
  InformationPage: () => import('../pages/information/information-page').then((file) => file.InformationPage),
  HelpPage: () => import('../pages/information/help-page').then((file) => file.HelpPage),
  ExternalPage: () => import('../pages/information/external-page').then((file) => file.ExternalPage),
  CookiesConsentPage: () =>
    import('../pages/cookies/cookies-consent-page').then((file) => file.CookiesConsentPage),
  // This key and its class begin with a small letter, unlike MisApuestasPresencialesPage below.
  // Keys are case-sensitive: isPageWithoutRoute('MisApuestasPage') is false, since the table has
  // no such key.
  misApuestasPage: () => import('../mybets/mis-apuestas-page').then((file) => file.misApuestasPage),
  MisApuestasPresencialesPage: () =>
    import('../mybets/mis-apuestas-presenciales-page').then((file) => file.MisApuestasPresencialesPage),
  BetDetailPage: () => import('../mybets/bet-detail-page').then((file) => file.BetDetailPage),
  CheckTicketPage: () => import('../mybets/check-ticket-page').then((file) => file.CheckTicketPage),
  CheckTicketStep2Page: () =>
    import('../mybets/check-ticket-step2-page').then((file) => file.CheckTicketStep2Page),
  PlaySstPage: () => import('../mybets/play-sst-page').then((file) => file.PlaySstPage),
  LobbyCasinoPlaygroundPage: () =>
    import('../casino/lobby/lobby-casino-playground-page').then((file) => file.LobbyCasinoPlaygroundPage),
  LobbyPlaygroundDetailPage: () =>
    import('../casino/lobby/lobby-playground-detail-page').then((file) => file.LobbyPlaygroundDetailPage),
  SlotsConfigPage: () => import('../casino/play/slots-config-page').then((file) => file.SlotsConfigPage),
  LobbyJackpotPage: () =>
    import('../casino/jackpots/lobby-jackpot-page').then((file) => file.LobbyJackpotPage),
  // Opening a page again calls import() again, but a loaded module is evaluated only once, so
  // state kept at the top level of a page's module survives between visits.
  SlotsGamePage: () => import('../casino/play/slots-game-page').then((file) => file.SlotsGamePage),
  SlotsTournamentPage: () =>
    import('../casino/tournaments/slots-tournament-page').then((file) => file.SlotsTournamentPage),
  SlotsRankingPage: () =>
    import('../casino/tournaments/slots-ranking-page').then((file) => file.SlotsRankingPage),
  SlotsPromotionsPage: () =>
    import('../casino/promotions/slots-promotions-page').then((file) => file.SlotsPromotionsPage),
  SlotsHistoryPage: () =>
    import('../casino/history/slots-history-page').then((file) => file.SlotsHistoryPage),
  FreeBetsPage: () => import('../promotions/free-bets/free-bets-page').then((file) => file.FreeBetsPage),
  PlaytechIframePage: () =>
    import('../promotions/casino-bonuses/playtech-iframe-page').then((file) => file.PlaytechIframePage),
  SlotsBonusPage: () =>
    import('../promotions/casino-bonuses/slots-bonus-page').then((file) => file.SlotsBonusPage),
  PromotionsPage: promotionSite,
  TolvanMillionPage: promotionSite,
  CopaAmericaPage: promotionSite,
  VantorelPage: promotionSite,
  AddFriendPage: () => import('../promotions/friends/add-friend-page').then((file) => file.AddFriendPage),
  AddFriendSharePage: () =>
    import('../promotions/friends/add-friend-share-page').then((file) => file.AddFriendSharePage),
  DownloadApp: () => import('../pages/download/download-app').then((file) => file.DownloadApp),
  TourPage: () => import('../pages/tour/tour-page').then((file) => file.TourPage),
  LimitsPage: () => import('../account/limits-page').then((file) => file.LimitsPage),
  limitsFormulPage: () => import('../account/limits-formul-page').then((file) => file.limitsFormulPage),
  SelfExclusion: () => import('../account/self-exclusion').then((file) => file.SelfExclusion),
  ContactPage: () => import('../account/contact-page').then((file) => file.ContactPage),
  CallMePage: () => import('../account/call-me-page').then((file) => file.CallMePage),
  RegistroPage: () => import('../registration/registro-page').then((file) => file.RegistroPage),
  // Has a component of its own, unlike RegistroCONewPage below, which uses hostedSignUp. The two
  // keys lead to different classes and cannot replace each other.
  RegistroCOPage: () => import('../registration/registro-co-page').then((file) => file.RegistroCOPage),
  ModalPueblosBuscador: () =>
    import('../registration/modal-pueblos-buscador').then((file) => file.ModalPueblosBuscador),
  RegistroMXPage: hostedSignUp,
  RegistroPAPage: hostedSignUp,
  RegistroCONewPage: hostedSignUp,
  SelectPromotion: () => import('../registration/select-promotion').then((file) => file.SelectPromotion),
  NearestLocalPage: () => import('../card/shops/nearest-local-page').then((file) => file.NearestLocalPage),
  LanguagePage: () => import('../pages/language/language-page').then((file) => file.LanguagePage),
  // Already in memory through the static import, so it can appear without waiting for the network.
  // Promise.resolve gives it the same asynchronous shape as the imported pages, so callers need no
  // special case.
  LoadingPage: () => Promise.resolve(LoadingPage),
  // From here to ReceiptPage the classes come from the legacy folder. Only the paths tie these
  // keys to it, so a component that moves needs a new path here and keeps its key.
  ChargeCancelPage: () =>
    import('../legacy/withdrawals/charge-cancel-page').then((file) => file.ChargeCancelPage),
  ChargeHistoryPage: () =>
    import('../legacy/withdrawals/charge-history-page').then((file) => file.ChargeHistoryPage),
  ChargeOnlineMoreInfoPage: () =>
    import('../legacy/withdrawals/charge-online-more-info-page').then(
      (file) => file.ChargeOnlineMoreInfoPage,
    ),
  ChargeOnlinePage: () =>
    import('../legacy/withdrawals/charge-online-page').then((file) => file.ChargeOnlinePage),
  ChargePaymentKoPage: () =>
    import('../legacy/results/charge-payment-ko-page').then((file) => file.ChargePaymentKoPage),
  ChargePaymentOkPage: () =>
    import('../legacy/results/charge-payment-ok-page').then((file) => file.ChargePaymentOkPage),
  ChargeTolvanPage: () =>
    import('../legacy/withdrawals/charge-tolvan-page').then((file) => file.ChargeTolvanPage),
  DepositHistoryPage: () =>
    import('../legacy/history/deposit-history-page').then((file) => file.DepositHistoryPage),
  DepositOnlinePage: () =>
    import('../legacy/deposits/deposit-online-page').then((file) => file.DepositOnlinePage),
  DepositOnlineIframe: () =>
    import('../legacy/deposits/deposit-online-iframe').then((file) => file.DepositOnlineIframe),
  DepositOnlineMoreInfoPage: () =>
    import('../legacy/deposits/deposit-online-more-info-page').then((file) => file.DepositOnlineMoreInfoPage),
  DepositPaymentKoPage: () =>
    import('../legacy/results/deposit-payment-ko-page').then((file) => file.DepositPaymentKoPage),
  DepositPaymentOkPage: () =>
    import('../legacy/results/deposit-payment-ok-page').then((file) => file.DepositPaymentOkPage),
  DepositTicketPage: () =>
    import('../legacy/deposits/deposit-ticket-page').then((file) => file.DepositTicketPage),
  DepositTolvanPage: () =>
    import('../legacy/deposits/deposit-tolvan-page').then((file) => file.DepositTolvanPage),
  ReceiptPage: () => import('../legacy/history/receipt-page').then((file) => file.ReceiptPage),
};

/**
 * Passes the loader on without calling it, so making a target downloads nothing. The requested
 * name is kept, which tells apart pages with a common loader: the targets of PromotionsPage and
 * VantorelPage have the same load but different names.
 */
export const targetOf = (name: PageName): PageTarget => ({ name, load: loaders[name] });

/** Whether a page has no address, so that only other pages can open it. */
export function isPageWithoutRoute(name: string): name is PageName {
  // The result is false in two cases: the table does not know the name, or a route covers it,
  // through either its own name or the page that pageOf gives. Object.hasOwn keeps inherited names
  // such as "toString" from counting as pages. Since this is a type guard, an argument already
  // typed as PageName narrows to never where the result is false.
  return (
    Object.hasOwn(loaders, name) && !routes.some((route) => route.name === name || pageOf(route) === name)
  );
}
