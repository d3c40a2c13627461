import { isSpanish, LicenseType } from '../core/licence';
import { isEmpty, type Rules } from '../ui/forms/form-rules';
import { callingCode, toNationalNumber, isMobile } from '../ui/forms/phone-numbers';

export const emptyMail = {
  nombre: '',
  email: '',
  movil: '',
  comentarios: '',
  privacidad: false,
  captcha: '',
};
export type HelpMail = typeof emptyMail;

const word = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const ipAddress = String.raw`\[\d{1,3}(\.\d{1,3}){3}\]`;
const emailAddress = new RegExp(
  String.raw`^(${word}(\.${word})*|".+")@(${ipAddress}|([A-Za-z\d-]+\.)+[A-Za-z]{2,})$`,
);

export const mailRules: Rules<HelpMail> = {
  nombre: [['required', 'v2_nameObl', isEmpty]],
  email: [
    ['required', 'v2_emailObl', isEmpty],
    ['validFormat', 'error_form_mail_f', (email) => !emailAddress.test(email)],
  ],
  comentarios: [['required', 'v2_comentObl', isEmpty]],
  captcha: [['required', 'v2_resultObl', isEmpty]],
};

/**
 * Whether to warn about a phone number. The form can be sent all the same. An empty number counts as unusual only in
 * Mexico.
 */
export function isUnusualPhone(phone: string, licence: LicenseType): boolean {
  if (!phone) return licence === LicenseType.Mexico;
  return !isMobile(phone, licence) && !(isSpanish(licence) && /^8\d{8}$/.test(phone));
}

/** Returns a function that converts phone numbers to the form in which they are dialled within the country. */
export const nationalPhone = (licence: LicenseType) => toNationalNumber(callingCode(licence));

export const emptyCall = { phone: '', legal: false, captcha: '' };
export const callRules = (licence: LicenseType): Rules<typeof emptyCall> => ({
  phone: [
    ['required', 'v2_movilObl', isEmpty],
    ['validFormat', 'error_mvlRule', (phone) => !isMobile(phone, licence)],
  ],
  captcha: [['required', 'error_form_requiered', isEmpty]],
});
