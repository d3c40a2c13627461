/** A licence as the operator's servers know it. */
export interface Licence {
  readonly name: string;
  readonly code: number;
  /** The word that stands for it in requests, replies and file names. */
  readonly region: string;
  /** Where the servers believe its customers to be. */
  readonly country: string;
}

const licences: readonly Licence[] = [
  { name: 'nacional', code: 0, region: 'Nacional', country: 'ES' },
  { name: 'madrid', code: 1, region: 'Madrid', country: 'ES' },
  { name: 'mexico', code: 4, region: 'Mexico', country: 'MX' },
  { name: 'colombia', code: 21, region: 'Colombia', country: 'CO' },
  { name: 'panama', code: 22, region: 'Panama', country: 'PA' },
];

/** A licence by its name, in any letter case, or by its code. */
export function licenceOf(wanted: string | number): Licence {
  const word = String(wanted).toLowerCase();
  const found = licences.find(({ name, code }) => name === word || String(code) === word);
  if (!found)
    throw new Error(`No licence "${wanted}"; there are ${licences.map(({ name }) => name).join(', ')}`);
  return found;
}
