/** Rounds an amount of money to hundredths. */
export const roundToCents = (amount: number) => Math.round((amount + Number.EPSILON) * 100) / 100;
