import { LicenseType } from '../core/licence';
import { brokenRules } from '../ui/forms/form-rules';
import { callRules, emptyCall, emptyMail, isOddPhone, mailRules } from './contact-rules';

it.each([
  ['nora.valdes+apuestas@correo.example', true],
  ['"nora valdes"@correo.example', true],
  ['nora@[192.168.0.1]', true],
  ['nora..valdes@correo.example', false],
  ['nora@correo.e', false],
  ['nora@correo.example, otra@correo.example', false],
])('the address %s is taken: %s', (email, taken) => {
  expect(brokenRules(mailRules.email!, email, emptyMail)).toHaveLength(taken ? 0 : 1);
});

it.each([
  ['', LicenseType.Nacional, false],
  ['', LicenseType.Mexico, true],
  ['812345678', LicenseType.Nacional, false],
  ['512345678', LicenseType.Nacional, true],
  ['3001234567', LicenseType.Colombia, false],
  ['61234567', LicenseType.Panama, false],
])('the phone "%s" looks wrong under licence %i: %s', (phone, licence, odd) => {
  expect(isOddPhone(phone, licence)).toBe(odd);
});

it.each([
  ['612345678', LicenseType.Nacional, true],
  ['812345678', LicenseType.Nacional, false],
  ['61234567', LicenseType.Panama, true],
  ['612345678', LicenseType.Panama, false],
])('a call to %s under licence %i can be asked for: %s', (phone, licence, canBe) => {
  expect(brokenRules(callRules(licence).phone!, phone, emptyCall)).toHaveLength(canBe ? 0 : 1);
});
