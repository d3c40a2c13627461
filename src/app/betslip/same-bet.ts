import type { C_UserCustomization } from '../core/models/user';
import { C_TicketApuestas, isIncluded, keyOf, TicketEntry } from './ticket';

/** All that the customer agrees to with a click on the bet button, except for the odds. */
const termsOf = (ticket: C_TicketApuestas) => {
  const { BetType, Combinations, Total, FreeBetVoucherId, outcome, placedBets, OveraskInfo } = ticket;
  const offer = OveraskInfo?.MaxStake;
  return JSON.stringify([BetType, Combinations, Total, FreeBetVoucherId, outcome, placedBets, offer]);
};

/** The settings of one entry that the customer can change, as a text to compare. */
export const settingsOf = (entry: TicketEntry) =>
  JSON.stringify([keyOf(entry), entry.Amount, isIncluded(entry), !entry.IsBet && Boolean(entry.IsBanked)]);

/**
 * Whether a slip still represents the bet that the customer saw, at the same odds or at changed odds that he accepts
 * without a prompt.
 */
export function isSameBet(
  seen: C_TicketApuestas,
  now: C_TicketApuestas,
  accepted: C_UserCustomization = { AutoAcceptOddUpChanges: true, AutoAcceptOddDownChanges: true },
): boolean {
  const { AutoAcceptOddUpChanges: up, AutoAcceptOddDownChanges: down } = accepted;
  return (
    termsOf(seen) === termsOf(now) &&
    seen.numberOfSelections === now.numberOfSelections &&
    now.entries.every((entry, index) => {
      const shown = seen.entries[index];
      const isAccepted = entry.Odd === shown.Odd || (entry.Odd > shown.Odd ? up : down);
      return isAccepted && settingsOf(entry) === settingsOf(shown);
    })
  );
}
