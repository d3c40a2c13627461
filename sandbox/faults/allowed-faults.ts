/** Services that the application must be able to do without, by the end of their address. */
export const optionalServices: readonly string[] = [
  'account/newAntiForgeryPartial',
  'account/GetCurrentSessionStart',
  'version/minimumRequiredVersion',
  'home/GetSliderImages',
  'home/setlanguagecode',
  'home/index',
  'MadridMigrator/MigrateMadridUser',
  'Customization/GetParameters',
  'NativeApps/SaveDeviceId',
  'cookie/renamekey',
  'TolvanCard/GetUserCardNumber',
  'TolvanCard/GetClientCardBalance',
  'TolvanCard/DocAndResidentNotAllowed',
  'Orderform/GetAuthToken',
  'Orderform/GetUserActiveVouchers',
  'home/GetMBonuses',
  'home/NotifyBalanceChange',
  'SearchPlayerBonuses',
  'SearchAvailableBonuses',
  'TriggerDepositBonus',
  'events/pending',
  'Iforium/GetUserActiveSubPromo',
  'Iforium/StorePromosFromCookie',
  'Iforium/SignInUser',
  'Playtech/SignInUser',
  'UserServiceApi/promotions',
  'promotions/ispromotable',
  'tolvanmillion/authenticate',
  'copaamerica/authenticate',
  'SlotGames/SessionLimits',
  'SlotsGames/closeSession',
  'SlotsGames/UserState',
  'SlotGames/GetJackpots',
  'games/initialstatus',
  'NewJackpot/GetLobbyJackpots',
  'BlueRibbonJackpot/GetClientApiConfiguration',
  'BlueRibbonJackpot/GetPlayerJackpots',
  'BlueRibbonJackpot/GetUserToken',
  'BlueRibbonJackpot/GetAnonymousToken',
  'home/GetStreamingUrl',
];

/** The ways in which a reply may differ from the ordinary one. Field names apply at any depth. */
export interface Faults {
  /** Fields that may be null or missing. */
  readonly missing?: readonly string[];
  /** Fields that, when empty, may have one of the values in `emptyValues`; `undefined` leaves the field out. */
  readonly emptyFields?: readonly string[];
  /**
   * Has an effect only together with `emptyFields`. For `home/getfeatures` the values are
   * undefined, null, the text 'false' and an empty list, so an empty `NewSports` may be absent or
   * arrive in any of the other three forms. Order and ticket operations allow only undefined and
   * null. The element type is `unknown` because one list can mix such different types.
   */
  readonly emptyValues?: readonly unknown[];
  /** Numbers that may be sent as strings. */
  readonly numbersAsText?: readonly string[];
  /** Lists that may be in any order; items of the same name stay together. "" is the reply itself. */
  readonly unordered?: readonly string[];
  /** Lists that may be empty. "" is the reply itself. */
  readonly sometimesEmpty?: readonly string[];
}

/**
 * The common faults of operations that reply with events. Some entries below use this object as it
 * is, others spread it and add or replace a property. A spread replaces a whole list and doesn't
 * merge it: the entry for `getevents` therefore repeats 'Results' and 'Games' next to '' and
 * 'Events', while `getgamesnolive` names only '' and 'Results', so 'Games' keeps its order there.
 * Entries that add just `sometimesEmpty` keep both lists from here. A name added to `missing`
 * reaches all these operations, at any depth of their replies.
 */
const eventFaults: Faults = {
  missing: [
    ...['StatisticsId', 'StreamingEnabled', 'LTMEnabled', 'SportName', 'CountryName'],
    ...['Locked', 'DefaultGame', 'ResultInfo', 'IsActive', 'CategoryInfo', 'CategoryInfos', 'liveData'],
    ...['PeriodName', 'RemainingPeriodTime', 'MatchTime', 'HomeService', 'HomeAttacking', 'Actions'],
    ...['ResultHome', 'ResultAway', 'SetsHome', 'SetsAway', 'Sets', 'Quarters', 'Periods', 'Innings', 'Legs'],
    ...['YellowCardsHome', 'YellowCardsAway', 'RedCardsHome', 'RedCardsAway', 'Try', 'Yards'],
    ...['ParticipantHome', 'ParticipantAway', 'Balls', 'Strikes', 'Outs', 'Bases'],
  ],
  unordered: ['Results', 'Games'],
};

