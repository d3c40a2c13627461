import type { TextKey } from '../../core/text-key';
import type { Help } from '../field-help/field-help';
import type { Choice } from '../radio-list/radio-list';

interface BaseRow {
  /** Must be unique in the form. */
  readonly label: TextKey;
  readonly help?: Help & { readonly text: TextKey };
}

export interface HeadingRow extends BaseRow {
  readonly kind: 'heading';
  readonly number?: string;
}

export interface TextRow<Name> extends BaseRow {
  readonly kind?: 'text';
  readonly field: Name;
  readonly type?: 'text' | 'tel' | 'email';
  readonly autocomplete?: string;
  readonly inputmode?: 'numeric' | 'text';
  readonly autocapitalize?: 'none' | 'words' | 'characters';
  readonly normalize?: (text: string) => string;
  /** Returns the hint below the field for the field's current value. */
  readonly hintFor?: (value: string) => string;
  /** For a value that is chosen in a dialog instead of typed: opens that dialog. */
  readonly openPicker?: () => void;
}

export interface PasswordRow<Name> extends BaseRow {
  readonly kind: 'password';
  readonly field: Name;
  readonly pin?: true;
  readonly hint?: TextKey;
}

export interface SelectRow<Name> extends BaseRow {
  readonly kind: 'select';
  readonly field: Name;
  readonly choices: readonly Choice<string>[];
  readonly autocomplete?: string;
  /** Called when the user changes the value, but not when the application does. */
  readonly onChange?: () => void;
}

export interface DateRow<Name> extends BaseRow {
  readonly kind: 'date';
  readonly parts: readonly [day: Name, month: Name, year: Name];
  readonly years: readonly Choice<string>[];
  readonly birthday?: true;
}

/** One line of a form, for fields of these names. */
export type Row<Name extends string = string> =
  HeadingRow | TextRow<Name> | PasswordRow<Name> | SelectRow<Name> | DateRow<Name>;

export function fieldsOf<Name extends string>(row: Row<Name>): readonly Name[] {
  if (row.kind === 'heading') return [];
  return row.kind === 'date' ? row.parts : [row.field];
}
