/*
 * Defines the empty order, its type and its validation rules for the form that orders a card. The
 * PIN and terms parts are spread in from shared definitions, so their fields and rules must stay
 * together.
 */
import { isEmpty, type Rule, type Rules } from '../../ui/forms/form-rules';
import { isSpanishPostalCode } from '../../ui/forms/postal-code';
import { termsRules } from '../card-terms';
import { newPinRules, emptyNewPin, pinRules } from '../pin-rules';
import { communityAt } from './communities';

export const emptyOrder = {
  /** The `code` of the community that issues the card. */
  comunidadTarjeta: '',
  nombre: '',
  calle: '',
  piso: '',
  ciudad: '',
  cp: '',
  /** The `nameCode` of the community in the address. */
  provincia: '',
  ...emptyNewPin,
  legal: false,
};
export type Order = typeof emptyOrder;

const required: Rule<unknown> = ['required', 'error_form_requiered', isEmpty];

/**
 * `piso` has no rule and may stay empty. The mismatch rule waits for a valid code and a chosen
 * community, so an empty code gives one error, not two.
 */
export const orderRules: Rules<Order> = {
  comunidadTarjeta: [['required', 'GetCardUseCCAA', isEmpty]],
  nombre: [required],
  calle: [required],
  ciudad: [required],
  cp: [
    ['required', 'tfailformat', (code) => !isSpanishPostalCode(code)],
    [
      'same',
      'GetCardCPCCAA',
      (code, { provincia }) =>
        isSpanishPostalCode(code) && provincia !== '' && communityAt(code)?.nameCode !== provincia,
    ],
  ],
  provincia: [required],
  ...newPinRules(pinRules),
  ...termsRules,
};
