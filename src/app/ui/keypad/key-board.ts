import { Component, computed, ElementRef, inject, input, linkedSignal, model, output } from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import { hasTooManyDigits, typeKey, wholeAmount } from './type-key';

/** Whether a key was pressed in an input field, or in another dialog than the keypad's. */
function isForOtherElement(target: EventTarget | null, keypad: Element): boolean {
  const dialogs = 'ion-modal, ion-alert';
  return (
    target instanceof Element &&
    (target.matches('input, textarea, select') || target.closest(dialogs) !== keypad.closest(dialogs))
  );
}

/**
 * A keypad for amounts, which also accepts the keys of a hardware keyboard. The parent component shows the amount, and
 * hides the keypad on `closeKeyBoard`.
 */
@Component({
  selector: 'cd-keyboard',
  imports: [ParseStakeMoney, TolvanIcon, TranslatePipe],
  host: {
    role: 'group',
    '[attr.aria-label]': 'name',
    '(document:keydown)': 'onKeyDown($event)',
    // Keeps the focus off a clicked key, since Enter would press that key again instead of confirming.
    '(mousedown)': '$event.preventDefault()',
  },
  template: `
    <div class="keys figures">
      @for (digit of digits; track digit) {
        <button type="button" (click)="press(digit)">{{ digit }}</button>
      }
      <button
        type="button"
        [attr.aria-label]="'decimalPoint' | translate"
        [disabled]="disabledDot()"
        (click)="pressSeparator('.')"
      >
        .
      </button>
      <button type="button" (click)="press('0')">0</button>
      <button type="button" [attr.aria-label]="'deleteKey' | translate" (click)="press('del')">
        <tolvan-icon name="delete-key" />
      </button>
    </div>
    <div class="actions">
      @for (amount of buttons(); track amount) {
        <button type="button" class="figures" (click)="text.set(amount.toString())">
          {{ amount | parseStakeMoney }}
        </button>
      } @empty {
        <button type="button" (click)="cancel()">{{ 'close' | translate }}</button>
      }
      <button type="button" class="ok" [attr.aria-disabled]="hasTooManyDigits() || null" (click)="confirm()">
        {{ hasTooManyDigits() ? ('tooManyDigits' | translate) : 'Ok' }}
      </button>
    </div>
    <span class="hidden-text" role="status">{{
      hasTooManyDigits() ? ('tooManyDigits' | translate) : ''
    }}</span>
  `,
  styleUrl: './key-board.css',
})
export class KeyBoardComponent {
  readonly #element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  readonly #licence = inject(GlobalVars).licence;

  /** The typed amount. Undefined at first, so that the first key starts a new amount. */
  readonly text = model<string>();
  /** The complete typed text, including cents that `text` omits. */
  readonly #typed = linkedSignal(() => this.text() ?? '');
  /** Predefined amounts. */
  readonly buttons = input<readonly number[]>([]);
  /** Accepts only whole amounts and disables the decimal point. */
  readonly disabledDot = input(false);
  /** Colombian amounts have no cents. There the point key separates thousands, as customers write them. */
  readonly #isWhole = computed(() => this.disabledDot() || this.#licence.type === LicenseType.Colombia);
  /** The customer has to delete digits before "Ok". */
  protected readonly hasTooManyDigits = computed(() => hasTooManyDigits(this.text() ?? ''));
  /** Emits the amount, or undefined when none was typed. */
  readonly closeKeyBoard = output<string | undefined>();

  protected readonly name = inject(Texts).of('amountKeys');
  protected readonly digits = [...'123456789'];

  protected press(key: string): void {
    const typed = typeKey(this.#typed(), key, this.#isWhole());
    this.text.set(this.#isWhole() ? wholeAmount(typed) : typed);
    this.#typed.set(typed);
  }

  protected confirm(): void {
    if (!this.hasTooManyDigits()) this.closeKeyBoard.emit(this.text() || undefined);
  }

  protected cancel(): void {
    this.closeKeyBoard.emit(undefined);
  }

  protected onKeyDown(event: KeyboardEvent): void {
    const { key, target } = event;
    if (event.ctrlKey || event.metaKey || event.altKey || isForOtherElement(target, this.#element)) return;
    if (/^\d$/.test(key)) this.press(key);
    else if (key === '.' || key === ',') this.pressSeparator(key);
    else if (key === 'Backspace') this.press('del');
    else if (key === 'Escape') this.cancel();
    // On a focused key, Enter presses that key.
    else if (key === 'Enter' && !(target as Element).closest('cd-keyboard')) this.confirm();
    else return;
    event.preventDefault();
  }

  protected pressSeparator(separator: string): void {
    const isThousands = this.#isWhole() && separator === this.#licence.thousandsSeparator;
    this.press(isThousands ? ',' : '.');
  }
}
