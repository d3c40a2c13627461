import type { Licence } from './licences.ts';
import type { Offer } from './sports/offer.ts';

export type TraderDecision = 'accepted' | 'offer' | 'rejected';

/** The part of the world that bets and payments need. */
export interface OperatorContext {
  readonly licence: Licence;
  readonly offer: Offer;
  readonly features: Record<string, unknown>;
  readonly now: () => number;
  /** Decisions of the traders on the next bets, whatever their stake. */
  readonly traders: TraderDecision[];
  /** Failure codes for the next deposits and withdrawals; 0 accepts one. */
  readonly refusals: number[];
  /** The number of tickets written so far; ticket numbers are made from it. */
  tickets: number;
}
