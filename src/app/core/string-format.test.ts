/*
 * Checks spaces in braces, the first-character rule, and a missing value, which leaves both
 * surrounding spaces.
 */
import { stringFormat } from './string-format';

it.each([
  ['Faltan {0} de { 1 }', [5, 10], 'Faltan 5 de 10'],
  ['Código {10}', ['a', 'b'], 'Código b'],
  ['Máximo {2} €', [1], 'Máximo  €'],
])('replaces the placeholders of "%s"', (template, values, text) => {
  expect(stringFormat(template, values)).toBe(text);
});
