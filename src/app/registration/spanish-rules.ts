/*
 * Defines the initial values of the Spanish sign-up form and the checks for its fields. A rule
 * holds a kind, a text key and a function that returns true when the value breaks the rule; some
 * functions also read the whole form, since residence and nationality change what is valid. The
 * password has no entry in the table, because its check needs the other data in another shape and
 * goes through `brokenRuleOfPassword`.
 */
import { LicenseType } from '../core/licence';
import { brokenPasswordRule } from '../session/profile/password-rules';
import type { Rules } from '../ui/forms/form-rules';
import { isSpanishPostalCode } from '../ui/forms/postal-code';
import {
  lengthBetween,
  birthDateRules,
  emailRules,
  isInvalidForeignPhone,
  isInvalidName,
  doesNotMatch,
  required,
  repetitionRules,
  usernameRules,
} from './common-rules';
import { isIdentityDocument } from './identity-document';

/**
 * `SpanishForm` is derived from this object, so a new field here also extends the type. The `dni`
 * rule compares `nationality` with the exact text `Español`; another spelling would count as a
 * foreign nationality.
 */
export const emptySpanishForm = {
  gender: 'man',
  name: '',
  surname: '',
  surname2: '',
  day: '',
  month: '',
  year: '',
  /** "1" for residents of Spain, "0" for others. */
  fromSpain: '1',
  nationality: 'Español',
  country: '',
  regNotResidDocumentType: '',
  regNotResidDocumentNumber: '',
  dni: '',
  address: '',
  zipCode: '',
  phone: '',
  email: '',
  username: '',
  password: '',
  repassword: '',
  promoCode: '',
  friendsid: '',
  edad: false,
  comunica: false,
};
export type SpanishForm = typeof emptySpanishForm;

/**
 * Any value other than "1", including an empty one, counts as living abroad.
 */
export const isResident = ({ fromSpain }: Pick<SpanishForm, 'fromSpain'>) => fromSpain === '1';

/**
 * The table covers residents and non-residents together. Checked as a whole, a resident's form
 * would break the `required` rules of the foreign document, for which the resident's step has no
 * rows. The results for `zipCode` and `phone` can change with `fromSpain` alone: `612345678` fits
 * a resident, while another residence applies `isInvalidForeignPhone`.
 */
export const spanishRules: Rules<SpanishForm> = {
  ...birthDateRules,
  gender: [required('v2_errorSex')],
  name: [
    required('v2_nameObl'),
    ['pattern', 'error_titNameRule', isInvalidName],
    ...lengthBetween(2, 'error_form_min2', 50, 'error_form_max50'),
  ],
  surname: [
    required('v2_apeObl'),
    ['pattern', 'error_titNameRule', isInvalidName],
    ...lengthBetween(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
  ],
  surname2: [
    ['pattern', 'error_titsurname2Rule', isInvalidName],
    ...lengthBetween(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
  ],
  fromSpain: [required('error_form_requiered')],
  nationality: [required('error_form_requiered')],
  country: [required('error_form_requiered')],
  regNotResidDocumentType: [required('ErrorNotResidDocumentTypeRequired')],
  regNotResidDocumentNumber: [
    required('ErrorNotResidDocumentNumberRequired'),
    ['minlength', 'ErrorNotResidDocumentNumberMinLenght', ({ length }) => length < 6],
  ],
  dni: [
    required('error_form_dni_r'),
    ['validFormat', 'v2_errorNif', (dni, form) => !isIdentityDocument(dni, form.nationality === 'Español')],
  ],
  address: [
    required('error_form_address'),
    ['validFormat', 'error_form_address', (address) => doesNotMatch(/^.{2,50}$/s)(address.trim())],
  ],
  zipCode: [
    required('error_form_cp_r'),
    [
      'validFormat',
      'error_form_cp_m',
      (code, form) => (isResident(form) ? !isSpanishPostalCode(code) : !/^[A-Za-z0-9]{1,15}$/.test(code)),
    ],
  ],
  phone: [
    required('v2_movilObl'),
    [
      'validFormat',
      'error_mvlRule',
      (phone, form) => (isResident(form) ? !/^[67]\d{8}$/.test(phone) : isInvalidForeignPhone(phone)),
    ],
  ],
  email: emailRules,
  username: usernameRules,
  repassword: repetitionRules,
};

/** Checks the password, which must not contain other data of the form. */
export function brokenRuleOfPassword({ password, day, month, year, ...personalData }: SpanishForm) {
  // The date parts are strings, so `+` joins them: "05", "03" and "1990" give "05031990". They are
  // taken out of `personalData` and passed on only in this joined form.
  return brokenPasswordRule(
    password,
    { ...personalData, birthDay: day + month + year },
    LicenseType.Nacional,
  );
}
