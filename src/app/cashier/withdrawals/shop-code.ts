import type { TransactionResult } from '../../core/operations/transactions';

/** A withdrawal at a shop: the customer shows the code there. */
export interface ShopCode {
  readonly code: string;
  /** The amount that the shop pays, after taxes. */
  readonly amount: number;
  /** The withheld taxes. */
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
