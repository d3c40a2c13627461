import type { TextKey } from '../../core/text-key';
import type { Help } from '../field-help/field-help';
import type { Choice } from '../radio-list/radio-list';

interface Line {
  /** What tells it from all other rows; like all texts here, the key of one. */
  readonly label: TextKey;
  readonly help?: Help & { readonly text: TextKey };
}

export interface HeadingRow extends Line {
  readonly kind: 'heading';
  readonly number?: string;
}

export interface TextRow<Name> extends Line {
  readonly kind?: 'text';
  readonly field: Name;
  readonly type?: 'text' | 'tel' | 'email';
  readonly autocomplete?: string;
  readonly inputmode?: 'numeric' | 'text';
  readonly autocapitalize?: 'none' | 'words' | 'characters';
  readonly tidy?: (text: string) => string;
  /** Tells below the field what stands in it. */
  readonly explain?: (value: string) => string;
  /** The value is not typed but found elsewhere: a press leads there. */
  readonly pick?: () => void;
}

export interface PasswordRow<Name> extends Line {
  readonly kind: 'password';
  readonly field: Name;
  readonly pin?: true;
  readonly hint?: TextKey;
}

export interface SelectRow<Name> extends Line {
  readonly kind: 'select';
  readonly field: Name;
  readonly choices: readonly Choice<string>[];
  readonly autocomplete?: string;
  /** Called when the customer, and nobody else, has chosen. */
  readonly chosen?: () => void;
}

export interface DateRow<Name> extends Line {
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
