/*
 * Checks the card rules against tables of input and expected results, without rendering a page.
 * PIN and postal code rules go through brokenRules, whose message keys are compared. The other
 * tests call the number checks, community lookup and amount parser directly.
 */
import { LicenseType } from '../core/licence';
import { brokenRules } from '../ui/forms/form-rules';
import { isCardNumber, isMexicanCardNumber } from './card-numbers';
import { communities, communityAt } from './order/communities';
import { emptyOrder, orderRules } from './order/order-rules';
import { replacementCardPinRules, pinRules, changedPinRules } from './pin-rules';
import { typedAmount } from './transfer/typed-amount';

it('validates card numbers by length and checksum', () => {
  const numbers = [
    '0000000000000000',
    '1234567812345670',
    '1234567812345678',
    '123456781234567',
    '1234 5678 1234 5670',
  ];
  // The first two pass. The third differs from the second in its last digit and fails the
  // checksum, the fourth has 15 digits, and spaces aren't accepted.
  expect(numbers.filter(isCardNumber)).toEqual(numbers.slice(0, 2));
  // Builds 17 digits that differ in the last one, so 4 against 9 tests the checksum. The 20 and 21
  // zeros test the maximum length.
  const long = (last: number) => `1${'0'.repeat(15)}${last}`;
  expect([long(4), long(9), '0'.repeat(20), '0'.repeat(21)].map(isMexicanCardNumber)).toEqual([
    true,
    false,
    true,
    false,
  ]);
});

const [notNumeric, guessable, wrongLength] = ['v2_pinNum', 'v2_pinRegExNotEqNotConsec', 'v2_pinNum1'];

/** The errors of a PIN for an existing card, for a replacement card, and for a changed PIN. */
it.each([
  ['', ['v2_pinObl'], ['v2_pinObl'], ['v2_pinObl']],
  ['1927', [], [], []],
  ['7777', [], [], [guessable]],
  ['1234', [], [guessable], [guessable]],
  ['4543', [], [guessable], [guessable]],
  ['192', [wrongLength], [wrongLength], [guessable, wrongLength]],
  ['19a', [notNumeric, wrongLength], [guessable, wrongLength], [guessable, wrongLength]],
  ['12345', [wrongLength], [guessable, wrongLength], [guessable, wrongLength]],
])('validates the PIN "%s" by the rules of each page', (pin, ...faults) => {
  // The rule sets stand in the order of the table's columns, and the order of the messages counts
  // too.
  const found = [pinRules, replacementCardPinRules, changedPinRules].map((rules) =>
    brokenRules(rules, pin, undefined).map(([, message]) => message),
  );
  expect(found).toEqual(faults);
});

it.each([
  ['28012', 'madrid', undefined],
  ['52006', 'melilla', undefined],
  ['52999', 'melilla', 'tfailformat'],
  ['2801', 'madrid', 'tfailformat'],
  ['', 'madrid', 'tfailformat'],
  ['08001', 'madrid', 'GetCardCPCCAA'],
  ['00123', 'madrid', 'GetCardCPCCAA'],
])('validates the postal code "%s" of %s: %s', (cp, provincia, message) => {
  // The mismatch rule reads the community from the whole form value. '08001' is well formed but
  // belongs to catalunya, so it breaks that rule for madrid.
  const broken = brokenRules(orderRules.cp!, cp, { ...emptyOrder, cp, provincia });
  expect(broken.map((rule) => rule[1])).toEqual(message ? [message] : []);
});

it('has a community for each of the 52 provinces', () => {
  expect(communities).toHaveLength(19);
  const codes = Array.from({ length: 52 }, (_, index) => String(index + 1).padStart(2, '0'));
  expect(codes.filter((code) => !communityAt(`${code}001`))).toEqual([]);
});

it.each([
  ['12,5', 12.5],
  ['12.50', 12.5],
  ['1.000', 1000],
  ['1,234.50', 1234.5],
  ['10.000.000', 10_000_000],
  ['0,125', undefined],
  ['1234.567', undefined],
  ['-5', undefined],
  ['5€', undefined],
  ['1e3', undefined],
  ['', undefined],
])('parses the typed amount "%s" as %s', (text, amount) => {
  expect(typedAmount(text, LicenseType.Nacional)).toBe(amount);
  // Colombia drops decimals, so 12.5 becomes 12. The && keeps undefined for rejected text, where
  // Math.floor would give NaN.
  expect(typedAmount(text, LicenseType.Colombia)).toBe(amount && Math.floor(amount));
});
