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

/** The fields of a form, what is asked of each, and what a press on its button does once all is right. */
export function cardForm<Fields extends object>(
  empty: Fields,
  rules: Rules<Fields>,
  send: (fields: Fields) => unknown,
): FieldTree<Fields> {
  const fields = signal(empty);
  const action = async () => void (await send(fields()));
  return form(fields, (path) => applyRules(path, rules), {
    submission: { action, onInvalid: showFirstError },
  });
}

/** The password of the online account: it is asked for before a card changes hands. */
export const passwordForm = (send: (password: string) => unknown) =>
  cardForm({ password: '' }, { password: [['required', 'error_form_requiered', isEmpty]] }, ({ password }) =>
    send(password),
  );

/**
 * A form of the card's pages with its button:
 *
 *     <card-form [of]="pinForm" button="GetCardChangePin"><password-field … /></card-form>
 */
@Component({
  selector: 'card-form',
  imports: [FormRoot, TranslatePipe],
  template: `
    <form class="card form" [formRoot]="of()">
      <ng-content />
      <button class="button" [class.button--main]="!quiet()" [attr.aria-busy]="busy() || of()().submitting()">
        {{ button() | translate }}
      </button>
    </form>
  `,
})
export class CardForm {
  readonly of = input.required<FieldTree<unknown>>();
  readonly button = input<TextKey>('tCont');
  /** Another form has the main button. */
  readonly quiet = input(false);
  /** What it would send has to wait. */
  readonly busy = input(false);
  /** It comes after another form: the customer goes on typing. */
  readonly next = input(false, { transform: booleanAttribute });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => this.next() && host.querySelector('input')?.focus());
  }
}
