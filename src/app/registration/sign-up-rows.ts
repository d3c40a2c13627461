/*
 * Describes form rows as plain data, which a step lists in its `rows` and `form-rows` draws. The
 * rows also decide what is validated: `SignUpPage` collects their field names and hides every
 * field that is in neither the rows nor the `extraFields` of the present step. Moving a row to
 * another step therefore moves its validation too. Rows that depend on the country or the password
 * rules come from functions, the others are shared constants.
 */
import type { TextKey } from '../core/text-key';
import type { Row } from '../ui/form-rows/row';
import { toNationalNumber } from '../ui/forms/phone-numbers';
import { birthYears, genders } from './sign-up-choices';

// The rows that the sign-up forms of all countries share.

export const personRows: readonly Row<
  'gender' | 'name' | 'surname' | 'surname2' | 'day' | 'month' | 'year'
>[] = [
  { kind: 'heading', label: 'regPersonalData' },
  { kind: 'select', field: 'gender', label: 'rSex', autocomplete: 'sex', choices: genders },
  {
    field: 'name',
    label: 'rNom',
    autocomplete: 'given-name',
    autocapitalize: 'words',
    help: { text: 'help_rNom', topic: 'info nombre' },
  },
  {
    field: 'surname',
    label: 'rPreN1',
    autocomplete: 'family-name',
    autocapitalize: 'words',
    help: { text: 'help_rPreN1', topic: 'info primer apellido' },
  },
  {
    field: 'surname2',
    label: 'rPreN2',
    autocapitalize: 'words',
    help: { text: 'help_rPreN2', topic: 'info segundo apellido' },
  },
  {
    kind: 'date',
    parts: ['day', 'month', 'year'],
    label: 'rBDate',
    years: birthYears,
    birthday: true,
    help: { text: 'help_rBDate', topic: 'info fecha nacimiento' },
  },
];

/**
 * A single row instead of a list, so a step puts it directly between its other rows, without
 * spreading.
 */
export const addressRow: Row<'address'> = {
  field: 'address',
  label: 'pIAddress',
  autocomplete: 'street-address',
  help: { text: 'help_pIAddress', topic: 'info dirección' },
};

/**
 * `country` only selects the function that normalizes the phone number; the email row is the same
 * for all countries. Both field names are also keys of `serverRules` in `SignUpPage`, which looks
 * up there whether a value is taken.
 */
export const contactRows = (country: string): readonly Row<'phone' | 'email'>[] => [
  {
    field: 'phone',
    label: 'pIMvl2',
    type: 'tel',
    autocomplete: 'tel',
    normalize: toNationalNumber(country),
    help: { title: 'pIMvl', text: 'help_pIMvl', topic: 'info móvil' },
  },
  {
    field: 'email',
    label: 'pIMail',
    type: 'email',
    autocomplete: 'email',
    help: { text: 'help_pIMail', topic: 'info email' },
  },
];

/** `hint` describes the requirements for the password. */
export const accountRows = (
  hint: TextKey,
): readonly Row<'username' | 'password' | 'repassword' | 'promoCode'>[] => [
  {
    field: 'username',
    label: 'loginUser',
    autocomplete: 'username',
    autocapitalize: 'none',
    help: { text: 'help_loginUser', topic: 'info usuario' },
  },
  {
    kind: 'password',
    field: 'password',
    label: 'loginPass',
    hint,
    help: { text: 'help_loginPass', topic: 'info contraseña' },
  },
  {
    kind: 'password',
    field: 'repassword',
    label: 'rConfP',
    help: { text: 'help_rConfP', topic: 'info confirmar contraseña' },
  },
  {
    field: 'promoCode',
    label: 'rCodB',
    autocapitalize: 'characters',
    help: { text: 'help_rCodB', topic: 'info código local' },
  },
];
