import type { C_Evento, ServerEvent } from './event';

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

/** The list of highlights spells the sport's key in its own way. */
export interface HighlightedSport extends CatalogueNode {
  readonly SportsHandle: string;
}

export interface C_Country extends CatalogueNode {
  readonly CountryCode: string;
  readonly SportHandle: string;
  readonly Leagues: readonly C_League[];
}

export interface C_League extends CatalogueNode {
  /** Both are those of the league's country. */
  readonly SportHandle: string;
  readonly CountryCode: string;
}

/** The server may leave the sport out. */
export type HighlightedLeague = Omit<C_League, 'SportHandle'> & { readonly SportHandle?: string };

/** A sport with its running events. */
export interface C_SportsLive extends C_Sport {
  readonly SportId?: string;
  readonly SportOrder?: number;
  readonly Events: readonly C_Evento[];
}

export type ServerSport = C_Sport & { readonly Events?: readonly ServerEvent[] | null };

export interface HomeLive<Sport = C_SportsLive> {
  /** How many events run in all. */
  readonly liveEventsCount: number;
  readonly events: readonly Sport[];
}

/** The highlighted events of one sport. */
export interface SportHighlights<Event = C_Evento> {
  readonly SportHandle: string;
  readonly SportName: string;
  readonly Events: readonly Event[];
}

/** A category of the markets that a league offers. */
export interface C_LeagueCategory {
  readonly CategoryId: number | string;
  readonly CategoryName: string;
}

/** A race, or a racecourse with its races. */
export interface C_Horses extends CatalogueNode {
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
  readonly StreamingEnabled?: string | null;
}
