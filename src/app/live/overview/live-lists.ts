import type { C_SportsLive } from '../../sportsbook/data/catalogue';
import type { C_Evento } from '../../sportsbook/data/event';

/** Adds a sport "Video Live" at the front, with the events of all sports that have a stream. */
export function withVideoLive(sports: readonly C_SportsLive[]): readonly C_SportsLive[] {
  const Events = sports.flatMap((sport) => sport.Events.filter(({ StreamingEnabled }) => StreamingEnabled));
  return Events.length
    ? [{ NodeId: '0', SportId: '0', Name: 'Video Live', SportHandle: 'videolive', Events }, ...sports]
    : sports;
}

export interface LiveLeague {
  readonly NodeId: string;
  readonly name: string;
  readonly country?: string;
  readonly events: readonly C_Evento[];
}

/** Groups events by the id of their league, since names are not unique. Leagues of the highest priority come first. */
export function leaguesOf(events: readonly C_Evento[]): LiveLeague[] {
  const total = events.reduce((sum, { Priority }) => sum + Priority, 0);
  const distance = (own: readonly C_Evento[]) =>
    own.reduce((sum, { Priority }) => sum + (total - Priority) ** 3, 0) / own.length;
  const groups = Map.groupBy(events, ({ ParentNodeId, LeagueName }) => ParentNodeId ?? LeagueName);
  return [...groups]
    .map(([NodeId, own]) => ({ NodeId, own, distance: distance(own) }))
    .sort((one, other) => one.distance - other.distance)
    .map(({ NodeId, own }) => ({
      NodeId,
      name: own[0].LeagueName,
      country: own[0].CountryCode,
      events: own,
    }));
}
