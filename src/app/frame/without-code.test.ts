/*
 * Checks that a trailing code is cut off, while a bare code and ordinary brackets stay.
 */
import { withoutCode } from './without-code';

it.each([
  ['No tienes saldo suficiente.(error173)', 'No tienes saldo suficiente.'],
  ['No (error174)', 'No'],
  ['(error9999)', '(error9999)'],
  ['Llama al 900 (de 9 a 24 h)', 'Llama al 900 (de 9 a 24 h)'],
])('tells "%s" as "%s"', (text, told) => expect(withoutCode(text)).toBe(told));
