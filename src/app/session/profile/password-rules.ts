/*
 * Decides whether a new password is acceptable for a licence. The rules are plain data in ordered
 * lists, one for Mexico and one for the other licences. The search stops at the first broken rule,
 * so the order of a list decides which message the customer sees.
 */
import { LicenseType } from '../../core/licence';
import type { C_User } from '../../core/models/user';
import type { TextKey } from '../../core/text-key';

/** Personal data that a password must not contain. */
type Owner = Partial<Pick<C_User, 'username' | 'name' | 'surname' | 'surname2' | 'birthDay'>>;

/** A rule for passwords, and the message for a password that breaks it. */
interface Rule {
  readonly code: string;
  readonly message: TextKey;
  /**
   * True means that the password is refused.
   */
  readonly isBroken: (password: string, user: Owner) => boolean;
}

/** False if `part` is unknown or empty. */
const contains = (password: string, part: string | undefined) =>
  Boolean(part) && password.toLowerCase().includes(part!.toLowerCase());

/**
 * Stands first in both lists, so an empty password is reported as missing and not as lacking a
 * letter or digit.
 */
const required: Rule = { code: 'required', message: 'v2_contraObl', isBroken: (password) => !password };
const noNumber: Rule = {
  code: 'noNum',
  message: 'v2_errorContra1',
  isBroken: (password) => !/\d/.test(password),
};

/**
 * Lengths from 8 to 19 pass. Accented letters count neither as small nor as capital letters; only
 * ñ and Ñ are added to the basic alphabet. The rules on personal data come last, after those on
 * form.
 */
const spanishRules: readonly Rule[] = [
  required,
  { code: 'noMin', message: 'v2_errorContra6', isBroken: (password) => !/[a-zñ]/.test(password) },
  { code: 'noMay', message: 'v2_errorContra', isBroken: (password) => !/[A-ZÑ]/.test(password) },
  noNumber,
  { code: 'tooShort', message: 'v2_errorContra3', isBroken: ({ length }) => length < 8 },
  { code: 'tooLong', message: 'error_form_max20', isBroken: ({ length }) => length >= 20 },
  {
    code: 'incName',
    message: 'error_pass_no_name',
    // The name is searched as a whole and without regard to case: 'xxANAxx1' contains 'Ana'.
    isBroken: (password, { name }) => contains(password, name),
  },
  {
    code: 'incSurname',
    message: 'error_pass_no_surname1',
    isBroken: (password, { surname }) => contains(password, surname),
  },
  {
    code: 'incSurname2',
    message: 'error_pass_no_surname2',
    isBroken: (password, { surname2 }) => contains(password, surname2),
  },
  {
    code: 'incBirthday',
    message: 'error_pass_no_date',
    // '05/11/1988' is searched as '05111988', so 'aB05111988' is refused. Other notations of the
    // date are not recognised, and an unknown birthday breaks nothing.
    isBroken: (password, { birthDay }) => contains(password, birthDay?.replaceAll('/', '')),
  },
  {
    code: 'incUser',
    message: 'v2_errorContra4',
    isBroken: (password, { username }) => contains(password, username),
  },
];

/**
 * Lengths from 5 to 10 pass. Personal data is not checked here.
 */
const mexicanRules: readonly Rule[] = [
  required,
  noNumber,
  { code: 'tooShortMX', message: 'error_tar_min5', isBroken: ({ length }) => length < 5 },
  { code: 'tooLongMX', message: 'Debe tener máximo 10 caracteres', isBroken: ({ length }) => length > 10 },
  {
    code: 'needChar',
    message: 'Debe tener al menos una letra',
    isBroken: (password) => !/[a-zñ]/i.test(password),
  },
];

/** The text that describes the licence's password rules, shown below the field. */
export const passwordHint = (licence: LicenseType): TextKey =>
  licence === LicenseType.Mexico ? 'passwordNeedsInMexico' : 'passwordNeeds';

/** The first rule of the licence that the new password breaks, if any. */
export function brokenPasswordRule(password: string, user: Owner, licence: LicenseType): Rule | undefined {
  // A licence without a list of its own falls under the Spanish rules.
  const rules = licence === LicenseType.Mexico ? mexicanRules : spanishRules;
  return rules.find(({ isBroken }) => isBroken(password, user));
}
