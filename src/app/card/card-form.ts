import {
  afterNextRender,
  booleanAttribute,
  Component,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { form, FormRoot, type FieldTree } from '@angular/forms/signals';
import type { TextKey } from '../core/text-key';
import { TranslatePipe } from '../core/translate-pipe';
import { showFirstError } from '../ui/field-error/field-error';
import { applyRules, isEmpty, type Rules } from '../ui/forms/form-rules';

/**
 * Creates a form with its initial values and validation rules. `send` runs when a valid form is submitted, `onInvalid`
 * when an invalid one is.
 */
export function cardForm<Fields extends object>(
  empty: Fields,
  rules: Rules<Fields>,
  send: (fields: Fields) => unknown,
  onInvalid: (form: FieldTree<Fields>) => void = showFirstError,
): FieldTree<Fields> {
  const fields = signal(empty);
  const action = async () => void (await send(fields()));
  return form(fields, (path) => applyRules(path, rules), {
    submission: { action, onInvalid },
  });
}

/** A form for the password of the online account, which is required before a card is unlocked or replaced. */
export const passwordForm = (send: (password: string) => unknown) =>
  cardForm({ password: '' }, { password: [['required', 'error_form_requiered', isEmpty]] }, ({ password }) =>
    send(password),
  );

/**
 * A form on the card pages, with its submit button:
 *
 *     <card-form [of]="pinForm" button="GetCardChangePin"><password-field … /></card-form>
 */
@Component({
  selector: 'card-form',
  imports: [FormRoot, TranslatePipe],
  template: `
    <form class="card form" [formRoot]="of()">
      <ng-content />
      <button
        class="button"
        [class.button--main]="!secondary()"
        [attr.aria-busy]="busy() || of()().submitting()"
      >
        {{ button() | translate }}
      </button>
    </form>
  `,
})
export class CardForm {
  readonly of = input.required<FieldTree<unknown>>();
  readonly button = input<TextKey>('tCont');
  /** Shows a less prominent button, since another form on the page has the main one. */
  readonly secondary = input(false);
  /** Marks the button as busy while another payment is in progress. */
  readonly busy = input(false);
  /** Focuses the first field when the form appears. */
  readonly takesFocus = input(false, { transform: booleanAttribute });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => this.takesFocus() && host.querySelector('input')?.focus());
  }
}
