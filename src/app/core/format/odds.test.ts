/*
 * Checks each price in all three notations at once, with a comma as the decimal mark.
 */
import { oddText } from './odds';

describe('odds', () => {
  // 1.125 is exact in binary, so both roundings to two decimals go up.
  it.each([
    [1.01, '1,01', '1/100', '-10000'],
    [1.125, '1,13', '13/100', '-800'],
    [1.4, '1,40', '2/5', '-250'],
    [1.85, '1,85', '17/20', '-118'],
    [2, '2', '1/1', '+100'],
    [4.35, '4,35', '67/20', '+335'],
    [1, '1', '0/1', '-'],
  ])('formats %s as decimal %s, fractional %s and American %s', (odd, decimal, fraction, american) => {
    expect([oddText(odd, 'dec', ','), oddText(odd, 'fra', ','), oddText(odd, 'ame', ',')]).toEqual([
      decimal,
      fraction,
      american,
    ]);
  });
});
