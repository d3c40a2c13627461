import { flag, text } from './read';

/**
 * The feature flags of the server that the application uses. The server's reply replaces this object as a whole: a
 * missing flag is off. The defaults apply until the first reply. Flags with a string as default are texts, all others
 * are booleans.
 */
export class FeatureFlags {
  // menus, navigation and the application root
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
  /** The picture above the jackpots. */
  JackpotLobbyHeader?: string = '';
  /** The address of the SignalR hub for live tables and jackpots. */
  SignalRCasino?: string = '';
  /** Whether to notify the casino's platforms when a balance may have changed. */
  NotifyBalanceChange?: boolean = true;
  /** The roulette in the drawer over all pages: the id of the game and that of its provider. */
  VerticalRouletteGameGuid?: string = '';
  VerticalRouletteGameProviderGuid?: string = '';
  /** The providers whose games need a "back" button, separated by ";". */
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
  /** Marks the bets that can be cashed out early. */
  EarlyCashOutEnabled?: boolean = true;
  /** Allows the early cash-out itself. Not the same flag as above: "out" begins with a small letter. */
  EarlyCashoutEnabled?: boolean;
  /** Loads the customer's bets from the bets hub. */
  checkTicketFromAzureEnabled?: boolean;
  /** Allows paying the prize of a paper ticket into the account. */
  loadTicket?: boolean = true;

  // sign-up and account
  /** Lets new customers choose between two welcome bonuses. */
  Prom10x30Enabled?: boolean;
  chatEnabedToFailureRegister?: boolean;
  /** The professions that customers choose from, separated by ";". */
  ListOfProfesions?: string = '';

  // cashier
  /** The quick amounts of deposits and of withdrawals, separated by ";". */
  amountDepositsValues?: string = '';
  amountChargeValues?: string = '';
  chatEnabedToFailureDeposit?: boolean;
  /** Customers with a pending withdrawal have to cancel it before a deposit. */
  getPendingOnlinePaymentsEnabled?: boolean;
  /** Links the amount of a withdrawal to the details of the deducted taxes. */
  WitdrawTaxRetentionInformationEnabled?: boolean;
  /** Offers a Mexican bank as a deposit method. */
  bancomerEnabled?: boolean;
  PaypalClientEnviorement?: string = 'sandbox';
  CobTransfBancEnabled?: boolean = true;
  MexCobTransfBancEnabled?: boolean;
  EpgCreditCardChargeEnabled?: boolean;
  APMSKrillChargeEnabled?: boolean;
  APMNetellerChargeEnabled?: boolean;
  ASXNequiChargeEnabled?: boolean;
  ASXDaviPlataChargeEnabled?: boolean;
  /** The minimum amount of a withdrawal to a Mexican bank account. */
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
  /** The sign-up page for friends that a customer has invited. */
  urlRegisterLite?: string = '';
  /** The address of the Android package under the Spanish licences, if it is not the default one. */
  linkNativeDownload?: string = '';
  /** Free bets are locked until the customer has entered a code from an SMS. */
  FreeBetSMSVerification?: boolean;
  /** Free bets are locked until the customer's documents are verified. */
  FreeBetAccountVerification?: boolean;

  // services
  FreebetFraudFix?: boolean;
  CopaAmericaAPI?: string = '';
  CopaAmerica_IframeURL?: string = '';
  /** The address of the event bus, to which openings of games are reported. */
  EventBusApiUrl?: string = '';
  AppsFlyerDevKey?: string = '';
  AppsFlyerAppId?: string = '';
  XPInboxEnabled?: boolean;
  XPMessagingEnabled?: boolean;
  snapengageChannel?: string = '';
}

/**
 * Converts the server's reply. The server sends booleans also as strings, and a missing text as a boolean or an empty
 * list.
 */
export function featuresFrom(reply: Record<string, unknown>): FeatureFlags {
  const defaults = Object.entries(new FeatureFlags());
  const texts = defaults.filter(([, value]) => typeof value === 'string').map(([name]) => name);
  return Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, texts.includes(name) ? textOf(value) : flag(value)]),
  );
}

const textOf = (value: unknown) => (/^(true|false)$/i.test(String(value)) ? undefined : text(value));
