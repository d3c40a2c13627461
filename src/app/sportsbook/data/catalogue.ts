import type { C_Evento, MarketCategory } from './event';

/** A node of the sports tree: sport, country, league, event. */
interface CatalogueNode {
  readonly Name: string;
  readonly NodeId: string;
  readonly ParentNodeId?: string;
  readonly EventNodeTypeId?: number;
  readonly Priority?: number;
  /** The number of child nodes. */
  readonly ChildrenCount?: number;
}

export interface C_Sport extends CatalogueNode {
  readonly BookmakerID?: number;
  /** The key of the sport, such as "soccer". */
  readonly SportHandle: string;
  readonly isnew?: boolean;
}

export interface C_Country extends CatalogueNode {
  readonly CountryCode: string;
  readonly SportHandle: string;
  readonly Leagues: readonly C_League[];
}

/** In lists of highlights, the sport may be empty. */
export interface C_League extends CatalogueNode {
  readonly SportHandle: string;
  /** Links set this field; the server does not send it. */
  readonly SportName?: string;
  readonly CountryCode: string;
}

/** A sport with its running events. */
export interface C_SportsLive extends C_Sport {
  readonly SportId?: string;
  readonly SportOrder?: number;
  readonly Events: readonly C_Evento[];
}

export interface HomeLive {
  /** The number of all running events, which may be more than those in `events`. */
  readonly liveEventsCount: number;
  readonly events: readonly C_SportsLive[];
}

/** The highlighted events of one sport. */
export interface SportHighlights {
  readonly SportHandle: string;
  readonly SportName: string;
  readonly Events: readonly C_Evento[];
}

/** A category of the markets that a league offers. */
export type C_LeagueCategory = MarketCategory;

/** A race, or a racecourse with its `Races`. */
export interface C_Horses extends Omit<CatalogueNode, 'NodeId'> {
  /** Keeps the type that the server sent, since bets have to send the same value back. */
  readonly NodeId: string | number;
  readonly SportHandle: string;
  readonly CountryCode?: string;
  /** "/Date(milliseconds)/". */
  readonly StartDate: string;
  /** The id of the racecourse. */
  readonly PaddockId?: string;
  readonly Races?: readonly C_Horses[];
  readonly IsActive?: boolean;
  readonly Locked?: boolean;
  readonly OddsAvailability?: number;
  readonly StreamingEnabled?: string;
}
