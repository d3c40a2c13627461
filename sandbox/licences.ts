/** A licence as the operator's servers know it. */
export interface Licence {
  readonly name: string;
  readonly code: number;
  /** The word that stands for it in requests, replies and file names. */
  readonly region: string;
  /** Where the servers believe its customers to be. */
  readonly country: string;
  /** By whose clock the days of a history begin. */
  readonly timeZone: string;
  /** The smallest usual stake, in the licence's money; the amounts of the demo accounts are multiples of it. */
  readonly unit: number;
}

const licences: readonly Licence[] = [
  { name: 'nacional', code: 0, region: 'Nacional', country: 'ES', timeZone: 'Europe/Madrid', unit: 1 },
  { name: 'madrid', code: 1, region: 'Madrid', country: 'ES', timeZone: 'Europe/Madrid', unit: 1 },
  { name: 'mexico', code: 4, region: 'Mexico', country: 'MX', timeZone: 'America/Mexico_City', unit: 10 },
  { name: 'colombia', code: 21, region: 'Colombia', country: 'CO', timeZone: 'America/Bogota', unit: 1000 },
  { name: 'panama', code: 22, region: 'Panama', country: 'PA', timeZone: 'America/Panama', unit: 1 },
];

/** A licence by its name, in any letter case, or by its code. */
export function licenceOf(wanted: string | number): Licence {
  const word = String(wanted).toLowerCase();
  const found = licences.find(({ name, code }) => name === word || String(code) === word);
  if (!found)
    throw new Error(`No licence "${wanted}"; there are ${licences.map(({ name }) => name).join(', ')}`);
  return found;
}
