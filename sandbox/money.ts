/** An amount of money without the dust of its calculation. */
export const cents = (amount: number) => Math.round((amount + Number.EPSILON) * 100) / 100;
