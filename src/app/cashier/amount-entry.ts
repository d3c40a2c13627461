import { computed, signal } from '@angular/core';
import type { LicenseType } from '../core/licence';
import { steppedAmount, type Direction } from './amount-steps';
import type { Message } from './message';
import type { PaymentMethod } from './payment-method';

export interface EntryRules {
  readonly licence: LicenseType;
  /** What is wrong with an amount, if anything. */
  faultOf(entered: string | number): Message | undefined;
  /** Updates what `faultOf` depends on, where that may change its answer. Nothing when it can answer at once. */
  update?(entered: string | number): Promise<unknown> | undefined;
  /** What takes the place of an amount that is refused. */
  instead(refused: number): number;
  /** After an amount that the keypad's "Ok" was refused for, the next press only takes note of the one in its place. */
  readonly pausesAfterKeypad?: boolean;
}

/** The amount for one method, whoever changes it: quick amounts, plus and minus, the keypad or a typed field. */
export class AmountEntry {
  readonly #amount;
  readonly #typed = signal<string | undefined>(undefined);
  /** The press that ends the typing in a field can be one on the main button: it meant the amount that is gone. */
  #replaced = false;
  readonly #update = signal<Promise<unknown> | undefined>(undefined);

  /** The keypad is open. */
  readonly typing = computed(() => this.#typed() !== undefined);
  /** What the customer sees: the amount that will be sent, or what he has typed with the keypad. */
  readonly shown = computed(() => this.#typed() || String(this.#amount()));

  /** An entered amount waits for an update of what it is judged by. Until then it stays as it is. */
  readonly checking = computed(() => this.#update() !== undefined);

  constructor(
    readonly method: PaymentMethod,
    readonly rules: EntryRules,
  ) {
    this.#amount = signal(method.amount);
  }

  /** Runs `act` as soon as the entered amount can be judged, which may be at once. Several calls keep their order. */
  whenCurrent(entered: string | number, act: () => void): void {
    const update = this.#update() ?? this.rules.update?.(entered);
    if (!update) return act();
    if (this.typing()) this.leave();
    this.#update.set(update);
    void update.then(() => {
      this.#update.set(undefined);
      act();
    });
  }

  choose(amount: number): void {
    if (this.checking()) return;
    this.#amount.set(amount);
    this.#replaced = false;
  }

  step(direction: Direction): void {
    if (this.checking()) return;
    this.#replaced = false;
    this.#amount.update((amount) => steppedAmount(amount, direction, this.method, this.rules.licence));
  }

  /** The keypad is open; at first nothing has been typed with it. */
  type(text = ''): void {
    if (this.checking()) return;
    this.#typed.set(text);
  }

  /** Closes the keypad without a word about its amount. */
  leave(): void {
    const amount = roundedAmount(this.shown());
    if (!isNaN(amount)) this.#amount.set(amount);
    this.#typed.set(undefined);
  }

  /** Takes what was typed, here or in a field, and tells what was wrong with it. */
  enter(entered: string | number = this.shown()): Message | undefined {
    const amount = Number(entered);
    const fault = this.rules.faultOf(entered);
    this.#amount.set(fault ? this.rules.instead(amount) : amount);
    this.#replaced = fault !== undefined && (!this.typing() || this.rules.pausesAfterKeypad === true);
    this.#typed.set(undefined);
    return fault;
  }

  /** A press on the main button: the amount to send, what is wrong with it, or nothing when the press counts for none. */
  confirm(): { readonly amount: number } | { readonly fault: Message } | undefined {
    const replaced = this.#replaced;
    this.#replaced = false;
    if (replaced || this.typing()) return undefined;
    const amount = this.#amount();
    const fault = this.rules.faultOf(amount);
    return fault ? { fault } : { amount };
  }
}

const roundedAmount = (entered: string | number) => Math.round(Number(entered) * 100) / 100;
