/** A licence, as the operator's servers know it. */
export interface Licence {
  readonly name: string;
  readonly code: number;
  /** The name of the licence in requests, replies and file names. */
  readonly region: string;
  /** The country that the servers report for its customers. */
  readonly country: string;
  /** The time zone in which a history is split into days. */
  readonly timeZone: string;
  /** The smallest usual stake, in the licence's currency. The amounts of the demo accounts are multiples of it. */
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
export function licenceOf(nameOrCode: string | number): Licence {
  const word = String(nameOrCode).toLowerCase();
  const found = licences.find(({ name, code }) => name === word || String(code) === word);
  if (!found)
    throw new Error(`No licence "${nameOrCode}"; there are ${licences.map(({ name }) => name).join(', ')}`);
  return found;
}
