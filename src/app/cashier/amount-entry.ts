import { computed, signal } from '@angular/core';
import type { LicenseType } from '../core/licence';
import { steppedAmount, type Direction } from './amount-steps';
import type { Message } from './message';
import type { PaymentMethod } from './payment-method';

export interface EntryRules {
  readonly licence: LicenseType;
  /** Returns the error message for an invalid amount. */
  validate(entered: string | number): Message | undefined;
  /** Reloads the data that `validate` needs (the balance), if that may change its result; otherwise undefined. */
  update?(entered: string | number): Promise<unknown> | undefined;
  /** The valid amount that replaces a refused one. */
  replacementFor(refused: number): number;
  /**
   * After the keypad's "Ok" with an invalid amount, ignores the next click on the main button, so that the customer
   * sees the replaced amount before confirming it.
   */
  readonly ignoresClickAfterKeypad?: boolean;
}

/** The amount for one payment method. Quick amounts, plus and minus, the keypad and the text field all change it. */
export class AmountEntry {
  readonly #amount;
  readonly #keypadText = signal<string | undefined>(undefined);
  /**
   * True after an invalid amount was replaced. A click on the main button first takes the focus from the field, which
   * replaces the amount. That click was meant for the old amount, so it is ignored.
   */
  #wasReplaced = false;
  readonly #update = signal<Promise<unknown> | undefined>(undefined);

  readonly isKeypadOpen = computed(() => this.#keypadText() !== undefined);
  /** The text on the screen: what has been typed with the open keypad, otherwise the amount. */
  readonly shownText = computed(() => this.#keypadText() || String(this.#amount()));

  /** True while `EntryRules.update` runs. The amount can't be changed until then. */
  readonly isUpdating = computed(() => this.#update() !== undefined);

  constructor(
    readonly method: PaymentMethod,
    readonly rules: EntryRules,
  ) {
    this.#amount = signal(method.amount);
  }

  /** Runs `action` when the data to validate the amount is up to date, maybe at once. Keeps the order of calls. */
  afterUpdate(entered: string | number, action: () => void): void {
    const update = this.#update() ?? this.rules.update?.(entered);
    if (!update) return action();
    if (this.isKeypadOpen()) this.closeKeypad();
    this.#update.set(update);
    void update.then(() => {
      this.#update.set(undefined);
      action();
    });
  }

  choose(amount: number): void {
    if (this.isUpdating()) return;
    this.#amount.set(amount);
    this.#wasReplaced = false;
  }

  step(direction: Direction): void {
    if (this.isUpdating()) return;
    this.#wasReplaced = false;
    this.#amount.update((amount) => steppedAmount(amount, direction, this.method, this.rules.licence));
  }

  /** Sets the text of the keypad. The first call opens the keypad, usually with an empty text. */
  setKeypadText(text = ''): void {
    if (this.isUpdating()) return;
    this.#keypadText.set(text);
  }

  /** Takes over the typed amount without validating it. */
  closeKeypad(): void {
    const amount = roundedAmount(this.shownText());
    if (!isNaN(amount)) this.#amount.set(amount);
    this.#keypadText.set(undefined);
  }

  /** Validates and stores a typed amount. Returns the error message if another amount has replaced it. */
  enter(entered: string | number = this.shownText()): Message | undefined {
    const amount = Number(entered);
    const fault = this.rules.validate(entered);
    this.#amount.set(fault ? this.rules.replacementFor(amount) : amount);
    this.#wasReplaced =
      fault !== undefined && (!this.isKeypadOpen() || this.rules.ignoresClickAfterKeypad === true);
    this.#keypadText.set(undefined);
    return fault;
  }

  /** Handles a click on the main button: the amount to send, or its error. Undefined when the click is ignored. */
  confirm(): { readonly amount: number } | { readonly fault: Message } | undefined {
    const replaced = this.#wasReplaced;
    this.#wasReplaced = false;
    if (replaced || this.isKeypadOpen()) return undefined;
    const amount = this.#amount();
    const fault = this.rules.validate(amount);
    return fault ? { fault } : { amount };
  }
}

const roundedAmount = (entered: string | number) => Math.round(Number(entered) * 100) / 100;
