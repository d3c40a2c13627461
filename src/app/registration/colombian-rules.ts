/*
 * Defines the initial values of the Colombian form, its type, and the rules for its fields. A rule
 * is a tuple of kind, message and a test that returns true when the value is wrong. Tests that
 * differ between citizens and foreigners receive the whole form and ask isCitizen. Rules shared
 * with other countries come from common-rules.
 */
import { isCardNumber } from '../card/card-numbers';
import type { Rule, Rules } from '../ui/forms/form-rules';
import {
  lengthBetween,
  birthDateRules,
  dateRules,
  emailRules,
  isInvalidForeignPhone,
  isInvalidName,
  doesNotMatch,
  required,
  repetitionRules,
  usernameRules,
} from './common-rules';

/**
 * The form type is derived from this object, so a field added here also becomes part of
 * ColombianForm. The preset limits stay below the 800,000,000 that the limit rule demands.
 */
export const emptyColombianForm = {
  gender: 'man',
  name: '',
  surname: '',
  surname2: '',
  day: '',
  month: '',
  year: '',
  /** "0" for a citizen, "1" for a foreigner. */
  fromColombia: '0',
  nationality: 'Colombiano',
  PlaceBirth: '',
  country: '',
  NumberDocument: '',
  ExpeditionPlace: '',
  /** When the document was issued. */
  dayDD: '',
  monthDD: '',
  yearDD: '',
  /** When the document expires. */
  dayED: '',
  monthED: '',
  yearED: '',
  Departament: '',
  Municipality: '',
  zipCode: '',
  address: '',
  phone: '',
  email: '',
  job: '',
  dayLimit: '20000000',
  weekLimit: '140000000',
  monthLimit: '600000000',
  payment: '754310004',
  username: '',
  password: '',
  repassword: '',
  promoCode: '',
  cardnumber: '',
  pin: '',
  edad: false,
};
/**
 * The properties have the type string rather than their literal defaults, so the compiler does not
 * restrict fromColombia to "0" and "1".
 */
export type ColombianForm = typeof emptyColombianForm;

/**
 * Any value other than "0" counts as a foreigner.
 */
export const isCitizen = ({ fromColombia }: Pick<ColombianForm, 'fromColombia'>) => fromColombia === '0';

/**
 * The pattern demands a visible character at both ends, and its s flag permits line breaks between
 * them. It needs two characters itself, so 'x' breaks both minlength and pattern.
 */
const freeText: readonly Rule<object>[] = [
  required('error_form_requiered'),
  ...lengthBetween(2, 'error_form_min2car', 255, 'error_format'),
  ['pattern', 'error_format', doesNotMatch(/^\S.*\S$/s)],
];

/**
 * The comparison is negated so that NaN counts as broken: 'pesos' fails, whereas parseInt reads
 * '5000 pesos' as 5000 and lets it pass. The limit itself is excluded.
 */
const limit: readonly Rule<object>[] = [
  required('error_form_requiered'),
  ['validFormat', 'error_dayLimit', (amount) => !(parseInt(amount, 10) < 800_000_000)],
];

/** The form reports the first broken rule only, so that the customer reads one message at a time. */
const passwordRules: readonly Rule<object>[] = (
  [
    required('v2_contraObl'),
    ['noMay', 'La contraseña debe incluir una letra', doesNotMatch(/[a-zñ]/i)],
    ['noNum', 'v2_errorContra1', doesNotMatch(/\d/)],
    ['tooShort', 'La contraseña debe tener al menos 5 caracteres', ({ length }) => length < 5],
    ['tooLong', 'error_form_max20', ({ length }) => length >= 20],
  ] satisfies Rule<object>[]
).map(([kind, message, isBroken], index, all) => {
  // Each test also runs the original tests before it, so the order above sets the priority. 'abc'
  // lacks a digit and is too short, but only noNum is reported.
  const previous = all.slice(0, index);
  return [
    kind,
    message,
    (value, form) =>
      isBroken(value, form) && !previous.some(([, , isPreviousBroken]) => isPreviousBroken(value, form)),
  ];
});

/**
 * PlaceBirth, country and the expiry date are required whatever fromColombia says; the identity
 * step decides which of them the customer sees. A foreigner's document may be 4 to 11 digits, or
 * one letter with 3 to 11 digits, so 'a123' passes only for foreigners.
 */
export const colombianRules: Rules<ColombianForm> = {
  ...birthDateRules,
  ...dateRules(['dayDD', 'monthDD', 'yearDD'], (issued) => issued <= new Date()),
  ...dateRules(['dayED', 'monthED', 'yearED'], (expires) => expires >= new Date()),
  gender: [required('v2_errorSex')],
  name: [
    required('v2_nameObl'),
    ...lengthBetween(2, 'error_form_min2', 50, 'error_form_max50'),
    ['pattern', 'error_format', isInvalidName],
  ],
  surname: [
    required('v2_apeObl'),
    ...lengthBetween(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
    ['pattern', 'error_format', isInvalidName],
  ],
  surname2: [
    ...lengthBetween(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
    ['pattern', 'error_format', isInvalidName],
  ],
  nationality: [
    required('error_form_requiered'),
    ['noValid', 'regConotColomb', (nationality, form) => isCitizen(form) !== (nationality === 'Colombiano')],
  ],
  PlaceBirth: [required('error_form_requiered')],
  country: [required('error_form_requiered')],
  NumberDocument: [
    required('error_form_requiered'),
    [
      'validFormat',
      'error_format',
      (number, form) => !/^\d{4,11}$/.test(number) && (isCitizen(form) || !/^[a-z]\d{3,11}$/i.test(number)),
    ],
  ],
  ExpeditionPlace: freeText,
  Departament: [required('error_form_requiered')],
  Municipality: [required('error_form_requiered')],
  zipCode: [required('error_form_cp_r')],
  address: freeText,
  phone: [
    required('v2_movilObl'),
    [
      'validFormat',
      'error_mvlRule',
      (phone, form) => (isCitizen(form) ? !/^\d{10}$/.test(phone) : isInvalidForeignPhone(phone)),
    ],
  ],
  email: emailRules,
  job: freeText,
  dayLimit: limit,
  weekLimit: limit,
  monthLimit: limit,
  username: usernameRules,
  password: passwordRules,
  repassword: repetitionRules,
  cardnumber: [
    required('error_form_requiered'),
    ['valid', 'GetCardChecknumKO', (number) => !isCardNumber(number)],
  ],
  pin: [
    required('v2_pinObl'),
    ['pattern', 'v2_pinNum', doesNotMatch(/^\d*$/)],
    ...lengthBetween(4, 'v2_pinNum1', 4, 'v2_pinNum1'),
  ],
};
