import { booleanAttribute, Component, computed, input } from '@angular/core';
import { FieldTree, FormField } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';
import type { Choice } from '../radio-list/radio-list';

let fields = 0;

/** A list to choose from, with its label and what is wrong with the choice. */
@Component({
  selector: 'select-field',
  imports: [FieldError, FormField, TranslateAnyPipe, TranslatePipe],
  host: { class: 'field' },
  template: `
    <label [for]="id">{{ label() | translate }}</label>
    <div class="field__box">
      <select [id]="id" [attr.autocomplete]="autocomplete()" [formField]="field()">
        <option value="" disabled hidden></option>
        @if (unlisted(); as value) {
          <option [value]="value">{{ value | translateAny }}</option>
        }
        @for (choice of choices(); track choice.value) {
          <option [value]="choice.value">{{ choice.name | translateAny }}</option>
        }
      </select>
    </div>
    @if (!part()) {
      <field-error [of]="field()" />
    }
  `,
})
export class SelectField {
  readonly field = input.required<FieldTree<string>>();
  readonly label = input.required<TextKey>();
  readonly choices = input.required<readonly Choice<string>[]>();
  readonly autocomplete = input('off');
  /** One `<field-error>` tells what is wrong with this and the other parts of a value. */
  readonly part = input(false, { transform: booleanAttribute });

  /** What is sent must show, also while the list is yet to come, or when it does not hold the value. */
  protected readonly unlisted = computed(() => {
    const value = this.field()().value();
    return this.choices().some((choice) => choice.value === value) ? '' : value;
  });
  protected readonly id = `select-field-${++fields}`;
}
