/** The card with which the customer bets in the shops. It has a balance of its own. */
export interface LoyaltyCard {
  number: string;
  pin: string;
  balance: number;
  /** Wrong PINs since the last correct one; three lock the card. */
  failures: number;
  since: number;
  /** True when only the operator's staff can unlock the card. */
  barred?: boolean;
}

export const isLocked = ({ failures, barred }: LoyaltyCard) => failures >= 3 || barred === true;

export function newCard(number: string, pin: string, now: number, balance = 0): LoyaltyCard {
  return { number, pin, balance, failures: 0, since: now };
}

/** A card number with its check digit (Luhn algorithm). */
export function cardNumber(region: string, id: number): string {
  const digits = `95${region.padStart(2, '0')}${String(id).padStart(11, '0')}`;
  const sum = [...digits].map(Number).reduce((total, digit, index) => {
    const counted = index % 2 ? digit : digit * 2;
    return total + (counted > 9 ? counted - 9 : counted);
  }, 0);
  return digits + String((10 - (sum % 10)) % 10);
}

/** Cards that have been used in shops, but belong to no account yet. */
export const shopCards = (now: number, unit: number): LoyaltyCard[] => [
  newCard(cardNumber('13', 77), '4321', now, 12 * unit),
];
