import type { Licence } from './licences.ts';
import type { Offer } from './sports/offer.ts';

export type Verdict = 'accepted' | 'offer' | 'rejected';

/** What bets and payments need to know of the operator. */
export interface House {
  readonly licence: Licence;
  readonly offer: Offer;
  readonly features: Record<string, unknown>;
  readonly now: () => number;
  /** What the traders say to the next bets, whatever their stake. */
  readonly traders: Verdict[];
  /** The failure codes with which the next deposits and withdrawals are refused; 0 lets one pass. */
  readonly refusals: number[];
  /** How many tickets have been written. */
  tickets: number;
}
