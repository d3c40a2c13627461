import { chosenDate } from '../frame/format/dates';
import { LicenseType } from '../frame/licence';
import { brokenPasswordRule } from '../session/profile/password-rules';
import { isEmpty, Rule, Rules } from './form-rules';
import { isIdentityDocument } from './identity-document';

export const emptyPersonal = {
  gender: 'man',
  name: '',
  surname: '',
  surname2: '',
  day: '',
  month: '',
  year: '',
  /** "1" for who lives in Spain, "0" for anybody else. */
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
};
export type Personal = typeof emptyPersonal;

export const emptyAccount = {
  username: '',
  password: '',
  repassword: '',
  promoCode: '',
  friendsid: '',
  edad: false,
  comunica: false,
};
export type Account = typeof emptyAccount;

export const isResident = ({ fromSpain }: Pick<Personal, 'fromSpain'>) => fromSpain === '1';

const isNot = (pattern: RegExp) => (value: string) => !pattern.test(value);
const isShorterThan = (least: number) => (value: string) => value.length < least;
const isLongerThan = (most: number) => (value: string) => value.length > most;

const isNoName = isNot(/^[A-Za-zÀ-ÖØ-öø-ÿ][A-Za-zÀ-ÖØ-öø-ÿ\s-]*[A-Za-zÀ-ÖØ-öø-ÿ]$/);
const isNoEmail = isNot(/^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,63})+$/);

/** A day that the calendar has, and eighteen years ago. */
export function isAdultSince(personal: Personal, today = new Date()): boolean {
  const birth = chosenDate(personal);
  const latest = new Date(today.getFullYear() - 18, today.getMonth(), today.getDate());
  return birth !== undefined && birth <= latest;
}

const chosen = (message: string): Rule<Personal> => ['required', message, isEmpty];

/** Step 1. What the customer is not shown, since it is for residents or for others, does not count. */
export const personalRules: Rules<Personal> = {
  gender: [chosen('v2_errorSex')],
  name: [
    ['required', 'v2_nameObl', isEmpty],
    ['pattern', 'error_titNameRule', isNoName],
    ['minlength', 'error_form_min2', isShorterThan(2)],
    ['maxlength', 'error_form_max50', isLongerThan(50)],
  ],
  surname: [
    ['required', 'v2_apeObl', isEmpty],
    ['pattern', 'error_titNameRule', isNoName],
    ['minlength', 'error_form_ape_min2', isShorterThan(2)],
    ['maxlength', 'error_form_ape_max50', isLongerThan(50)],
  ],
  surname2: [
    ['pattern', 'error_titsurname2Rule', isNoName],
    ['minlength', 'error_form_ape_min2', isShorterThan(2)],
    ['maxlength', 'error_form_ape_max50', isLongerThan(50)],
  ],
  day: [chosen('date_valid')],
  month: [chosen('date_valid')],
  year: [
    chosen('date_valid'),
    ['validDate', 'date_valid', (_, form) => !!form.day && !!form.month && !isAdultSince(form)],
  ],
  fromSpain: [chosen('error_form_requiered')],
  nationality: [chosen('error_form_requiered')],
  country: [chosen('error_form_requiered')],
  regNotResidDocumentType: [chosen('ErrorNotResidDocumentTypeRequired')],
  regNotResidDocumentNumber: [
    ['required', 'ErrorNotResidDocumentNumberRequired', isEmpty],
    ['minlength', 'ErrorNotResidDocumentNumberMinLenght', isShorterThan(6)],
  ],
  dni: [
    ['required', 'error_form_dni_r', isEmpty],
    ['validFormat', 'v2_errorNif', (dni, form) => !isIdentityDocument(dni, form.nationality === 'Español')],
  ],
  address: [
    ['required', 'error_form_address', isEmpty],
    ['validFormat', 'error_form_address', (address) => isNot(/^.{2,50}$/s)(address.trim())],
  ],
  zipCode: [
    ['required', 'error_form_cp_r', isEmpty],
    [
      'validFormat',
      'error_form_cp_m',
      (code, form) =>
        isResident(form) ? !/^\d{5}$/.test(code) || Number(code) >= 52999 : !/^[A-Za-z0-9]{1,15}$/.test(code),
    ],
  ],
  phone: [
    ['required', 'v2_movilObl', isEmpty],
    [
      'validFormat',
      'error_mvlRule',
      (phone, form) => !(isResident(form) ? /^[67]\d{8}$/ : /^[\d+-]*$/).test(phone),
    ],
  ],
  email: [
    ['required', 'v2_emailObl', isEmpty],
    ['validFormat', 'email_valid', isNoEmail],
  ],
};

/** Step 2, but for the password, which must not hold what step 1 has told. */
export const accountRules: Rules<Account> = {
  username: [
    ['required', 'v2_userObl', isEmpty],
    ['pattern', 'error_userNameRule', isNot(/^[A-Za-z0-9]*$/)],
    ['minlength', 'error_form_min4', isShorterThan(4)],
    ['maxlength', 'error_form_max15', isLongerThan(15)],
  ],
  repassword: [
    ['required', 'error_form_rep_pass', isEmpty],
    ['same', 'error_form_rep_pass', (repeated, { password }) => repeated !== password],
  ],
};

export function brokenRuleOfPassword({ password, username }: Account, personal: Personal) {
  const { name, surname, surname2, day, month, year } = personal;
  const owner = { username, name, surname, surname2, birthDay: day + month + year };
  return brokenPasswordRule(password, owner, LicenseType.Nacional);
}
