import { Component, computed, ElementRef, inject, input, linkedSignal, model, output } from '@angular/core';
import { ParseStakeMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import { typeKey, wholeAmount } from './type-key';

/** Whether a key is meant for a field, or for another dialog than the keypad's own. */
function isElsewhere(target: EventTarget | null, keypad: Element): boolean {
  const dialogs = 'ion-modal, ion-alert';
  return (
    target instanceof Element &&
    (target.matches('input, textarea, select') || target.closest(dialogs) !== keypad.closest(dialogs))
  );
}

/**
 * Takes an amount by taps or by the keys of a keyboard. Whoever shows it also shows the amount; it leaves the
 * screen when `closeKeyBoard` tells that the customer is done.
 */
@Component({
  selector: 'cd-keyboard',
  imports: [ParseStakeMoney, TolvanIcon, TranslatePipe],
  host: {
    role: 'group',
    '[attr.aria-label]': 'name',
    '(document:keydown)': 'takeKey($event)',
    // A key that was tapped must not take the next press of Enter.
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
        (click)="pressMark('.')"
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
      <button type="button" class="ok" (click)="confirm()">Ok</button>
    </div>
  `,
  styleUrl: './key-board.css',
})
export class KeyBoardComponent {
  readonly #element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  readonly #licence = inject(GlobalVars).licence;

  /** What has been typed; nothing at first, so that the first key begins a new amount. */
  readonly text = model('');
  /** All that has been typed: with the cents, also where they don't count. */
  readonly #typed = linkedSignal(() => this.text());
  /** Amounts at one tap. */
  readonly buttons = input<readonly number[]>([]);
  /** Only whole amounts are taken, without the key for cents. */
  readonly disabledDot = input(false);
  /** Colombian amounts have no cents: the key stands between thousands, as customers write them. */
  readonly #isWhole = computed(() => this.disabledDot() || this.#licence.type === LicenseType.Colombia);
  /** The amount, or nothing when none was typed. */
  readonly closeKeyBoard = output<string | undefined>();

  protected readonly name = inject(Texts).of('amountKeys');
  protected readonly digits = [...'123456789'];

  protected press(key: string): void {
    const typed = typeKey(this.#typed(), key);
    this.text.set(this.#isWhole() ? wholeAmount(typed) : typed);
    this.#typed.set(typed);
  }

  protected confirm(): void {
    this.closeKeyBoard.emit(this.text() || undefined);
  }

  protected cancel(): void {
    this.text.set('');
    this.closeKeyBoard.emit(undefined);
  }

  protected takeKey(event: KeyboardEvent): void {
    const { key, target } = event;
    if (event.ctrlKey || event.metaKey || event.altKey || isElsewhere(target, this.#element)) return;
    if (/^\d$/.test(key)) this.press(key);
    else if (key === '.' || key === ',') this.pressMark(key);
    else if (key === 'Backspace') this.press('del');
    else if (key === 'Escape') this.cancel();
    // Whoever has gone to one of the keys presses that one.
    else if (key === 'Enter' && !(target as Element).closest('cd-keyboard')) this.confirm();
    else return;
    event.preventDefault();
  }

  protected pressMark(mark: string): void {
    const mayGroup = this.#isWhole() && mark === this.#licence.groupMark;
    this.press(mayGroup ? ',' : '.');
  }
}
