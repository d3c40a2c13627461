import { SchemaPath, SchemaPathTree, validate } from '@angular/forms/signals';
import type { TextKey } from '../../core/text-key';

/** A way in which a field can be wrong: its kind, the text that tells so, and how to find out. */
export type Rule<Form> = readonly [
  kind: string,
  message: TextKey,
  isBroken: (value: string, form: Form) => boolean,
];
export type Rules<Form> = { readonly [Field in keyof Form]?: readonly Rule<Form>[] };

export const isEmpty = (value: string) => value === '';

/** Everything that is wrong with a field. An empty one can only be missing. */
export function brokenRules<Form>(rules: readonly Rule<Form>[], value: string, form: Form): Rule<Form>[] {
  return rules.filter(([kind, , isBroken]) => (kind === 'required' || value) && isBroken(value, form));
}

/** Puts a table of rules on a form. Each looks at the whole form, and again whenever that changes. */
export function applyRules<Form extends object>(path: SchemaPathTree<Form>, rules: Rules<Form>): void {
  for (const [name, own] of Object.entries(rules) as [string, readonly Rule<Form>[]][]) {
    const field = (path as unknown as Record<string, SchemaPath<string>>)[name];
    validate(field, ({ value, valueOf }) =>
      brokenRules(own, value(), valueOf(path as unknown as SchemaPath<Form>)).map(([kind, message]) => ({
        kind,
        message,
      })),
    );
  }
}
