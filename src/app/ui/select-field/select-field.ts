import { booleanAttribute, Component, computed, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';
import type { Choice } from '../radio-list/radio-list';

let lastId = 0;

/** A select element with its label and its errors. */
@Component({
  selector: 'select-field',
  imports: [FieldError, FormField, TranslateAnyPipe, TranslatePipe],
  host: { class: 'field' },
  template: `
    <label [for]="id">{{ label() | translate }}</label>
    <div class="field__box">
      <select [id]="id" [attr.autocomplete]="autocomplete()" [formField]="field()">
        <option value="" disabled hidden></option>
        @if (unlistedValue(); as value) {
          <option [value]="value">{{ value | translateAny }}</option>
        }
        @for (choice of choices(); track choice.value) {
          <option [value]="choice.value">{{ choice.name | translateAny }}</option>
        }
      </select>
    </div>
    @if (!hideError()) {
      <field-error [of]="field()" />
    }
  `,
})
export class SelectField {
  readonly field = input.required<FieldTree<string>>();
  readonly label = input.required<TextKey>();
  readonly choices = input.required<readonly Choice<string>[]>();
  readonly autocomplete = input('off');
  /** For one of several fields that share a `<field-error>`, such as the parts of a date. */
  readonly hideError = input(false, { transform: booleanAttribute });

  /** The present value while `choices` lacks it, since the field must show what will be sent. */
  protected readonly unlistedValue = computed(() => {
    const value = this.field()().value();
    return this.choices().some((choice) => choice.value === value) ? '' : value;
  });
  protected readonly id = `select-field-${++lastId}`;
}
