import { amountOf } from '../core/format/money';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry } from './ticket';

/** What the customer is typing on the keypad. */
export interface StakeEdit {
  /** The entry whose stake it is; otherwise it is that of the ticket. */
  readonly entry?: string;
  readonly text?: string;
  /** It is the stake of the ticket, even where that holds a single bet. */
  readonly whole?: boolean;
}

/** The entries that take the typed stake: the chosen one, or all when each is a bet of its own. */
function isTyped(ticket: C_TicketApuestas, entry: TicketEntry, { entry: chosen }: StakeEdit): boolean {
  return chosen ? keyOf(entry) === chosen : ticket.BetType === betTypes.single;
}

/** The slip with the stake that is being typed. */
export function withEdit(ticket: C_TicketApuestas, edit: StakeEdit): C_TicketApuestas {
  const { entry: chosen, text } = edit;
  const edited = <E extends TicketEntry>(entries: readonly E[]): E[] =>
    entries.map((entry) => ({
      ...entry,
      Selected: keyOf(entry) === chosen,
      AmountLocal: text !== undefined && isTyped(ticket, entry, edit) ? text : entry.Amount,
    }));
  const shown = ticket.with({
    LineItems: edited(ticket.LineItems),
    GreyhoundHorsebets: edited(ticket.GreyhoundHorsebets),
  });
  return shown.with({ TotalLocal: totalOf(shown, edit) });
}

function totalOf(ticket: C_TicketApuestas, { entry, text }: StakeEdit): string {
  if (text === undefined) return String(ticket.Total);
  if (!entry || !ticket.severalSingles) return text;
  const cents = ticket.playing.map(({ AmountLocal }) => Math.round((amountOf(AmountLocal) ?? 0) * 100));
  return String(cents.reduce((sum, amount) => sum + amount, 0) / 100);
}
