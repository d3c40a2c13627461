/*
 * Builds the table of feature flags that a licence receives, by laying its own entries over a
 * common set. The tables are filled once, when the module loads, and take league and game ids from
 * the sports tree and the casino catalogue instead of repeating them. A lookup then only merges
 * two of these tables, and the later one wins for a flag that is in both.
 */
import { gameId, miniRoulette } from './casino/games.ts';
import { leagues } from './sports/tree.ts';

/**
 * The name must match exactly. The tables below call this while the module loads, so renaming a
 * league in the tree without changing it here makes the import itself throw, not just a later
 * request. It also has to stay above those tables, since a constant cannot be used before its
 * definition has run.
 */
const leagueId = (leagueName: string) => leagues.find(({ name }) => name === leagueName)!.id;

/** The feature flags of every licence, in the server's format: booleans are strings. */
const common: Record<string, unknown> = {
  appInsightsId: '',
  IndexForbiddenCountries: 'us;fr;',
  nativeAndroidVersion: '1.0.4',
  BlockByCountryAvailable: 'true',

  TarjetaTolvanEnabled: 'true',
  slotReport: 'true',
  FreeBetEnabled: 'true',
  FreeBetSMSVerification: 'true',
  urlRegisterLite: 'https://registro.example/',
  nationalLimits: 'true',
  selfExclusionPageEnabled: 'true',
  DocVerification: 'true',
  DepOnlineEnabled: 'true',
  BonusSlotsMenuEnabled: 'true',
  CobLocalEnabled: 'true',
  contactEnabled: 'true',
  callmebackEnabled: 'true',

  casinoEnabled: 'true',
  slotsEnabled: 'true',
  JackpotLobbyEnabled: 'true',
  JackpotLobbyHeader: '/lobby_tiles/jackpots_header.svg',
  SignalRCasino: '/casinohub',
  SlotsPromotion: 'true',
  SlotsTournament: 'true',
  Promolink: 'true',
  NewSports: '',
  ForbiddenSports: '',
  righMenuSpecialSport: JSON.stringify([
    {
      sport: 'Copas internacionales',
      icon: 'copas.svg',
      idLeagues: ['Copa de las Naciones', 'Copa Meridiana'].map(leagueId).join('-'),
      sportHandle: 'soccer',
      countryCode: 'INT',
    },
  ]),
  rightMenuSpecialGame: '',

  EarlyCashOutEnabled: 'true',
  EarlyCashoutEnabled: 'true',
  loadTicket: 'true',
  balanceFBDetails: 'true',
  BetSlipLegMinValue: '0.2',
  NotifyBalanceChange: 'true',

  amountDepositsValues: '10;20;50;100',
  amountChargeValues: '20;50;100;200',
  getPendingOnlinePaymentsEnabled: 'true',
  betsenseNonLiveEnabled: 'true',
  betsenseLiveEnabled: 'true',
  LobbyAmountStepIncrement: 1,
  LobbyMinimumAmount: 1,
  ListOfProfesions: [
    'Administración',
    'Comercio',
    'Construcción',
    'Educación',
    'Estudiante',
    'Hostelería',
    'Industria',
    'Informática',
    'Jubilación',
    'Sanidad',
    'Trabajo por cuenta propia',
    'Transporte',
    'Otra',
  ].join(';'),
};

/**
 * Licences 0 and 1 both spread this table, so a change here reaches both; a flag for only one of
 * them belongs in its own entry in `byLicence`.
 */
const spain: Record<string, unknown> = {
  CardAssociationAllowed: 'true',
  AddFriends: 'true',
  VelmoraEnabled: 'true',
  VelmoraQuery: 'Velmora',
  VelmoraId: leagueId('Especiales Velmora'),
  propsBetsEnabled: 'true',
  TolvanMillion: 'true',
  vantorelEnabled: 'true',
  miniRouletteEnabled: 'true',
  VerticalRouletteGameGuid: gameId(miniRoulette, true),
  VerticalRouletteGameProviderGuid: miniRoulette.provider.id,
  MiniGamesEnabled: 'true',
  CobTransfBancEnabled: 'true',
  EpgCreditCardChargeEnabled: 'true',
  APMSKrillChargeEnabled: 'true',
  APMNetellerChargeEnabled: 'true',
  CobPayPalEnabled: 'true',
  CobHalCashEnabled: 'true',
  EPGMuchBetterWithDrawalEnabled: 'true',
  HalCashMaxAmount: '600',
  HalCashMinAmount: '20',
  PaypalClientEnviorement: 'sandbox',
  VeridasDocumentVerificationEnabled: 'true',
  showDocumentVerificationQrCode: 'true',
};

/**
 * Amounts are separated by semicolons, as in the common table. This one string replaces both the
 * deposit and the charge list, which differ in the common table. The first amount is ten times the
 * licence's unit: 100 for a unit of 10.
 */
const pesosOfMexico = '100;200;500;1000';
/**
 * Here the unit is 1000, so the list starts at 10000.
 */
const pesosOfColombia = '10000;20000;50000;100000';

/** Flags that a licence adds or overrides. */
const byLicence: Record<number, Record<string, unknown>> = {
  0: spain,
  1: { ...spain, MadridMigrationEnabled: 'true' },
  4: {
    CardAssociationAllowed: 'true',
    CobLocalEnabled: 'false',
    MexCobLocalEnabled: 'true',
    MexCobTransfBancEnabled: 'true',
    CobPayPalEnabled: 'true',
    CobHalCashEnabled: 'true',
    bancomerEnabled: 'true',
    MinBankAccountCharge: 100,
    BetSlipLegMinValue: '10',
    LobbyAmountStepIncrement: 10,
    LobbyMinimumAmount: 10,
    WitdrawTaxRetentionInformationEnabled: 'true',
    selfExclusionPageEnabled: 'false',
    amountDepositsValues: pesosOfMexico,
    amountChargeValues: pesosOfMexico,
  },
  21: {
    LigaAguilaEnabled: 'true',
    CopaAmerica: 'true',
    CopaAmerica_IframeURL: '/campanas/la-tesorada/',
    CopaAmericaAPI: '/UserServiceApi/copaamerica/authenticate',
    CobTransfBancEnabled: 'true',
    ASXNequiChargeEnabled: 'true',
    ASXDaviPlataChargeEnabled: 'true',
    TpagaPaymentEnabled: 'true',
    CobPayPalEnabled: 'true',
    BetSlipLegMinValue: '1000',
    LobbyAmountStepIncrement: 1000,
    LobbyMinimumAmount: 1000,
    amountDepositsValues: pesosOfColombia,
    amountChargeValues: pesosOfColombia,
  },
  22: {
    CobTransfBancEnabled: 'true',
    SignalRCasino: '',
    TarjetaTolvanEnabled: 'false',
    selfExclusionPageEnabled: 'false',
  },
};

/** The feature flags of a licence, as the server sends them. */
export function defaultFeatures(licence: number): Record<string, unknown> {
  // The licence's entries come last and so override the common ones: for licence 4,
  // `BetSlipLegMinValue` goes from '0.2' to '10', while `casinoEnabled` stays 'true'. An unlisted
  // code spreads `undefined`, which adds nothing, and gets the common flags alone. Each call
  // returns a new object, so setting a flag on the result leaves the tables unchanged.
  return { ...common, ...byLicence[licence] };
}
