import type { TransactionResult } from '../../core/operations/transactions';

/** What the customer shows at the counter of a shop to be paid out. */
export interface ShopCode {
  readonly code: string;
  /** What the shop pays. */
  readonly amount: number;
  /** What taxes have taken of it. */
  readonly withheld: number;
}

export function shopCodeOf({
  transactionId,
  amount,
  netAmount = amount,
  taxAmount = 0,
}: TransactionResult): ShopCode | undefined {
  if (!transactionId) return undefined;
  const isTaxed = amount > 0 && netAmount !== amount;
  return { code: transactionId, amount: isTaxed ? netAmount : amount, withheld: isTaxed ? taxAmount : 0 };
}
