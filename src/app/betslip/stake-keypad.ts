import { inject, Service, signal } from '@angular/core';
import { amountOf, plainAmount } from '../core/format/money';
import { GlobalVars } from '../core/global-vars';
import { reactive } from '../core/reactive';
import { TrackingService } from '../core/tracking/tracking.service';
import { StakeEdit } from './stake';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry } from './ticket';
import { changeAmountBet, setAmountSelection } from './ticket-operations';
import { Answer, change, Step, TicketService } from './ticket.service';

/** The text of a stake field is saved after such a pause in typing, in milliseconds. */
const pause = 800;

/** Edits the stakes of the slip: that of one entry, or the total stake. */
@Service()
export class StakeKeypad {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tracking = inject(TrackingService);

  readonly edit = signal<StakeEdit>({});
  /** The edit that was sent to the server last. */
  #saved?: StakeEdit;
  @reactive accessor shown = false;

  get typed(): string {
    return this.edit().text ?? '';
  }

  /** Switches to the stake of an entry, or to the total stake. */
  choose(entry?: TicketEntry): void {
    // The stake typed so far is saved, also without a click on Ok.
    if (this.typed) this.#server.ask(this.save(this.typed));
    this.edit.set(entry ? { entry: keyOf(entry) } : this.#editOfTicket());
    if (entry) this.shown = true;
  }

  toggle(): void {
    this.edit.set(this.#editOfTicket());
    this.shown = !this.shown;
  }

  /** True while the slip shows a stake that has not been saved yet. */
  get isTyping(): boolean {
    return this.shown || this.typed !== '';
  }

  type(text: string): void {
    this.edit.update((edit) => ({ ...edit, text }));
  }

  /** Takes the total stake from a text field, which has no Ok button. An invalid amount becomes the minimum stake. */
  typeInField(stake: string | number): void {
    const { decimalKey, leastStake } = this.#globalVars.licence;
    // In licences without decimals, points and commas only separate thousands.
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
        // The customer may be typing another stake by now.
        if (edit === this.edit()) this.close();
      },
    });
  }

  /** Saves the typed stake; closes the keypad when nothing was typed. */
  finish(): Step | void {
    return this.typed ? this.save(this.typed) : this.close();
  }

  /** Hides the keypad when the customer does something else, and saves the typed stake. */
  leave(): Step | void {
    this.shown = false;
    return this.finish();
  }

  close(): void {
    this.edit.set({});
    this.shown = false;
  }

  /** Closes the keypad when the bet that the stake was typed for no longer exists. */
  follow({ now, before }: Answer): void {
    const { entry } = this.edit();
    const isGone = entry !== undefined && !now.find(entry);
    if (isGone || !now.isOpen || now.BetType !== before.BetType) this.close();
  }

  /** The stake of a lone single belongs to its entry, so that another selection does not change it. */
  #editOfTicket(): StakeEdit {
    const { entries, BetType } = this.#server.ticket();
    return entries.length === 1 && BetType === betTypes.single ? { entry: keyOf(entries[0]) } : {};
  }

  /** Singles may have a minimum stake of their own. */
  #request(ticket: C_TicketApuestas, typed: number, key?: string) {
    const { features, licence } = this.#globalVars;
    const leastOfSingle = ticket.BetType === betTypes.single ? features.BetSlipLegMinValue : undefined;
    const amount = Math.max(typed, amountOf(leastOfSingle) ?? 0);
    if (!key) return changeAmountBet(Math.max(amount, licence.leastStake));
    const entry = ticket.find(key);
    return entry && setAmountSelection(entry, amount);
  }
}
