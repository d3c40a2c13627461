/*
 * Supplies the building blocks from which the sign-up forms compose their field rules. Small
 * factories produce tests that return true for a wrong value, and the exported lists combine them
 * with message keys. dateRules spreads the check of one date over three fields, and birthDateRules
 * applies it with isOfAge.
 */
import { chosenDate } from '../core/format/dates';
import type { TextKey } from '../core/text-key';
import { isEmpty, Rule } from '../ui/forms/form-rules';

/**
 * Pass no pattern with the g flag: test() would then remember its position between calls.
 */
export const doesNotMatch = (pattern: RegExp) => (value: string) => !pattern.test(value);

/** Valid names consist of letters, with spaces and hyphens between them. */
export const isInvalidName = doesNotMatch(/^[A-Za-zÀ-ÖØ-öø-ÿ][A-Za-zÀ-ÖØ-öø-ÿ\s-]*[A-Za-zÀ-ÖØ-öø-ÿ]$/);

/**
 * Checks the characters only, so neither a length nor a position of the plus sign is enforced.
 */
export const isInvalidForeignPhone = doesNotMatch(/^[\d+-]*$/);

// The rules that the sign-up forms of all countries share.

export const required = (message: TextKey): Rule<object> => ['required', message, isEmpty];

/**
 * Both bounds are allowed lengths.
 */
export const lengthBetween = (
  min: number,
  tooShort: TextKey,
  max: number,
  tooLong: TextKey,
): readonly Rule<object>[] => [
  ['minlength', tooShort, ({ length }) => length < min],
  ['maxlength', tooLong, ({ length }) => length > max],
];

export const emailRules: readonly Rule<object>[] = [
  required('v2_emailObl'),
  ['validFormat', 'email_valid', doesNotMatch(/^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,63})+$/)],
];

/**
 * The pattern also matches an empty string, which leaves the length to the other rules.
 */
export const usernameRules: readonly Rule<object>[] = [
  required('v2_userObl'),
  ['pattern', 'error_userNameRule', doesNotMatch(/^[A-Za-z0-9]*$/)],
  ...lengthBetween(4, 'error_form_min4', 15, 'error_form_max15'),
];

export const repetitionRules: readonly Rule<{ password: string }>[] = [
  required('error_form_rep_pass'),
  ['same', 'error_form_rep_pass', (repeated, { password }) => repeated !== password],
];

type Parts<Name extends string> = readonly [day: Name, month: Name, year: Name];

/** Validates the parts of a date together, once all are selected. */
export function dateRules<Name extends string>(parts: Parts<Name>, isValid: (date: Date) => boolean) {
  type DateForm = Readonly<Record<Name, string>>;
  const isInvalid = (_: string, form: DateForm) => {
    const [day, month, year] = parts.map((part) => form[part]);
    const date = chosenDate({ day, month, year });
    // While day or month is missing, their own required rules report it. A date that chosenDate
    // cannot produce is invalid.
    return !!day && !!month && !(date && isValid(date));
  };
  const [day, month, year] = parts;
  return {
    [day]: [required('date_valid')],
    [month]: [required('date_valid')],
    [year]: [required('date_valid'), ['validDate', 'date_valid', isInvalid]],
  } as unknown as Readonly<Record<Name, readonly Rule<DateForm>[]>>;
}

/** Whether a person is 18 or older. Somebody born on 29 February comes of age on 1 March. */
export function isOfAge(birth: Date, today = new Date()): boolean {
  // Date rolls 29 February over to 1 March in a common year.
  return new Date(birth.getFullYear() + 18, birth.getMonth(), birth.getDate()) <= today;
}

export const birthDateRules = dateRules(['day', 'month', 'year'], isOfAge);
