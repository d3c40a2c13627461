import { LicenseType, type Licence } from '../../core/licence';

/** The duration of the animation between two amounts, in milliseconds. */
export const rollMs = 5000;

const easeOutQuart = (progress: number) => 1 - (1 - progress) ** 4;

const partsOf = (amount: number) => {
  const whole = Math.floor(amount);
  return { whole, cents: 100 * (amount - whole) };
};

/** The amount at a moment of the animation; `progress` goes from 0 to 1. Cents never count down. */
export function amountBetween(from: number, to: number, progress: number): number {
  const [start, end] = [partsOf(from), partsOf(to)];
  const cents = end.cents < start.cents ? 0 : start.cents;
  const eased = easeOutQuart(progress);
  return start.whole + (end.whole - start.whole) * eased + (cents + (end.cents - cents) * eased) / 100;
}

const formatFor = (decimalMark: string, digits: number) =>
  new Intl.NumberFormat(decimalMark === ',' ? 'de' : 'en', {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: 'always',
  });

/** The characters of the amount, such as 1,234.50. Colombian amounts have no cents. */
export function charactersOf(amount: number, { type, decimalMark }: Licence): string[] {
  return [...formatFor(decimalMark, type === LicenseType.Colombia ? 0 : 2).format(amount)];
}
