import { ApplicationRef, Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { plainAmount, stakeText } from '../../core/format/money';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { KeyBoardComponent } from '../../ui/keypad/key-board';
import type { AmountEntry } from '../amount-entry';
import type { Direction } from '../amount-steps';
import type { Message } from '../message';

/** How often a held button counts on, in milliseconds. */
const pace = 200;

/** Lets the customer enter the amount for a method: by steps, at one tap, with a keypad on phones, typed on desktops. */
@Component({
  selector: 'cs-calculator',
  imports: [KeyBoardComponent, ParseMoney, TolvanIcon, TranslatePipe],
  host: { '(document:pointerup)': 'release()', '(document:pointercancel)': 'release()' },
  templateUrl: './cs-calculator.html',
  styleUrl: './cs-calculator.css',
})
export class CsCalculator {
  protected readonly globalVars = inject(GlobalVars);
  readonly #application = inject(ApplicationRef);
  readonly #life = inject(DestroyRef);
  #held: ReturnType<typeof setInterval> | undefined;

  readonly entry = input.required<AmountEntry>();
  readonly counterTitle = input.required<TextKey>();
  /** What was typed can't be the amount; another one has taken its place. */
  readonly refused = output<Message>();
  /** The customer has pressed "Ok" on the keypad: he wants to go on with this amount. */
  readonly accepted = output();

  readonly #amount = computed(() => Number(this.entry().shown()));

  /** As customers write amounts: sixty thousand is "60.000" where quick amounts say so, too. */
  protected readonly written = computed(() => stakeText(this.#amount(), this.globalVars.licence));

  constructor() {
    this.#life.onDestroy(() => this.release());
  }

  /** Phones count on while the button is held. */
  protected hold(direction: Direction): void {
    this.release();
    if (this.globalVars.isDesktop || this.isAtEnd(direction)) return;
    this.entry().step(direction);
    this.#held = setInterval(() => this.entry().step(direction), pace);
  }

  /** A click of a mouse, or of a keyboard, which has pressed nothing before. */
  protected click(direction: Direction, { detail }: Event & { detail?: unknown }): void {
    if (this.isAtEnd(direction)) return;
    if (this.globalVars.isDesktop || detail === 0) this.entry().step(direction);
  }

  protected release(): void {
    clearInterval(this.#held);
  }

  protected toggleKeypad(): void {
    if (this.entry().typing()) this.entry().leave();
    else this.entry().type();
    // The first digits may follow at once.
    this.#application.tick();
  }

  /** The keypad empties its text when it closes without an "Ok"; the amount stays as it was typed. */
  protected type(text: string): void {
    if (text) this.entry().type(text);
  }

  protected closeKeypad(typed: string | undefined): void {
    const entered = this.entry().shown();
    this.#whenCurrent(entered, () => {
      const fault = this.entry().enter(entered);
      if (fault) this.refused.emit(fault);
      else if (typed) this.accepted.emit();
    });
  }

  /** The field shows what will be sent, whatever was typed. */
  protected take(field: HTMLInputElement): void {
    const typed = field.value;
    if (typed === this.written()) return;
    const entered = plainAmount(typed) || 0;
    this.#whenCurrent(entered, () => {
      // "Enter" and leaving the field both take the same amount.
      if (field.value !== typed) return;
      const fault = this.entry().enter(entered);
      field.value = this.written();
      if (fault) this.refused.emit(fault);
    });
  }

  /** Drops what the customer has entered when he has gone on to another method or section meanwhile. */
  #whenCurrent(entered: string | number, act: () => void): void {
    const entry = this.entry();
    entry.whenCurrent(entered, () => {
      if (!this.#life.destroyed && entry === this.entry()) act();
    });
  }

  /** The button stays where the keyboard is, but does nothing. */
  protected isAtEnd(direction: Direction): boolean {
    const { minDepositAmount: least, maxDepositAmount: most } = this.entry().method;
    if (direction === 'add') return most !== 0 && this.#amount() >= most;
    return !least || this.#amount() <= least;
  }
}
