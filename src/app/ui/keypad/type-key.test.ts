/*
 * Feeds keys to `typeKey` one by one, starting from an empty text, with "<" for a deletion.
 */
import { typeKey } from './type-key';

const typed = (keys: string, isWhole: boolean) =>
  [...keys].reduce((text, key) => typeKey(text, key === '<' ? 'del' : key, isWhole), '');

it.each([
  ['12.34', '12.34'],
  ['12.345', '12.34'],
  ['1.2.3', '1.23'],
  ['.5', '0.5'],
  ['..', '0.'],
  ['12345678', '1234567'],
  ['123456.', '123456'],
  ['1234.567', '1234.56'],
  ['1234567<8', '1234568'],
  ['10<<1000000', '1000000'],
  ['0.50', '0.50'],
  ['12<<', '0'],
  ['<', '0'],
])('the keys %s make %s', (keys, text) => {
  expect(typed(keys, false)).toBe(text);
});

// With cents allowed, the eighth digit would be ignored and the deletion would leave 123456.
it('a whole amount keeps all digits', () => {
  expect(typed('12345678<', true)).toBe('1234567');
});
