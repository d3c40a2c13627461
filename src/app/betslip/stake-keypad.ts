import { inject, Service, signal } from '@angular/core';
import { amountOf, plainAmount } from '../core/format/money';
import { GlobalVars } from '../core/global-vars';
import { reactive } from '../core/reactive';
import { TrackingService } from '../core/tracking/tracking.service';
import { StakeEdit } from './stake';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry } from './ticket';
import { changeAmountBet, setAmountSelection } from './ticket-operations';
import { Answer, change, Step, TicketService } from './ticket.service';

/** After such a pause, what stands in a field counts as typed, in milliseconds. */
const pause = 800;

/** Types the stakes of the slip: that of one entry, or that of the ticket. */
@Service()
export class StakeKeypad {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tracking = inject(TrackingService);

  readonly edit = signal<StakeEdit>({});
  /** What was last sent to the server. */
  #saved?: StakeEdit;
  @reactive accessor shown = false;

  get typed(): string {
    return this.edit().text ?? '';
  }

  /** Goes on to the stake of an entry, or to that of the ticket. */
  choose(entry?: TicketEntry): void {
    // The stake that was typed before counts, though nobody has pressed Ok.
    if (this.typed) this.#server.ask(this.save(this.typed));
    this.edit.set(entry ? { entry: keyOf(entry) } : this.#editOfTicket());
    if (entry) this.shown = true;
  }

  toggle(): void {
    this.edit.set(this.#editOfTicket());
    this.shown = !this.shown;
  }

  /** The slip shows a stake that the server does not know yet. */
  get isTyping(): boolean {
    return this.shown || this.typed !== '';
  }

  type(text: string): void {
    this.edit.update((edit) => ({ ...edit, text }));
  }

  /** The stake of the ticket in a field, which has no Ok. What is no amount stands for the least one. */
  typeInField(stake: string | number): void {
    const { decimalKey, leastStake } = this.#globalVars.licence;
    // Where amounts are whole, marks within them only group their thousands.
    const amount = amountOf(decimalKey ? stake : plainAmount(String(stake)));
    const text = String(Math.max(amount ?? 0, leastStake));
    const edit = { text, whole: true };
    this.edit.set(edit);
    setTimeout(() => {
      if (this.edit() === edit && this.#saved !== edit) this.#server.ask(this.save(text));
    }, pause);
  }

  save(stake: string | number): Step {
    const typed = amountOf(stake) ?? 0;
    const edit = (this.#saved = this.edit());
    const key = edit.whole ? undefined : (edit.entry ?? this.#editOfTicket().entry);
    return change((ticket) => this.#request(ticket, typed, key), {
      after: () => {
        if (!key)
          this.#tracking.event('ChangeAmountTicket', {
            second: typed,
            description: 'Cambia importe del ticket',
          });
        // Meanwhile the customer may have begun with another stake.
        if (edit === this.edit()) this.close();
      },
    });
  }

  /** Saves what was typed; without it, there is nothing to do but to close. */
  finish(): Step | void {
    return this.typed ? this.save(this.typed) : this.close();
  }

  /** The customer has turned to something else: the stake that he has typed counts all the same. */
  leave(): Step | void {
    this.shown = false;
    return this.finish();
  }

  close(): void {
    this.edit.set({});
    this.shown = false;
  }

  /** Closes when there is nothing left that the stake was typed for. */
  follow({ now, before }: Answer): void {
    const { entry } = this.edit();
    const isGone = entry !== undefined && !now.find(entry);
    if (isGone || !now.isOpen || now.BetType !== before.BetType) this.close();
  }

  /** A lone bet keeps the stake typed for it when another one comes into the slip. */
  #editOfTicket(): StakeEdit {
    const { entries, BetType } = this.#server.ticket();
    return entries.length === 1 && BetType === betTypes.single ? { entry: keyOf(entries[0]) } : {};
  }

  /** Singles may have a least stake of their own. */
  #request(ticket: C_TicketApuestas, typed: number, key?: string) {
    const { features, licence } = this.#globalVars;
    const leastOfSingle = ticket.BetType === betTypes.single ? features.BetSlipLegMinValue : undefined;
    const amount = Math.max(typed, amountOf(leastOfSingle) ?? 0);
    if (!key) return changeAmountBet(Math.max(amount, licence.leastStake));
    const entry = ticket.find(key);
    return entry && setAmountSelection(entry, amount);
  }
}
