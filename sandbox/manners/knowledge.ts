/** Services that the application does without when they are down: ends of their addresses. */
export const sideServices: readonly string[] = [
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

/** What an answer may look like besides the way the stand-in writes it. Fields are meant wherever they stand. */
export interface Liberties {
  /** Values that may be missing: null, or no field at all. */
  readonly missing?: readonly string[];
  /** Where there is nothing to tell, the servers write it in one of these ways; `undefined` is no field. */
  readonly blank?: readonly string[];
  /**
   * Required wherever `blank` is given, because `BadDay` spreads it without a check and would
   * throw on `undefined`. It applies only to a field that is already empty: undefined, null, '' or
   * an empty list. The choice is between the present value and these. With `[undefined, null]`, a
   * `VoucherCode` of '' stays '' or becomes one of the two, while a filled one is untouched. This
   * is decided before `missing`, so a field named in both, such as `righMenuSpecialSport`, can go
   * missing only when it has content.
   */
  readonly blanks?: readonly unknown[];
  /** Numbers that come as text as well. */
  readonly textual?: readonly string[];
  /** Lists that come in any order; things of one name stay together. "" is the answer itself. */
  readonly unordered?: readonly string[];
  /** Lists that are empty on some days. */
  readonly optional?: readonly string[];
}

/**
 * Shared by the operations that return events. The rules are passed down unchanged through the
 * whole answer, so 'Locked' applies to an event, a game and a result alike. `NodeId`, `Events`,
 * `Games` and `Results` must stay out of `missing`, since the test compares bets by walking them.
 * Entries below that spread this and set `unordered` replace the list instead of extending it, so
 * they have to repeat 'Results' and 'Games' where these still apply. The first matching address
 * wins, so an operation gets the rules of one entry only.
 */
const event: Liberties = {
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

/** By the end of an operation's address, in lower case. */
export const liberties: readonly (readonly [RegExp, Liberties])[] = [
  [
    /home\/(getevents|getliveeventsbysporthandle)$/,
    { ...event, unordered: ['', 'Results', 'Games', 'Events'] },
  ],
  [/home\/(geteventsbydate|getgameslive|freetextsearch)$/, event],
  [/home\/getgamesnolive$/, { ...event, unordered: ['', 'Results'] }],
  [/home\/(getlastminute|gethiglighteventsbysporthandle)$/, { ...event, optional: [''] }],
  [/nosessiontimeout\/gethighlightsevents$/, { ...event, optional: [''] }],
  [/nosessiontimeout\/gethomeliveevents$/, { ...event, optional: ['events'] }],
  [/home\/gethighlights$/, { missing: ['SportHandle', 'Priority', 'ChildrenCount'], optional: [''] }],
  [/home\/getcategoriesbyleague$/, { textual: ['CategoryId'], optional: [''] }],
  [/home\/(getsports|getcountries|getsportbysporthandle)$/, { missing: ['BookmakerID', 'Priority'] }],
  [
    /(orderform\/(?!get)\w+|getorder)$/,
    {
      blank: [
        ...['OveraskInfo', 'ApplicableAccaBonus', 'FreebetInstance', 'FreeBetVoucherId', 'TicketNumber'],
        ...['GreyhoundHorsebets', 'OrderErrorMessages', 'OrderBonusMessages', 'LineErrorMessages'],
      ],
      blanks: [undefined, null],
      textual: ['EventId', 'Odd', 'Amount', 'Total', 'TotalPotentialWin'],
    },
  ],
  [
    /(getticketsbydate|getcardhistory|getticketinfo|getticketinfocard|viewticket|getticket)$/,
    {
      blank: ['VoucherCode', 'CancelationReason', 'Status'],
      blanks: [undefined, null],
      textual: ['X', 'Y', 'Stake', 'PotentialWinnings', 'Odd', 'StatusCode', 'Amount'],
      missing: ['SportName', 'DayOrderNr', 'IsBank'],
    },
  ],
  [
    /home\/getfeatures$/,
    {
      blank: ['NewSports', 'ForbiddenSports', 'righMenuSpecialSport', 'rightMenuSpecialGame'],
      blanks: [undefined, null, 'false', []],
      missing: ['righMenuSpecialSport', 'betsenseUrlTemplate', 'ListOfProfesions', 'VelmoraId'],
    },
  ],
  [
    /slotgames\/getgamesbygroupid$/,
    {
      missing: ['FilterIcon', 'ImageType'],
      textual: ['GamePriority', 'LicenseGroupPriority'],
      optional: [''],
    },
  ],
  [
    /get(casino|slots)games$/,
    { missing: ['DemoUrl', 'DemoMobileUrl', 'HasDemo', 'JackpotAmount', 'Client', 'Description'] },
  ],
  [/home\/gettournaments$/, { missing: ['prizeShares'], textual: ['placement', 'freeRounds'] }],
  [/home\/getleaderboard$/, { textual: ['score'] }],
  [
    /getlobbyjackpots$/,
    {
      missing: ['jackpotDescription', 'imageUrl', 'backgroundImageUrl', 'termsAndConditionsUrl', 'potId'],
      textual: ['jackpotId', 'currentAmount'],
    },
  ],
  [/initialstatus$/, { missing: ['playersInTable', 'minLimit'], textual: ['maxLimit'] }],
  [/(loginjson|login\/web)$/, { missing: ['lastLogin', 'lastPassword'] }],
  [/getuserdata$/, { missing: ['SegundoApellido', 'Profesion', 'Otra', 'PersonPrp'] }],
  [/getnotificationsallowed$/, { missing: ['allowSendPhoneCall', 'allowSendSMS', 'allowSendFax'] }],
  [/getuseractivevouchers$/, { missing: ['availableDepositFbs'], optional: ['data'] }],
];
