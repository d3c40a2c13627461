/*
 * Runs the rules for accounts, holders, PINs and phones against tables in which each row is one
 * test: the input, then the expected answer. The account and phone tables also name a licence,
 * because those rules differ by country.
 */
import { LicenseType } from '../../core/licence';
import { isAccount, isHalcashPhone, isHolder, isPin } from './account-rules';

/**
 * Without its spaces this has 24 characters, the length listed for ES. Adding "12" makes 26, and
 * XX has no listed length, so both variants fail.
 */
const iban = 'ES21 1465 0100 7220 3087 6293';
const { Nacional, Madrid, Extremadura, Mexico, Colombia, Panama } = LicenseType;

it.each([
  [Nacional, iban, true],
  [Nacional, iban.replaceAll(' ', ''), true],
  [Nacional, iban.toLowerCase(), false],
  [Nacional, `${iban}12`, false],
  [Nacional, iban.replace('ES', 'XX'), false],
  [Madrid, iban, true],
  [Madrid, 'mi cuenta', false],
  [Extremadura, 'mi cuenta', false],
  [Mexico, '123456789012345678', true],
  [Mexico, '12345678901234567', false],
  [Colombia, '12345', false],
  [Colombia, '123-45 6', true],
  [Colombia, '12345a', false],
  [Panama, '', false],
  [Panama, '1', true],
])('licence %s accepts the account "%s": %s', (licence, account, isValid) => {
  expect(isAccount(account, licence)).toBe(isValid);
});

// 'Ana  ' has five characters, but trimming leaves three, under the minimum of five.
it.each([
  [isHolder, 'Ana Núñez', true],
  [isHolder, 'Ana Núñez ', true],
  [isHolder, 'Ana  ', false],
  [isHolder, "D'Angelo", false],
  [isHolder, 'Anas', false],
  [isPin, '0123', true],
  [isPin, '123', false],
])('%o accepts "%s": %s', (rule, entered, isValid) => {
  expect(rule(entered)).toBe(isValid);
});

it.each([
  [Nacional, '', true],
  [Nacional, '600111222', true],
  [Nacional, '+34600111222', false],
  [Nacional, '800111222', false],
  [Mexico, '5512345678', true],
  [Mexico, '600111222', false],
  [Colombia, '3001234567', true],
  [Colombia, '', true],
])('licence %s accepts the phone "%s" for a HalCash code: %s', (licence, phone, isValid) => {
  expect(isHalcashPhone(phone, licence)).toBe(isValid);
});