/** The allowed faults, by the end of an operation's address in lower case. */
export const faultsByOperation: readonly (readonly [RegExp, Faults])[] = [
  [
    /home\/(getevents|getliveeventsbysporthandle)$/,
    { ...eventFaults, unordered: ['', 'Results', 'Games', 'Events'] },
  ],
  [/home\/(geteventsbydate|getgameslive|freetextsearch)$/, eventFaults],
  [/home\/getgamesnolive$/, { ...eventFaults, unordered: ['', 'Results'] }],
  [/home\/(getlastminute|gethiglighteventsbysporthandle)$/, { ...eventFaults, sometimesEmpty: [''] }],
  [/nosessiontimeout\/gethighlightsevents$/, { ...eventFaults, sometimesEmpty: [''] }],
  [/nosessiontimeout\/gethomeliveevents$/, { ...eventFaults, sometimesEmpty: ['events'] }],
  [/home\/gethighlights$/, { missing: ['SportHandle', 'Priority', 'ChildrenCount'], sometimesEmpty: [''] }],
  [/home\/getcategoriesbyleague$/, { numbersAsText: ['CategoryId'], sometimesEmpty: [''] }],
  [/home\/(getsports|getcountries|getsportbysporthandle)$/, { missing: ['BookmakerID', 'Priority'] }],
  [
    /(orderform\/(?!get)\w+|getorder)$/,
    {
      emptyFields: [
        ...['OveraskInfo', 'ApplicableAccaBonus', 'FreebetInstance', 'FreeBetVoucherId', 'TicketNumber'],
        ...['GreyhoundHorsebets', 'OrderErrorMessages', 'OrderBonusMessages', 'LineErrorMessages'],
      ],
      emptyValues: [undefined, null],
      numbersAsText: ['EventId', 'Odd', 'Amount', 'Total', 'TotalPotentialWin'],
    },
  ],
  [
    /(getticketsbydate|getcardhistory|getticketinfo|getticketinfocard|viewticket|getticket)$/,
    {
      emptyFields: ['VoucherCode', 'CancelationReason', 'Status'],
      emptyValues: [undefined, null],
      numbersAsText: ['X', 'Y', 'Stake', 'PotentialWinnings', 'Odd', 'StatusCode', 'Amount'],
      missing: ['SportName', 'DayOrderNr', 'IsBank'],
    },
  ],
  [
    /home\/getfeatures$/,
    {
      emptyFields: ['NewSports', 'ForbiddenSports', 'righMenuSpecialSport', 'rightMenuSpecialGame'],
      emptyValues: [undefined, null, 'false', []],
      missing: ['righMenuSpecialSport', 'betsenseUrlTemplate', 'ListOfProfesions', 'VelmoraId'],
    },
  ],
  [
    /slotgames\/getgamesbygroupid$/,
    {
      missing: ['FilterIcon', 'ImageType'],
      numbersAsText: ['GamePriority', 'LicenseGroupPriority'],
      sometimesEmpty: [''],
    },
  ],
  [
    /get(casino|slots)games$/,
    { missing: ['DemoUrl', 'DemoMobileUrl', 'HasDemo', 'JackpotAmount', 'Client', 'Description'] },
  ],
  [/home\/gettournaments$/, { missing: ['prizeShares'], numbersAsText: ['placement', 'freeRounds'] }],
  [/home\/getleaderboard$/, { numbersAsText: ['score'] }],
  [
    /getlobbyjackpots$/,
    {
      missing: ['jackpotDescription', 'imageUrl', 'backgroundImageUrl', 'termsAndConditionsUrl', 'potId'],
      numbersAsText: ['jackpotId', 'currentAmount'],
    },
  ],
  [/initialstatus$/, { missing: ['playersInTable', 'minLimit'], numbersAsText: ['maxLimit'] }],
  [/(loginjson|login\/web)$/, { missing: ['lastLogin', 'lastPassword'] }],
  [/getuserdata$/, { missing: ['SegundoApellido', 'Profesion', 'Otra', 'PersonPrp'] }],
  [/getnotificationsallowed$/, { missing: ['allowSendPhoneCall', 'allowSendSMS', 'allowSendFax'] }],
  [/getuseractivevouchers$/, { missing: ['availableDepositFbs'], sometimesEmpty: ['data'] }],
];
