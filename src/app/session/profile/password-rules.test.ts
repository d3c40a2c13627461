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
  ])('finds in "%s" %s', (password, code) => {
    expect(brokenPasswordRule(password, ana, LicenseType.Colombia)?.code).toBe(code);
  });

  it('knows the user name where nothing else is known', () => {
    const user = Object.assign(new C_User(true), { username: 'anita' });
    expect(brokenPasswordRule('Anita1234', user, LicenseType.Nacional)?.code).toBe('incUser');
  });

  it.each([
    ['ana12', undefined],
    ['ana1', 'tooShortMX'],
    ['ana12345678', 'tooLongMX'],
    ['12345', 'needChar'],
    ['anita', 'noNum'],
  ])('finds in "%s" of a Mexican customer %s', (password, code) => {
    expect(brokenPasswordRule(password, ana, LicenseType.Mexico)?.code).toBe(code);
  });
});
