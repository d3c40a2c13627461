import { licenceOf } from '../licence';

/** Every word with a capital, also behind a bracket. Names from the United States keep their own spelling. */
export function titleCase(text: string | null | undefined, country?: string): string {
  if (!text || country === 'US') return text ?? '';
  return text
    .trim()
    .toLowerCase()
    .replaceAll(/(?<![^ ])\(*[^ ]/g, (start) => start.toUpperCase());
}

/** A selection's name without its capitals; short words, such as a club's "CF", keep theirs. */
export function resultName(name: string | null | undefined): string {
  return (name ?? '').replaceAll(/[^ ]{3,}/g, (word) => word.charAt(0) + word.slice(1).toLowerCase());
}

/** An event's name, perhaps in several lines. */
export function eventTitle(name: string | null | undefined): string {
  const lines = name?.includes('Loteria Nacional') ? name.replaceAll('-', '\n') : (name ?? '');
  return lines.replace('<st> ', '');
}

/** The sides of an event such as "Home - Away". Names of clubs may hold a "-" of their own. */
export const sidesOf = (eventName: string): readonly string[] => eventName.split(' - ', 2);

/** What a bet on a race is called by the place that it bets on. */
export function marketName(name: string, [place, licence]: readonly (number | string | undefined)[]): string {
  if (!place || String(place) === '0') return name;
  if (String(place) === '1') return 'Ganador';
  return licenceOf(Number(licence)).startingPrices[1];
}

/** The name of a game's picture. */
export function pictureName(name: string): string {
  return name.replaceAll(' ', '').toLowerCase();
}
