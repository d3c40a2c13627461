/*
 * Turns a table of rows into headings and form fields, in the order of the table. The `kind` of a
 * row selects the element, and a row without one becomes a text field. Rows carry only field
 * names: `fieldOf` looks each name up in the form, and the field component gets the result. The
 * values therefore live in the parent's form, and this component keeps no copy of them.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '../../core/translate-pipe';
import { DateField } from '../date-field/date-field';
import { FieldHelp } from '../field-help/field-help';
import { PasswordField } from '../password-field/password-field';
import { SelectField } from '../select-field/select-field';
import { TextField } from '../text-field/text-field';
import type { Row } from './row';

/**
 * Shows the fields of a long form from a table. To be placed in an element with the class `.form`:
 *
 *     readonly rows: readonly Row<keyof Address>[] = [{ field: 'street', label: 'pIAddress' }, …];
 *
 *     <form class="card form" [formRoot]="address"><form-rows [form]="address" [rows]="rows" /> … </form>
 */
@Component({
  selector: 'form-rows',
  imports: [DateField, FieldHelp, PasswordField, SelectField, TextField, TranslatePipe],
  template: `
    @for (row of rows(); track row.label) {
      @switch (row.kind) {
        @case ('heading') {
          <h2>
            {{ row.number }} {{ row.label | translate }}
            <field-help [title]="row.label" [help]="row.help" />
          </h2>
        }
        @case ('select') {
          <select-field
            [label]="row.label"
            [autocomplete]="row.autocomplete ?? 'off'"
            [choices]="row.choices"
            [field]="fieldOf(row.field)"
            (change)="row.onChange?.()"
          />
        }
        @case ('date') {
          <date-field
            [birthday]="row.birthday ?? false"
            [label]="row.label"
            [parts]="[fieldOf(row.parts[0]), fieldOf(row.parts[1]), fieldOf(row.parts[2])]"
            [years]="row.years"
          >
            <field-help [title]="row.label" [help]="row.help" />
          </date-field>
        }
        @case ('password') {
          <password-field
            [label]="row.label"
            autocomplete="new-password"
            [pin]="row.pin ?? false"
            [hint]="row.hint && (row.hint | translate)"
            [field]="fieldOf(row.field)"
          >
            <field-help [title]="row.label" [help]="row.help" />
          </password-field>
        }
        @default {
          <text-field
            [label]="row.label"
            [type]="row.type ?? 'text'"
            [autocomplete]="row.autocomplete ?? 'off'"
            [inputmode]="row.inputmode"
            [autocapitalize]="row.autocapitalize"
            [normalize]="row.normalize"
            [openPicker]="row.openPicker"
            [hint]="row.hintFor?.(fieldOf(row.field)().value())"
            [field]="fieldOf(row.field)"
          >
            <field-help [title]="row.label" [help]="row.help" />
          </text-field>
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    h2 {
      display: flex;
      align-items: center;
      gap: var(--gap-1);
    }

    * + h2 {
      margin-top: var(--gap-3);
    }
  `,
})
export class FormRows {
  /**
   * Typed as unknown so that one component serves forms of any shape. The names in the rows are
   * not checked against the form here, so the parent should type its table as `Row<keyof …>`.
   */
  readonly form = input.required<FieldTree<unknown>>();
  /**
   * The template tracks rows by label, headings included, so a new array with the same labels
   * keeps the existing elements.
   */
  readonly rows = input.required<readonly Row[]>();

  /**
   * The cast goes through unknown because a `FieldTree<unknown>` has no named children for the
   * compiler. It also claims that each field holds a string, and a name that the form lacks gives
   * undefined in spite of the return type. A date row calls this three times, once for each of its
   * parts.
   */
  protected fieldOf(name: string): FieldTree<string> {
    return (this.form() as unknown as Readonly<Record<string, FieldTree<string>>>)[name];
  }
}
