import { booleanAttribute, Component, input, signal } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';
import { TolvanIcon } from '../icon/icon';

let lastId = 0;

/** A password field with a button that makes the password visible. */
@Component({
  selector: 'password-field',
  imports: [FieldError, FormField, TolvanIcon, TranslatePipe],
  host: { class: 'field' },
  template: `
    <label [for]="id">{{ label() | translate }}</label>
    <div class="field__box">
      <input
        [id]="id"
        [attr.autocomplete]="pin() ? 'one-time-code' : autocomplete()"
        [attr.inputmode]="pin() ? 'numeric' : null"
        [type]="shown() ? 'text' : 'password'"
        [formField]="field()"
      />
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'showPassword' | translate"
        [attr.aria-pressed]="shown()"
        (click)="shown.set(!shown())"
      >
        <tolvan-icon [name]="shown() ? 'eye-closed' : 'eye'" />
      </button>
      <ng-content />
    </div>
    <field-error [of]="field()" [hint]="hint()" />
  `,
})
export class PasswordField {
  readonly field = input.required<FieldTree<string>>();
  readonly label = input.required<TextKey>();
  readonly autocomplete = input<'current-password' | 'new-password'>('current-password');
  /** For the PIN of a card: browsers neither fill in the account's password nor save the PIN as the password. */
  readonly pin = input(false, { transform: booleanAttribute });
  /** The requirements for a new password. */
  readonly hint = input<string>();

  protected readonly id = `password-${++lastId}`;
  protected readonly shown = signal(false);
}
