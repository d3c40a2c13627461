import type { EventName } from '../core/tracking/event-names';

/** The part of a payment method that its tile shows. */
export interface OfferedPayment {
  readonly name: string;
  /** The name of a PNG file in "assets/img", without its extension. */
  readonly image: string;
  /** The tracking event for the choice of the method. */
  readonly track: EventName;
  /** Marked in the lists of the older pages. */
  readonly isBank?: boolean;
}

/** The common data of deposit and withdrawal methods: for the tile and the amount step. */
export interface PaymentMethod extends OfferedPayment {
  /** The server's name for the method. Sign-ups and links use it, too. */
  readonly code?: string;
  /** The initial amount. */
  readonly amount: number;
  readonly minDepositAmount: number;
  readonly maxDepositAmount: number;
  /** The quick amounts. */
  readonly amountButtons: readonly number[];
}

/** Parses a feature flag such as "10;20;50". PayPal doesn't accept 10: its first amount is 15 then. */
export function quickAmounts(setting: string | undefined, isPayPal = false): number[] {
  const amounts = (setting ?? '').split(';').map((part) => parseInt(part, 10));
  return amounts
    .filter((amount) => amount > 0)
    .map((amount, index) => (isPayPal && index === 0 && amount === 10 ? 15 : amount));
}
