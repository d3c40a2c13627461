import { flag, text } from './read';

/**
 * The feature flags of the server that the application reads. The server's map replaces this record as a whole:
 * a flag that it leaves out is off. The defaults hold until the first map has loaded, and tell the flags that hold
 * a text from the switches.
 */
export class FeatureFlags {
  // menus, navigation and the root
  TarjetaTolvanEnabled?: boolean = true;
  slotReport?: boolean = true;
  FreeBetEnabled?: boolean = true;
  nationalLimits?: boolean = true;
  contactEnabled?: boolean = true;
  selfExclusionPageEnabled?: boolean;
  DocVerification?: boolean = true;
  DepOnlineEnabled?: boolean = true;
  BonusSlotsMenuEnabled?: boolean;
  playsstenabled?: boolean;
  CardAssociationAllowed?: boolean;
  AddFriends?: boolean;
  CobLocalEnabled?: boolean = true;
  MexCobLocalEnabled?: boolean;
  NewSports?: string = '';
  ForbiddenSports?: string = '';
  righMenuSpecialSport?: string = '';
  rightMenuSpecialGame?: string = '';
  worldCupCenterEnabled?: boolean;
  Promolink?: boolean;
  CopaAmerica?: boolean;
  TolvanMillion?: boolean;
  LigaAguilaEnabled?: boolean;
  VelmoraEnabled?: boolean;
  vantorelEnabled?: boolean;
  propsBetsEnabled?: boolean;
  miniRouletteEnabled?: boolean;
  balanceFBDetails?: boolean;
  rankingMundialEnabled?: boolean;
  nativeAndroidVersion?: string = '1.0.4';
  BlockByCountryAvailable?: boolean = true;
  NewLoginServices?: boolean;
  IosTouchIdEnabled?: boolean;
  callmebackEnabled?: boolean;
  MadridMigrationEnabled?: boolean;
  casinoEnabled?: boolean;
  slotsEnabled?: boolean;
  SlotsPromotion?: boolean;
  SlotsTournament?: boolean;
  videobingoEnabled?: boolean;
  JackpotLobbyEnabled?: boolean;
  /** The picture over the jackpots. */
  JackpotLobbyHeader?: string = '';
  /** Where the hub is that tells of live tables and jackpots. */
  SignalRCasino?: string = '';
  /** The casino's platforms are told when a balance may have changed. */
  NotifyBalanceChange?: boolean = true;
  /** The game of the drawer over all pages: its id, and that of its provider. */
  VerticalRouletteGameGuid?: string = '';
  VerticalRouletteGameProviderGuid?: string = '';
  /** Whose games need a button that leads out of them: marks of providers, with ";" between them. */
  providersGamingBB?: string = '';
  LobbyAmountStepIncrement?: string = '1';
  LobbyMinimumAmount?: string = '1';
  GotTalentEnabled?: boolean;

  // sportsbook, bets and tickets
  TemporaryPromoEnabled?: boolean;
  VelmoraQuery?: string = '';
  VelmoraId?: string = '';
  playerPropsUrl?: string = '';
  playerPropsEventUrl?: string = '';
  betsenseUrlTemplate?: string = '';
  betsenseLiveEnabled?: boolean;
  betsenseNonLiveEnabled?: boolean;
  IMGOperatorId?: string = '';
  BetSlipLegMinValue?: string = '';
  /** Bets that can be cashed out early are marked … */
  EarlyCashOutEnabled?: boolean = true;
  /** … and can be cashed out here: a switch of its own, which differs in one letter. */
  EarlyCashoutEnabled?: boolean;
  /** The bets come from the bets hub. */
  checkTicketFromAzureEnabled?: boolean;
  /** The prize of a paper ticket can be paid into the account. */
  loadTicket?: boolean = true;

  // sign-up and account
  /** A new customer chooses between two welcome bonuses. */
  Prom10x30Enabled?: boolean;
  chatEnabedToFailureRegister?: boolean;
  /** The professions that customers choose from, with ";" between them. */
  ListOfProfesions?: string = '';

  // cashier
  /** The quick amounts of deposits and of withdrawals, with ";" between them. */
  amountDepositsValues?: string = '';
  amountChargeValues?: string = '';
  chatEnabedToFailureDeposit?: boolean;
  /** Who still waits for a withdrawal cancels it before he deposits. */
  getPendingOnlinePaymentsEnabled?: boolean;
  /** The amount of a withdrawal leads to the taxes that were deducted from it. */
  WitdrawTaxRetentionInformationEnabled?: boolean;
  /** A Mexican bank stands under the ways to deposit. */
  bancomerEnabled?: boolean;
  PaypalClientEnviorement?: string = 'sandbox';
  CobTransfBancEnabled?: boolean = true;
  MexCobTransfBancEnabled?: boolean;
  EpgCreditCardChargeEnabled?: boolean;
  APMSKrillChargeEnabled?: boolean;
  APMNetellerChargeEnabled?: boolean;
  ASXNequiChargeEnabled?: boolean;
  ASXDaviPlataChargeEnabled?: boolean;
  /** The least that Mexican customers can withdraw to a bank. */
  MinBankAccountCharge?: string = '0';
  CobHalCashEnabled?: boolean = true;
  CobPayPalEnabled?: boolean = true;
  EPGMuchBetterWithDrawalEnabled?: boolean;
  TpagaPaymentEnabled?: boolean;
  HalCashMinAmount?: string = '20';
  HalCashMaxAmount?: string = '600';
  VeridasDocumentVerificationEnabled?: boolean;
  showDocumentVerificationQrCode?: boolean;
  enableVerificationMessage?: boolean;

  // promotions
  /** The page on which a friend of a customer signs up. */
  urlRegisterLite?: string = '';
  /** The Android package under the Spanish licences, where it is not the usual one. */
  linkNativeDownload?: string = '';
  /** What lets go the free bets that are held back: the code of an SMS … */
  FreeBetSMSVerification?: boolean;
  /** … or verified documents. */
  FreeBetAccountVerification?: boolean;

  // services
  FreebetFraudFix?: boolean;
  CopaAmericaAPI?: string = '';
  CopaAmerica_IframeURL?: string = '';
  /** Where the event bus takes the openings of games. */
  EventBusApiUrl?: string = '';
  AppsFlyerDevKey?: string = '';
  AppsFlyerAppId?: string = '';
  XPInboxEnabled?: boolean;
  XPMessagingEnabled?: boolean;
  snapengageChannel?: string = '';
}

/** Switches come as texts as often as booleans, and texts as a switch or an empty list where there is none. */
export function featuresFrom(reply: Record<string, unknown>): FeatureFlags {
  const defaults = Object.entries(new FeatureFlags());
  const texts = defaults.filter(([, value]) => typeof value === 'string').map(([name]) => name);
  return Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, texts.includes(name) ? textOf(value) : flag(value)]),
  );
}

const textOf = (value: unknown) => (/^(true|false)$/i.test(String(value)) ? undefined : text(value));
