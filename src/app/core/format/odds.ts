/*
 * Turns decimal odds into decimal, fractional or American text through a table of formatters,
 * falling back to American for an unknown type.
 */
import type { OddType } from '../licence';

function greatestCommonDivisor(one: number, other: number): number {
  return other ? greatestCommonDivisor(other, one % other) : one;
}

const formats: Record<OddType, (odd: number, decimalMark: string) => string> = {
  dec: (odd, mark) => (Number.isInteger(odd) ? String(odd) : odd.toFixed(2).replace('.', mark)),
  fra: (odd) => {
    // In binary, 4.35 - 1 is slightly below 3.35; rounding gives 335, and the divisor 5 leaves
    // 67/20.
    const profit = Math.round(Number((odd - 1).toFixed(2)) * 100);
    const divisor = greatestCommonDivisor(profit, 100);
    return `${profit / divisor}/${100 / divisor}`;
  },
  ame: (odd) => {
    const american = odd >= 2 ? Math.round(100 * (odd - 1)) : -Math.round(100 / (odd - 1));
    // Odds of 1 divide by zero, and the infinite result becomes a dash.
    return isFinite(american) ? (odd >= 2 ? `+${american}` : String(american)) : '-';
  },
};

/** Formats decimal odds, which must be above zero. */
export function oddText(odd: number, type: OddType, decimalMark: string): string {
  return (formats[type] ?? formats.ame)(odd, decimalMark);
}
