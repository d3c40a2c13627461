import { isEmpty, type Rule, type Rules } from '../../ui/forms/form-rules';
import { isSpanishPostalCode } from '../../ui/forms/postal-code';
import { termsRules } from '../card-terms';
import { newPinRules, noNewPin, pinRules } from '../pin-rules';
import { communityAt } from './communities';

export const emptyOrder = {
  /** The community that issues the card, by its code. */
  comunidadTarjeta: '',
  nombre: '',
  calle: '',
  piso: '',
  ciudad: '',
  cp: '',
  /** The community of the address, by its name. */
  provincia: '',
  ...noNewPin,
  legal: false,
};
export type Order = typeof emptyOrder;

const missing: Rule<unknown> = ['required', 'error_form_requiered', isEmpty];

export const orderRules: Rules<Order> = {
  comunidadTarjeta: [['required', 'GetCardUseCCAA', isEmpty]],
  nombre: [missing],
  calle: [missing],
  ciudad: [missing],
  cp: [
    ['required', 'tfailformat', (code) => !isSpanishPostalCode(code)],
    [
      'same',
      'GetCardCPCCAA',
      (code, { provincia }) =>
        isSpanishPostalCode(code) && provincia !== '' && communityAt(code)?.nameCode !== provincia,
    ],
  ],
  provincia: [missing],
  ...newPinRules(pinRules),
  ...termsRules,
};
