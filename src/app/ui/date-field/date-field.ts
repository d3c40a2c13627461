/*
 * Binds three form fields to three select elements and collects their errors in one place below,
 * which is why each select has `hideError`. The component holds no date itself: the chosen values
 * live in the fields of `parts`. Days and months are fixed lists, while the parent supplies the
 * years.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../field-error/field-error';
import type { Choice } from '../radio-list/radio-list';
import { SelectField } from '../select-field/select-field';
import { days, months } from './date-choices';

/**
 * Three select elements for the day, month and year of a date, validated together. The content of the element is shown
 * after the label:
 *
 *     <date-field label="rBDate" [parts]="[form.day, form.month, form.year]" [years]="years"><field-help … /></date-field>
 */
@Component({
  selector: 'date-field',
  imports: [FieldError, SelectField, TranslatePipe],
  template: `
    <fieldset>
      <legend>{{ label() | translate }} <ng-content /></legend>
      <div class="date">
        <select-field
          hideError
          label="rDay"
          [autocomplete]="birthday() ? 'bday-day' : 'off'"
          [choices]="days"
          [field]="parts()[0]"
        />
        <select-field
          hideError
          label="rMonth"
          [autocomplete]="birthday() ? 'bday-month' : 'off'"
          [choices]="months"
          [field]="parts()[1]"
        />
        <select-field
          hideError
          label="rYear"
          [autocomplete]="birthday() ? 'bday-year' : 'off'"
          [choices]="years()"
          [field]="parts()[2]"
        />
      </div>
      <field-error [of]="parts()" />
    </fieldset>
  `,
  styles: `
    fieldset {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-1);
      margin: 0;
      padding: 0;
      border: 0;
    }

    legend {
      display: flex;
      align-items: center;
      width: 100%;
      padding: 0 0 var(--gap-1);
      font-weight: 650;
    }

    .date {
      display: grid;
      grid-template-columns: 4fr 6fr 5fr;
      gap: var(--gap-2);
    }
  `,
})
export class DateField {
  /**
   * Shown in the legend, so it names the group of three selects.
   */
  readonly label = input.required<TextKey>();
  /**
   * The template picks the fields by index, so the order must be day, month, year. All three have
   * the same type, so the compiler does not notice if two are swapped.
   */
  readonly parts =
    input.required<readonly [day: FieldTree<string>, month: FieldTree<string>, year: FieldTree<string>]>();
  /**
   * Can be built with `yearsFrom`: a first year of 2000 and a count of -3 give 2000, 1999 and
   * 1998.
   */
  readonly years = input.required<readonly Choice<string>[]>();
  /** Allows the browser to fill in the user's birthday. */
  readonly birthday = input(false, { transform: booleanAttribute });

  /**
   * Templates can read only members of the class, so the imported constants are repeated here.
   */
  protected readonly days = days;
  protected readonly months = months;
}
