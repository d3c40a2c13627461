/*
 * Pins down how `clockText` pads minutes and seconds, wraps after 24 hours and counts back from
 * midnight for negative times.
 */
import { clockText } from './login-clock';

const second = 1000; // ms
const hour = 3600 * second;

it.each([
  [59 * second, '0:00:59'],
  [hour + 2 * 60 * second + 3 * second, '1:02:03'],
  [25 * hour + 5 * second, '1:00:05'],
  [-2 * second, '23:59:58'],
])('a login of %i ms shows %s', (elapsed, text) => {
  expect(clockText(elapsed)).toBe(text);
});
