import { LicenseType, type Licence } from '../../core/licence';

/** How long an amount rolls to the next one, in milliseconds. */
export const rollTime = 5000;

const easeOutQuart = (progress: number) => 1 - (1 - progress) ** 4;

const partsOf = (amount: number) => {
  const whole = Math.floor(amount);
  return { whole, cents: 100 * (amount - whole) };
};

/** What a jackpot shows on its way between two amounts; `progress` goes from 0 to 1. Cents only count upwards. */
export function amountBetween(from: number, to: number, progress: number): number {
  const [start, end] = [partsOf(from), partsOf(to)];
  const cents = end.cents < start.cents ? 0 : start.cents;
  const way = easeOutQuart(progress);
  return start.whole + (end.whole - start.whole) * way + (cents + (end.cents - cents) * way) / 100;
}

const formatFor = (decimalMark: string, digits: number) =>
  new Intl.NumberFormat(decimalMark === ',' ? 'de' : 'en', {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: 'always',
  });

/** The characters of the amount, such as 1,234.50. Colombian amounts are whole, as everywhere else. */
export function charactersOf(amount: number, { type, decimalMark }: Licence): string[] {
  return [...formatFor(decimalMark, type === LicenseType.Colombia ? 0 : 2).format(amount)];
}
