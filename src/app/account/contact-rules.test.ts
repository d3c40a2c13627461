/*
 * Checks the contact rules by example, one table per rule, with the phone rules tried under
 * several licences.
 */
import { LicenseType } from '../core/licence';
import { brokenRules } from '../ui/forms/form-rules';
import { callRules, emptyCall, emptyMail, isUnusualPhone, mailRules } from './contact-rules';

// The addresses are never empty, so a refused one breaks exactly one rule, that of the format.
it.each([
  ['nora.valdes+apuestas@correo.example', true],
  ['"nora valdes"@correo.example', true],
  ['nora@[192.168.0.1]', true],
  ['nora..valdes@correo.example', false],
  ['nora@correo.e', false],
  ['nora@correo.example, otra@correo.example', false],
])('accepts the e-mail address %s: %s', (email, isValid) => {
  expect(brokenRules(mailRules.email!, email, emptyMail)).toHaveLength(isValid ? 0 : 1);
});

// 812345678 is no mobile number, but Spanish licences accept nine digits starting with 8 without a
// warning.
it.each([
  ['', LicenseType.Nacional, false],
  ['', LicenseType.Mexico, true],
  ['812345678', LicenseType.Nacional, false],
  ['512345678', LicenseType.Nacional, true],
  ['3001234567', LicenseType.Colombia, false],
  ['61234567', LicenseType.Panama, false],
])('warns about the phone number "%s" under licence %i: %s', (phone, licence, isUnusual) => {
  expect(isUnusualPhone(phone, licence)).toBe(isUnusual);
});

// Here the same 812345678 is refused, since a call needs a mobile number.
it.each([
  ['612345678', LicenseType.Nacional, true],
  ['812345678', LicenseType.Nacional, false],
  ['61234567', LicenseType.Panama, true],
  ['612345678', LicenseType.Panama, false],
])('accepts the phone number %s for a call under licence %i: %s', (phone, licence, isValid) => {
  expect(brokenRules(callRules(licence).phone!, phone, emptyCall)).toHaveLength(isValid ? 0 : 1);
});
