import { amountOf } from '../core/format/money';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry } from './ticket';

/** A stake that the customer is typing. */
export interface StakeEdit {
  /** The key of the entry whose stake is edited. Without one, the total stake is edited. */
  readonly entryKey?: string;
  readonly text?: string;
  /** The edit is for the total stake, even when the slip holds only one single. */
  readonly isTotal?: boolean;
}

/** Whether an entry takes the typed stake: the chosen entry does, or each one when all are singles. */
function takesTypedStake(
  ticket: C_TicketApuestas,
  entry: TicketEntry,
  { entryKey: chosenKey }: StakeEdit,
): boolean {
  return chosenKey ? keyOf(entry) === chosenKey : ticket.BetType === betTypes.single;
}

/** Returns the slip with the stake that is being typed. */
export function withTypedStake(ticket: C_TicketApuestas, edit: StakeEdit): C_TicketApuestas {
  const { entryKey: chosenKey, text } = edit;
  const edited = <E extends TicketEntry>(entries: readonly E[]): E[] =>
    entries.map((entry) => ({
      ...entry,
      Selected: keyOf(entry) === chosenKey,
      AmountLocal: text !== undefined && takesTypedStake(ticket, entry, edit) ? text : entry.Amount,
    }));
  const shown = ticket.with({
    LineItems: edited(ticket.LineItems),
    GreyhoundHorsebets: edited(ticket.GreyhoundHorsebets),
  });
  return shown.with({ TotalLocal: totalOf(shown, edit) });
}

function totalOf(ticket: C_TicketApuestas, { entryKey, text }: StakeEdit): string {
  if (text === undefined) return String(ticket.Total);
  if (!entryKey || !ticket.severalSingles) return text;
  const cents = ticket.includedEntries.map(({ AmountLocal }) =>
    Math.round((amountOf(AmountLocal) ?? 0) * 100),
  );
  return String(cents.reduce((sum, amount) => sum + amount, 0) / 100);
}
