import { SchemaPath, SchemaPathTree, validate } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';

/** A validation rule: the kind of the error, its message, and the check. */
export type Rule<Form> = readonly [
  kind: string,
  message: TextKey,
  isBroken: (value: string, form: Form) => boolean,
];
export type Rules<Form> = { readonly [Field in keyof Form]?: readonly Rule<Form>[] };

export const isEmpty = (value: string) => value === '';

/** The rules that a value breaks. An empty value can only break a `required` rule. */
export function brokenRules<Form>(rules: readonly Rule<Form>[], value: string, form: Form): Rule<Form>[] {
  return rules.filter(([kind, , isBroken]) => (kind === 'required' || value) && isBroken(value, form));
}

/** Adds a table of rules to a form. Every rule runs again when any field of the form changes. */
export function applyRules<Form extends object>(path: SchemaPathTree<Form>, rules: Rules<Form>): void {
  for (const [name, fieldRules] of Object.entries(rules) as [string, readonly Rule<Form>[]][]) {
    const field = (path as unknown as Record<string, SchemaPath<string>>)[name];
    validate(field, ({ value, valueOf }) =>
      brokenRules(fieldRules, value(), valueOf(path as unknown as SchemaPath<Form>)).map(
        ([kind, message]) => ({
          kind,
          message,
        }),
      ),
    );
  }
}
