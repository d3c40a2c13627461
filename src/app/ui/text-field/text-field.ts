import { Component, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';

let lastId = 0;

/** Pasted text can contain decomposed accents, and invisible characters, such as around numbers from the contacts. */
const withoutInvisibleCharacters = (text: string) => text.normalize().replace(/\p{Cf}/gu, '');

/**
 * A text input with its label and its errors. The content of the element is shown at the end of the input's box:
 *
 *     <text-field label="rNom" autocomplete="given-name" [field]="form.name"><field-help … /></text-field>
 */
@Component({
  selector: 'text-field',
  imports: [FieldError, FormField, TranslatePipe],
  host: { class: 'field' },
  template: `
    <label [for]="id">{{ label() | translate }}{{ labelEnd() && ' ' + labelEnd() }}</label>
    <div class="field__box">
      <input
        [id]="id"
        [type]="openPicker() ? 'button' : type()"
        [attr.aria-description]="openPicker() && field()().value()"
        [attr.autocomplete]="autocomplete()"
        [attr.inputmode]="inputmode()"
        [attr.autocapitalize]="autocapitalize()"
        autocorrect="off"
        spellcheck="false"
        [formField]="field()"
        (change)="normalizeValue()"
        (click)="openPicker()?.()"
      />
      <ng-content />
    </div>
    <field-error [of]="field()" [hint]="hint()" [serverError]="serverError()" />
  `,
})
export class TextField {
  readonly field = input.required<FieldTree<string>>();
  readonly label = input.required<TextKey>();
  /** Added to the label, and not translated. */
  readonly labelEnd = input('');
  readonly type = input<'text' | 'tel' | 'email'>('text');
  readonly autocomplete = input('off');
  readonly inputmode = input<'numeric' | 'decimal' | 'text'>();
  readonly autocapitalize = input<'none' | 'words' | 'characters'>();
  readonly hint = input<string>();
  /** An error that the server has returned. The form can still be submitted again. */
  readonly serverError = input<string>();
  /** Removes unwanted characters from pasted or autofilled text. By default the text is trimmed. */
  readonly normalize = input<(text: string) => string>();
  /** For a value that is chosen in a dialog instead of typed: called when the user clicks the field. */
  readonly openPicker = input<() => void>();

  protected readonly id = `text-field-${++lastId}`;

  protected normalizeValue(): void {
    const normalize = this.normalize() ?? ((text: string) => text.trim());
    this.field()().value.update((text) => normalize(withoutInvisibleCharacters(text)));
  }
}
