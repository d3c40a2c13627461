import type { C_SportsLive } from '../../sportsbook/data/catalogue';
import type { C_Evento, C_Game } from '../../sportsbook/data/event';

/** The events that can be watched, whatever their sport, as a sport of their own before the others. */
export function withVideoLive(sports: readonly C_SportsLive[]): readonly C_SportsLive[] {
  const Events = sports.flatMap((sport) => sport.Events.filter(({ StreamingEnabled }) => StreamingEnabled));
  return Events.length
    ? [{ NodeId: '0', Name: 'Video Live', SportHandle: 'videolive', Events }, ...sports]
    : sports;
}

/** The newer list in the places of the one that is shown: what has left it stays as `over` says, what is new goes last. */
export function inPlace<Row extends { readonly NodeId: string }>(
  shown: readonly Row[],
  now: readonly Row[],
  over: (row: Row) => Row = (row) => row,
): readonly Row[] {
  const rows = new Map(now.map((row) => [row.NodeId, row]));
  const kept = shown.map((row) => rows.get(row.NodeId) ?? over(row));
  for (const { NodeId } of shown) rows.delete(NodeId);
  return [...kept, ...rows.values()];
}

const closed = (market: C_Game): C_Game => ({
  ...market,
  Results: market.Results.map((result) => ({ ...result, Locked: true })),
});

/** An event that has ended while the customer looks at it: nobody can bet on it any more. */
export const ended = (event: C_Evento): C_Evento =>
  event.isOver ? event : { ...event, isOver: true, Games: event.Games.map(closed) };

export interface LiveLeague {
  readonly NodeId: string;
  readonly name: string;
  readonly country?: string;
  readonly events: readonly C_Evento[];
}

/** Leagues of one name may be of several countries. */
export function leaguesOf(events: readonly C_Evento[]): LiveLeague[] {
  const groups = Map.groupBy(events, ({ ParentNodeId, LeagueName }) => ParentNodeId ?? LeagueName);
  return [...groups].map(([NodeId, group]) => ({
    NodeId,
    name: group[0].LeagueName,
    country: group[0].CountryCode,
    events: group,
  }));
}

/** Events league by league, the leagues with the weightiest events first. */
export function byLeague(events: readonly C_Evento[]): C_Evento[] {
  const total = events.reduce((sum, { Priority }) => sum + Priority, 0);
  const distance = ({ events: own }: LiveLeague) =>
    own.reduce((sum, { Priority }) => sum + (total - Priority) ** 3, 0) / own.length;
  return leaguesOf(events)
    .map((league) => ({ league, distance: distance(league) }))
    .sort((one, other) => one.distance - other.distance)
    .flatMap(({ league }) => league.events);
}
