import {
  ApplicationRef,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { plainAmount, stakeText } from '../../core/format/money';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { selectText } from '../../ui/forms/select-text';
import { KeyBoardComponent } from '../../ui/keypad/key-board';
import { hasTooManyDigits } from '../../ui/keypad/type-key';
import type { AmountEntry } from '../amount-entry';
import type { Direction } from '../amount-steps';
import type { Message } from '../message';

/** How often a held plus or minus button repeats its step. */
const repeatIntervalMs = 200;

/** The amount input: plus and minus, quick amounts, and a keypad on phones or a text field on desktops. */
@Component({
  selector: 'cs-calculator',
  imports: [KeyBoardComponent, ParseMoney, TolvanIcon, TranslatePipe],
  host: { '(document:pointerup)': 'stopRepeating()', '(document:pointercancel)': 'stopRepeating()' },
  templateUrl: './cs-calculator.html',
  styleUrl: './cs-calculator.css',
})
export class CsCalculator {
  protected readonly globalVars = inject(GlobalVars);
  readonly #application = inject(ApplicationRef);
  readonly #destroyRef = inject(DestroyRef);
  #repeatTimer: ReturnType<typeof setInterval> | undefined;

  readonly entry = input.required<AmountEntry>();
  readonly counterTitle = input.required<TextKey>();
  /** Emits the error when a typed amount was invalid and has been replaced. */
  readonly refused = output<Message>();
  /** Emits when the customer has confirmed a valid amount with "Ok" on the keypad. */
  readonly accepted = output();

  readonly #amount = computed(() => Number(this.entry().shownText()));

  /** Formatted like the quick amounts, such as "60.000". */
  readonly #formattedAmount = computed(() => stakeText(this.#amount(), this.globalVars.licence));
  /**
   * Without thousands separators. The field shows this text while it has the focus: a separator would be read as a
   * decimal mark when the customer has deleted or added a digit.
   */
  readonly #editableAmount = computed(() =>
    this.#formattedAmount().replaceAll(this.globalVars.licence.decimalMark === ',' ? '.' : ',', ''),
  );
  protected readonly selectText = selectText;
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  constructor() {
    effect(() => {
      const field = this.field();
      if (field) this.showAmount(field.nativeElement);
    });
    this.#destroyRef.onDestroy(() => this.stopRepeating());
  }

  /** On phones the step repeats while the button is held. */
  protected startRepeating(direction: Direction): void {
    this.stopRepeating();
    if (this.globalVars.isDesktop || this.isAtLimit(direction)) return;
    this.entry().step(direction);
    this.#repeatTimer = setInterval(() => this.entry().step(direction), repeatIntervalMs);
  }

  /** On phones `pointerdown` has already changed the amount, except for clicks from a keyboard (`detail` 0). */
  protected click(direction: Direction, { detail }: Event & { detail?: unknown }): void {
    if (this.isAtLimit(direction)) return;
    if (this.globalVars.isDesktop || detail === 0) this.entry().step(direction);
  }

  protected stopRepeating(): void {
    clearInterval(this.#repeatTimer);
  }

  protected toggleKeypad(): void {
    this.#dropRefused();
    if (this.entry().isKeypadOpen()) this.entry().closeKeypad();
    else this.entry().setKeypadText();
    // Renders the keypad at once, since the first digits may follow immediately.
    this.#application.tick();
  }

  /** The keypad closes without an amount that it has refused. */
  #dropRefused(): void {
    if (this.entry().isKeypadOpen() && hasTooManyDigits(this.entry().shownText()))
      this.entry().setKeypadText();
  }

  protected closeKeypad(typed: string | undefined): void {
    this.#dropRefused();
    const entered = this.entry().shownText();
    this.#afterUpdate(entered, () => {
      const fault = this.entry().enter(entered);
      if (fault) this.refused.emit(fault);
      else if (typed) this.accepted.emit();
    });
  }

  protected showAmount(field: HTMLInputElement): void {
    const [formatted, editable] = [this.#formattedAmount(), this.#editableAmount()];
    field.value = field.matches(':focus') ? editable : formatted;
  }

  /** Validates the typed amount, and shows the amount that will be sent. */
  protected applyTyped(field: HTMLInputElement): void {
    const typed = field.value;
    if ([this.#formattedAmount(), this.#editableAmount()].includes(typed)) return this.showAmount(field);
    const entered = plainAmount(typed) || 0;
    this.#afterUpdate(entered, () => {
      // "Enter" and the following blur both call this method.
      if (field.value !== typed) return;
      const fault = this.entry().enter(entered);
      this.showAmount(field);
      if (fault) this.refused.emit(fault);
    });
  }

  /** Drops the input when the customer has opened another method or section during the update. */
  #afterUpdate(entered: string | number, action: () => void): void {
    const entry = this.entry();
    entry.afterUpdate(entered, () => {
      if (!this.#destroyRef.destroyed && entry === this.entry()) action();
    });
  }

  /** The button is only marked as disabled, since a disabled button would lose the focus. */
  protected isAtLimit(direction: Direction): boolean {
    const { minDepositAmount: min, maxDepositAmount: max } = this.entry().method;
    if (direction === 'add') return max !== 0 && this.#amount() >= max;
    return !min || this.#amount() <= min;
  }
}
