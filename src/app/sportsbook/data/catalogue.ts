import type { C_Evento, MarketCategory } from './event';

/** A node of the sports tree: sport, country, league, event. */
interface CatalogueNode {
  readonly Name: string;
  readonly NodeId: string;
  readonly ParentNodeId?: string;
  readonly EventNodeTypeId?: number;
  readonly Priority?: number;
  /** How many nodes lie below this one. */
  readonly ChildrenCount?: number;
}

export interface C_Sport extends CatalogueNode {
  readonly BookmakerID?: number;
  /** The sport's key, such as "soccer". */
  readonly SportHandle: string;
  readonly isnew?: boolean;
}

export interface C_Country extends CatalogueNode {
  readonly CountryCode: string;
  readonly SportHandle: string;
  readonly Leagues: readonly C_League[];
}

/** Lists of highlights may leave out the sport. */
export interface C_League extends CatalogueNode {
  readonly SportHandle: string;
  /** Links may name the sport. */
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
  /** How many events run in all. */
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

/** A race, or a racecourse with its races. */
export interface C_Horses extends Omit<CatalogueNode, 'NodeId'> {
  /** As the server sent it: bets carry it back unchanged. */
  readonly NodeId: string | number;
  readonly SportHandle: string;
  readonly CountryCode?: string;
  /** "/Date(milliseconds)/". */
  readonly StartDate: string;
  /** The racecourse. */
  readonly PaddockId?: string;
  readonly Races?: readonly C_Horses[];
  readonly IsActive?: boolean;
  readonly Locked?: boolean;
  readonly OddsAvailability?: number;
  readonly StreamingEnabled?: string;
}
