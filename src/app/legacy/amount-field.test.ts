/*
 * Checks the step arithmetic of the plus and minus buttons for several licences, with entered
 * texts that use a point or a comma.
 */
import { LicenseType } from '../core/licence';
import { nextAmount } from './amount-field';

const { Nacional, PaisVasco, Mexico, Colombia } = LicenseType;

// Minus on 10 gives 0, which is not above zero, so 10 stays; an empty text counts as 0.
it.each([
  [Nacional, '25', -1, '15'],
  [Nacional, '10', -1, '10'],
  [Nacional, '', -1, '0'],
  [Nacional, '', 1, '10'],
  [Nacional, '20.1', -1, '10.1'],
  [Nacional, '12,5', 1, '22.5'],
  [PaisVasco, '5', 1, '15'],
  [Mexico, '150', -1, '50'],
  [Colombia, '4000', 1, '5000'],
  [Colombia, '60.000', 1, '61000'],
] as const)('licence %s: a click changes "%s" by %s step to %s', (licence, entered, sign, next) => {
  expect(nextAmount(entered, sign, licence)).toBe(next);
});

it('removes the decimals where only whole amounts are allowed, even when minus has no effect', () => {
  const click = (entered: string, sign: 1 | -1) => nextAmount(entered, sign, Nacional, true);
  expect([click('25.7', 1), click('25.7', -1), click('7.5', -1)]).toEqual(['35', '15', '7']);
});
