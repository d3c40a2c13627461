import { sixPackMarket } from '../markets/six-pack';
import type { C_Evento } from './event';
import { gameTypes, showsSixPack, specialBets } from './game-types';

export interface ListShape {
  readonly isMobile: boolean;
  /** The chosen market category; with one, every market that the server sent is shown. */
  readonly category?: number;
  /** Leagues of some sports show the markets they have. */
  readonly ownColumns?: boolean;
}

/** One step from the event that the server sent towards the row that a list shows. */
export type ShapingStep = (event: C_Evento, types: readonly number[], shape: ListShape) => C_Evento;

/** A single special bet takes the whole width. */
export const special: ShapingStep = (event) => {
  const isSpecial = event.Games.length === 1 && specialBets.includes(event.Games[0].GameType ?? NaN);
  return { ...event, isSpecial, mode: isSpecial ? 'expanded' : event.mode };
};

export const sixPack: ShapingStep = (event, _types, { category = 0 }) => ({
  ...event,
  isSixPack: category <= 0 && !event.isSpecial && !event.isLive && showsSixPack(event),
});

/**
 * One market a column: on phones only the first one there is, on desktops with gaps where there is none. The markets
 * of a category may be many; they get the whole width.
 */
export const cut: ShapingStep = (event, types, { isMobile, category = 0 }) => {
  if (category > 0 && event.Games.length > 1) return { ...event, mode: 'expanded' };
  // The page of the boosted odds shows the first market, whatever it is.
  if (event.isSpecial || category > 0 || event.SportHandle === 'mejora_la_linea') return event;
  const found = types.map((type) => event.Games.find(({ GameType }) => GameType === type));
  if (!isMobile) return { ...event, Games: found.map((market) => market ?? { Results: [] }) };
  const Games = found.filter((market) => market !== undefined);
  return { ...event, Games: event.isSixPack ? Games : Games.slice(0, 1) };
};

export const withSixPack: ShapingStep = (event, types) => {
  if (!event.isSixPack) return event;
  const rows = sixPackMarket(event, types);
  return { ...event, isSixPack: rows !== undefined, sixPack: rows };
};

export function shapeEvent(event: C_Evento, steps: readonly ShapingStep[], shape: ListShape): C_Evento {
  const own = event.Games.map(({ GameType }) => GameType ?? 0);
  const types = gameTypes.getOne(event, shape.ownColumns ? own : undefined) ?? [];
  return steps.reduce((shaped, step) => step(shaped, types, shape), event);
}
