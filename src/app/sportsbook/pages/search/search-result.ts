import type { C_Horses } from '../../data/catalogue';
import type { C_Evento, ServerEvent } from '../../data/event';
import { parseEvent } from '../../data/parse-event';
import { isRacing } from '../../data/races';

/** An event or a race as the search finds it, with names of its own for some fields. */
export interface FoundEvent extends ServerEvent {
  readonly EventNodeTypeId?: number;
  readonly League?: string;
  readonly Country?: string;
  /** The racecourse. */
  readonly PaddockId?: string;
}

/** A row of the results: the event, or the race that it stands for. */
export interface SearchResult {
  readonly event: C_Evento;
  readonly race?: C_Horses;
}

export function readResult(found: FoundEvent): SearchResult {
  const event = parseEvent({ ...found, LeagueName: found.League ?? found.LeagueName });
  return { event, race: isRacing(found.SportHandle) ? raceOf(found) : undefined };
}

function raceOf(found: FoundEvent): C_Horses {
  const { Name = '', NodeId, ParentNodeId, EventNodeTypeId, Priority, SportHandle, ChildrenCount } = found;
  return {
    Name,
    NodeId,
    ParentNodeId,
    EventNodeTypeId,
    Priority,
    SportHandle,
    ChildrenCount,
    PaddockId: found.PaddockId,
    CountryCode: found.Country,
    StartDate: found.StarDate ?? '',
    IsActive: false,
    OddsAvailability: 0,
  };
}
