/** The card with which the customer plays in the shops; it has a balance of its own. */
export interface LoyaltyCard {
  number: string;
  pin: string;
  balance: number;
  /** Three wrong PINs lock it. */
  failures: number;
  since: number;
}

export const isLocked = ({ failures }: LoyaltyCard) => failures >= 3;

export function newCard(number: string, pin: string, now: number, balance = 0): LoyaltyCard {
  return { number, pin, balance, failures: 0, since: now };
}
