import type { C_UserCustomization } from '../core/models/user';
import { C_TicketApuestas, isPlaying, keyOf, TicketEntry } from './ticket';

/** All that the customer agrees to with a press on the bet button, except for the odds. */
const terms = (ticket: C_TicketApuestas) => {
  const { BetType, Combinations, Total, FreeBetVoucherId, outcome, placedBets, OveraskInfo } = ticket;
  const offer = OveraskInfo?.MaxStake;
  return JSON.stringify([BetType, Combinations, Total, FreeBetVoucherId, outcome, placedBets, offer]);
};

/** What the customer has set for one entry. */
export const marksOf = (entry: TicketEntry) =>
  JSON.stringify([keyOf(entry), entry.Amount, isPlaying(entry), !entry.IsBet && Boolean(entry.IsBanked)]);

/** Whether a slip is still the one that was seen, at the same odds or others that the customer takes. */
export function isStill(
  seen: C_TicketApuestas,
  now: C_TicketApuestas,
  accepted: C_UserCustomization = { AutoAcceptOddUpChanges: true, AutoAcceptOddDownChanges: true },
): boolean {
  const { AutoAcceptOddUpChanges: up, AutoAcceptOddDownChanges: down } = accepted;
  return (
    terms(seen) === terms(now) &&
    seen.numberOfSelections === now.numberOfSelections &&
    now.entries.every((entry, index) => {
      const shown = seen.entries[index];
      const taken = entry.Odd === shown.Odd || (entry.Odd > shown.Odd ? up : down);
      return taken && marksOf(entry) === marksOf(shown);
    })
  );
}
