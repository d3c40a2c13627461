import { inject, Service, signal } from '@angular/core';
import { amountOf, plainAmount } from '../core/format/money';
import { GlobalVars } from '../core/global-vars';
import { reactive } from '../core/reactive';
import { TrackingService } from '../core/tracking/tracking.service';
import { hasTooManyDigits } from '../ui/keypad/type-key';
import { StakeEdit } from './stake';
import { betTypes, C_TicketApuestas, keyOf, TicketEntry } from './ticket';
import { changeAmountBet, setAmountSelection } from './ticket-operations';
import { Answer, editStep, Step, TicketService } from './ticket.service';

/** The text of a stake field is saved when the customer has not typed for this long. */
const typingPauseMs = 800;

/** Edits the stakes of the slip: that of one entry, or the total stake. */
@Service()
export class StakeKeypad {
  readonly #globalVars = inject(GlobalVars);
  readonly #server = inject(TicketService);
  readonly #tracking = inject(TrackingService);

  readonly edit = signal<StakeEdit>({});
  /** The edit that was sent to the server last. */
  #lastSaved?: StakeEdit;
  @reactive accessor shown = false;

  get typed(): string {
    return this.edit().text ?? '';
  }

  /** Switches to the stake of an entry, or to the total stake. */
  choose(entry?: TicketEntry): void {
    // The stake typed so far is saved, also without a click on Ok.
    if (this.typed) this.#saveNow(this.typed);
    this.edit.set(entry ? { entryKey: keyOf(entry) } : this.#newEdit());
    if (entry) this.shown = true;
  }

  toggle(): void {
    this.edit.set(this.#newEdit());
    this.shown = !this.shown;
  }

  /** True while the keypad is open or a typed stake has not been saved yet. */
  get isTyping(): boolean {
    return this.shown || this.typed !== '';
  }

  type(text: string): void {
    this.edit.update((edit) => ({ ...edit, text }));
  }

  /** Takes the total stake from a text field, which has no Ok button. An invalid amount becomes the minimum stake. */
  typeInField(stake: string | number): void {
    const { decimalKey, minStake } = this.#globalVars.licence;
    // In licences without decimals, points and commas only separate thousands.
    const amount = amountOf(decimalKey ? stake : plainAmount(String(stake)));
    const text = String(Math.max(amount ?? 0, minStake));
    const edit: StakeEdit = { text, isTotal: true };
    this.edit.set(edit);
    setTimeout(() => {
      if (this.edit() === edit && this.#lastSaved !== edit) this.#saveNow(text);
    }, typingPauseMs);
  }

  /** Returns undefined while the keypad refuses the typed stake: the customer has to delete digits first. */
  save(stake: string | number): Step | void {
    if (this.shown && hasTooManyDigits(this.typed)) return;
    const typed = amountOf(stake) ?? 0;
    const edit = (this.#lastSaved = this.edit());
    const key = edit.isTotal ? undefined : (edit.entryKey ?? this.#newEdit().entryKey);
    return editStep((ticket) => this.#request(ticket, typed, key), {
      onDone: () => {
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

  #saveNow(stake: string): void {
    const step = this.save(stake);
    if (step) this.#server.enqueue(step);
  }

  /** Saves the typed stake; closes the keypad when nothing was typed. */
  finish(): Step | void {
    return this.typed ? this.save(this.typed) : this.close();
  }

  /** Hides the keypad when the customer does something else, and saves the typed stake unless the keypad refuses it. */
  hide(): Step | void {
    const step = this.finish();
    if (!step) return this.close();
    this.shown = false;
    return step;
  }

  close(): void {
    this.edit.set({});
    this.shown = false;
  }

  /** Closes the keypad when the bet that the stake was typed for no longer exists. */
  onAnswer({ now, before }: Answer): void {
    const { entryKey } = this.edit();
    const isGone = entryKey !== undefined && !now.find(entryKey);
    if (isGone || !now.isOpen || now.BetType !== before.BetType) this.close();
  }

  /** A single bet without others has its stake in its entry, so that adding a selection does not change that stake. */
  #newEdit(): StakeEdit {
    const { entries, BetType } = this.#server.ticket();
    return entries.length === 1 && BetType === betTypes.single ? { entryKey: keyOf(entries[0]) } : {};
  }

  /** Singles may have a minimum stake of their own. */
  #request(ticket: C_TicketApuestas, typed: number, key?: string) {
    const { features, licence } = this.#globalVars;
    const minOfSingle = ticket.BetType === betTypes.single ? features.BetSlipLegMinValue : undefined;
    const amount = Math.max(typed, amountOf(minOfSingle) ?? 0);
    if (!key) return changeAmountBet(Math.max(amount, licence.minStake));
    const entry = ticket.find(key);
    return entry && setAmountSelection(entry, amount);
  }
}
