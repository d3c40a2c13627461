import { licenceOf } from '../licence';

/** Capitalizes every word, also after a bracket. Names from the United States stay as they are. */
export function titleCase(text: string | null | undefined, country?: string): string {
  if (!text || country === 'US') return text ?? '';
  return text
    .trim()
    .toLowerCase()
    .replaceAll(/(?<![^ ])\(*[^ ]/g, (start) => start.toUpperCase());
}

/** Formats the upper-case name of a selection. Words of up to two letters stay upper-case, such as a club's "CF". */
export function resultName(name: string | null | undefined): string {
  return (name ?? '').replaceAll(/[^ ]{3,}/g, (word) => word.charAt(0) + word.slice(1).toLowerCase());
}

/** The name of an event, which may have several lines. */
export function eventTitle(name: string | null | undefined): string {
  const lines = name?.includes('Loteria Nacional') ? name.replaceAll('-', '\n') : (name ?? '');
  return lines.replace('<st> ', '');
}

/** The two sides of an event such as "Home - Away". Names of clubs may contain a "-" without spaces. */
export const sidesOf = (eventName: string): readonly string[] => eventName.split(' - ', 2);

/** The name of a market on a race, which depends on the place that is bet on. */
export function marketName(name: string, [place, licence]: readonly (number | string | undefined)[]): string {
  if (!place || String(place) === '0') return name;
  if (String(place) === '1') return 'Ganador';
  return licenceOf(Number(licence)).startingPrices[1];
}

/** The file name of a game's picture, without extension. */
export function pictureName(name: string): string {
  return name.replaceAll(' ', '').toLowerCase();
}
