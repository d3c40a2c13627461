import type { EventName } from '../core/tracking/event-names';

/** A way to pay, as far as its tile shows it. */
export interface OfferedPayment {
  readonly name: string;
  /** The picture is assets/img/<image>.png. */
  readonly image: string;
  /** The method's name in tracking. */
  readonly track: EventName;
}

/** What deposit and withdrawal methods have in common: all that their tiles and the amount's step show. */
export interface PaymentMethod extends OfferedPayment {
  /** The server's name for it, which sign-ups and links use as well. */
  readonly code?: string;
  /** The amount to begin with. */
  readonly amount: number;
  readonly minDepositAmount: number;
  readonly maxDepositAmount: number;
  /** The amounts at one tap. */
  readonly amountButtons: readonly number[];
}

/** The amounts of a feature flag, such as "10;20;50". PayPal takes no 10: it begins with 15. */
export function quickAmounts(setting: string | undefined, isPayPal = false): number[] {
  const amounts = (setting ?? '').split(';').map((part) => parseInt(part, 10));
  return amounts
    .filter((amount) => amount > 0)
    .map((amount, place) => (isPayPal && place === 0 && amount === 10 ? 15 : amount));
}
