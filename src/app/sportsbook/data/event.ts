/** One odd that can be bet on. */
export interface C_Result {
  /** What the bet slip takes. */
  readonly NodeId?: string;
  readonly ParentNodeId?: string;
  readonly Name?: string;
  /** Decimal; "-" holds the place of a selection that is not offered. */
  readonly Odd: number | '-';
  /** Its place within the market, which also tells what it bets on. */
  readonly SortOrder?: number;
  readonly IsLive?: boolean;
  readonly Locked?: boolean;
  /** The line and the type of the market it comes from, where its table holds several. */
  readonly Spov?: string;
  readonly GameType?: number;
  /** The odd rose, or fell, since the last refresh. */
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
  /** How many buttons share a row, in the server's words. */
  readonly DisplayTypeName?: string;
  readonly Priority?: number;
  /** The line, such as "<Spov>2.5" or "<Hcap>-1.5|<Totals>2.5". */
  readonly Spov?: string;
  readonly Locked?: boolean;
  readonly CategoryInfos?: readonly MarketCategory[];
  readonly Results: readonly C_Result[];
}

/** Home first. */
type Pair = readonly [number, number];

/** The state of play of a running event. The server leaves out what the sport does not have. */
export interface C_LiveData {
  readonly ParticipantHome?: string;
  readonly ParticipantAway?: string;
  /** The score; in tennis the points of the game in play, 50 being the advantage. */
  readonly ResultHome?: number;
  readonly ResultAway?: number;
  readonly SetsHome?: number;
  readonly SetsAway?: number;
  /** The last one is in play. */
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

/** What the server tells about an event. */
export interface ServerEvent {
  readonly NodeId: string;
  /** The league. */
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
  /** How many markets it has on the server. */
  readonly ChildrenCount?: number;
  readonly StatisticsId?: string;
  /** By which some of those who stream it know it. */
  readonly StreamingId?: string;
  /** Who streams it, if anybody does. */
  readonly StreamingEnabled?: string;
  /** The statistics provider can show its course. */
  readonly LTMEnabled?: boolean;
  readonly liveData?: C_LiveData;
  readonly Games: readonly C_Game[];
}

/** One event as the screens show it. */
export interface C_Evento extends ServerEvent {
  readonly teamHome: string;
  readonly teamAway?: string;
  /** Baseball alone. */
  readonly pitcherHome?: string;
  readonly pitcherAway?: string;
  /** What the list rows and the event's own page show of a running event. */
  readonly overviewScoreboard?: OverviewScoreboard;
  readonly detailScoreboard?: DetailScoreboard;
  /** Beside the names, or below them over the full width. */
  readonly mode: 'teams' | 'expanded';
  readonly isSpecial?: boolean;
  readonly isSixPack?: boolean;
  /** Winner, handicap and total for the home side, and the same for the away side. */
  readonly sixPack?: readonly (readonly C_Result[])[];
}

export type OverviewScoreboard = 'regular' | 'sets' | '';
export type DetailScoreboard = 'regular' | 'sets' | 'baseball' | '';
