import { sixPackMarket } from '../markets/six-pack';
import type { C_Evento } from './event';
import { gameTypes, showsSixPack, specialBets } from './game-types';

export interface ListShape {
  readonly isMobile: boolean;
  /** The chosen market category. If it is set, all markets that the server sent are shown. */
  readonly category?: number;
  /** Lets events of some sports show the market types they have instead of those of their sport. */
  readonly ownColumns?: boolean;
}

/** One step in turning an event of the server into a list row. `types` are the market types of the columns. */
export type ShapingStep = (event: C_Evento, types: readonly number[], shape: ListShape) => C_Evento;

/** Marks events that only have a special bet, which takes the whole width. */
export const special: ShapingStep = (event) => {
  const isSpecial = event.Games.length === 1 && specialBets.includes(event.Games[0].GameType ?? NaN);
  return { ...event, isSpecial, mode: isSpecial ? 'expanded' : event.mode };
};

export const sixPack: ShapingStep = (event, _types, { category = 0 }) => ({
  ...event,
  isSixPack: category <= 0 && !event.isSpecial && !event.isLive && showsSixPack(event),
});

/**
 * Selects the market of each column. Phones show only the first market that exists; desktops show all columns, with
 * placeholders for missing markets. The markets of a category take the whole width, since there may be many.
 */
export const selectColumns: ShapingStep = (event, types, { isMobile, category = 0 }) => {
  if (category > 0 && event.Games.length > 1) return { ...event, mode: 'expanded' };
  // The page of the improved odds shows the first market, whatever its type.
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
