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
