/*
 * Checks which rule is reported first for a password, under the Spanish and the Mexican rules.
 * Each row pairs a password with the expected code, or with undefined if it is acceptable.
 */
import { LicenseType } from '../../core/licence';
import { C_User } from '../../core/models/user';
import { brokenPasswordRule } from './password-rules';

describe('brokenPasswordRule', () => {
  const ana = Object.assign(new C_User(true), {
    username: 'anita',
    name: 'Ana',
    surname: 'Ríos',
    surname2: '',
    birthDay: '05/11/1988',
  });

  // The last accepted length is 19. Á does not count as a capital but Ñ does, so 'abcdefgÑ' fails
  // only for its missing digit. 'aB5111988' passes because the birthday is searched with its
  // leading zero.
  it.each([
    ['', 'required'],
    ['ABCDEFG1', 'noMin'],
    ['abcdefg1', 'noMay'],
    ['abcdefgÁ1', 'noMay'],
    ['abcdefgÑ', 'noNum'],
    ['aB1', 'tooShort'],
    ['aB1'.padEnd(20, 'x'), 'tooLong'],
    ['aB1'.padEnd(19, 'x'), undefined],
    ['xxANAxx1', 'incName'],
    ['xxríosX1', 'incSurname'],
    ['aB05111988', 'incBirthday'],
    ['aB5111988', undefined],
    ['Ab1###xyz', undefined],
  ])('"%s" breaks the rule %s', (password, code) => {
    expect(brokenPasswordRule(password, ana, LicenseType.Colombia)?.code).toBe(code);
  });

  it('checks the user name when the other personal data is not loaded', () => {
    const user = Object.assign(new C_User(true), { username: 'anita' });
    expect(brokenPasswordRule('Anita1234', user, LicenseType.Nacional)?.code).toBe('incUser');
  });

  // 'anita' fails for its missing digit, not for the name it contains.
  it.each([
    ['ana12', undefined],
    ['ana1', 'tooShortMX'],
    ['ana12345678', 'tooLongMX'],
    ['12345', 'needChar'],
    ['anita', 'noNum'],
  ])('"%s" breaks the Mexican rule %s', (password, code) => {
    expect(brokenPasswordRule(password, ana, LicenseType.Mexico)?.code).toBe(code);
  });
});
