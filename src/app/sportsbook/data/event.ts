/** A possible outcome of a market, with its odds. */
export interface C_Result {
  /** The id by which the bet slip adds the result. */
  readonly NodeId?: string;
  readonly ParentNodeId?: string;
  readonly Name?: string;
  /** The decimal odds, or "-" for a result that is not offered. */
  readonly Odd: number | '-';
  /** The position in the market, which also identifies the outcome, such as home, draw or away. */
  readonly SortOrder?: number;
  readonly IsLive?: boolean;
  readonly Locked?: boolean;
  /** The line of the result's own market, for tables that combine several markets. */
  readonly Spov?: string;
  /** The type of the result's own market, for the same tables. */
  readonly GameType?: number;
  /** Whether the odds have risen or fallen since the last refresh. */
  readonly upOdd?: boolean;
  readonly downOdd?: boolean;
}

export const placeholder: C_Result = { Odd: '-' };

export interface MarketCategory {
  readonly CategoryId: number;
  readonly CategoryName: string;
}

/** One market of an event. */
export interface C_Game {
  readonly NodeId?: string;
  readonly Name?: string;
  readonly GameType?: number;
  /** The server's name for the layout of the buttons, such as "3way". */
  readonly DisplayTypeName?: string;
  readonly Priority?: number;
  /** The line, such as "<Spov>2.5" or "<Hcap>-1.5|<Totals>2.5". */
  readonly Spov?: string;
  readonly Locked?: boolean;
  readonly CategoryInfos?: readonly MarketCategory[];
  readonly Results: readonly C_Result[];
}

/** The values of the home and the away side. */
type Pair = readonly [number, number];

/** The state of play of a running event. The server leaves out what the sport does not have. */
export interface C_LiveData {
  readonly ParticipantHome?: string;
  readonly ParticipantAway?: string;
  /** The score. In tennis, the points in the current game, where 50 is an advantage. */
  readonly ResultHome?: number;
  readonly ResultAway?: number;
  readonly SetsHome?: number;
  readonly SetsAway?: number;
  /** The last set is the current one. */
  readonly Sets?: readonly Pair[];
  readonly Quarters?: readonly Pair[];
  readonly Periods?: readonly Pair[];
  readonly Innings?: readonly Pair[];
  readonly Legs?: readonly Pair[];
  readonly PeriodName?: string;
  /** "mm:ss"; "00:00" in a break. */
  readonly RemainingPeriodTime?: string;
  /** Minutes played; -1 when they are not known. */
  readonly MatchTime?: number;
  readonly HomeService?: boolean;
  readonly HomeAttacking?: boolean;
  readonly YellowCardsHome?: number;
  readonly YellowCardsAway?: number;
  readonly RedCardsHome?: number;
  readonly RedCardsAway?: number;
  readonly Actions?: readonly { readonly ActionType: number; readonly IsHomeTeam: boolean }[];
  /** American football: the down, and the yards to go. */
  readonly Try?: number;
  readonly Yards?: number;
  readonly Balls?: number;
  readonly Strikes?: number;
  readonly Outs?: number;
  readonly Bases?: readonly boolean[];
}

/** An event as the server sends it. */
export interface ServerEvent {
  readonly NodeId: string;
  /** The id of the league. */
  readonly ParentNodeId?: string;
  /** "Home - Away". */
  readonly Name: string;
  readonly LeagueName: string;
  readonly SportName: string;
  readonly SportHandle: string;
  readonly CountryCode?: string;
  readonly CountryName?: string;
  /** "/Date(milliseconds)/". */
  readonly StarDate: string;
  readonly isLive?: boolean;
  readonly Locked?: boolean;
  readonly Priority: number;
  /** The number of markets on the server. */
  readonly ChildrenCount?: number;
  readonly StatisticsId?: string;
  /** The id of the event at some of the streaming providers. */
  readonly StreamingId?: string;
  /** The streaming provider, if there is a stream. */
  readonly StreamingEnabled?: string;
  /** Whether the statistics provider has a live tracker for the event. */
  readonly LTMEnabled?: boolean;
  readonly liveData?: C_LiveData;
  readonly Games: readonly C_Game[];
}

/** An event as the pages show it. */
export interface C_Evento extends ServerEvent {
  readonly teamHome: string;
  readonly teamAway?: string;
  /** The pitchers of a baseball match. */
  readonly pitcherHome?: string;
  readonly pitcherAway?: string;
  /** The kind of scoreboard of a running event, in lists and on its own page. */
  readonly overviewScoreboard?: OverviewScoreboard;
  readonly detailScoreboard?: DetailScoreboard;
  /** Shows the odds beside the names, or below them over the full width. */
  readonly mode: 'teams' | 'expanded';
  readonly isSpecial?: boolean;
  readonly isSixPack?: boolean;
  /** Winner, handicap and total for the home side, and the same for the away side. */
  readonly sixPack?: readonly (readonly C_Result[])[];
}

export type OverviewScoreboard = 'regular' | 'sets' | '';
export type DetailScoreboard = 'regular' | 'sets' | 'baseball' | '';
