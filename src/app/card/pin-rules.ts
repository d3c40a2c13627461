import { isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';

type PinRules = readonly Rule<unknown>[];

const missing: Rule<unknown> = ['required', 'v2_pinObl', isEmpty];
const wrongLength: Rule<unknown> = ['length', 'v2_pinNum1', (pin) => pin.length !== 4];

/** The PIN that a card has, and a new one where any four digits will do. */
export const pinRules: PinRules = [missing, ['pattern', 'v2_pinNum', (pin) => /\D/.test(pin)], wrongLength];

/** Each digit is next to the one before, up or down: 1234, but also 4543. */
const isStepwise = (pin: string) =>
  /^\d{4}/.test(pin) &&
  [1, 2, 3].every((place) => Math.abs(Number(pin[place]) - Number(pin[place - 1])) === 1);

const unlikeOthers = (isBroken: (pin: string) => boolean): Rule<unknown> => [
  'pattern',
  'v2_pinRegExNotEqNotConsec',
  isBroken,
];

/** The PIN of a card that takes the place of a lost one. */
export const carefulPinRules: PinRules = [
  missing,
  unlikeOthers((pin) => /\D/.test(pin) || isStepwise(pin)),
  wrongLength,
];
/** A PIN that is chosen in place of another. */
export const strictPinRules: PinRules = [
  missing,
  unlikeOthers((pin) => !/^(\d)(?!\1+$)\d{3}$/.test(pin) || isStepwise(pin)),
  wrongLength,
];

export const noNewPin = { newPin: '', reNewPin: '' };

/** A new PIN is typed twice. */
export const newPinRules = (rules: PinRules): Rules<typeof noNewPin> => ({
  newPin: rules,
  reNewPin: [...rules, ['same', 'v2_errorPin', (repeated, { newPin }) => repeated !== newPin]],
});
