import { isEmpty, type Rule, type Rules } from '../ui/forms/form-rules';

type PinRules = readonly Rule<unknown>[];

const required: Rule<unknown> = ['required', 'v2_pinObl', isEmpty];
const wrongLength: Rule<unknown> = ['length', 'v2_pinNum1', (pin) => pin.length !== 4];

/** For the existing PIN of a card, and for new PINs where any four digits are allowed. */
export const pinRules: PinRules = [required, ['pattern', 'v2_pinNum', (pin) => /\D/.test(pin)], wrongLength];

/** Each digit differs by one from the digit before, such as in 1234 or 4543. */
const isSequential = (pin: string) =>
  /^\d{4}/.test(pin) &&
  [1, 2, 3].every((place) => Math.abs(Number(pin[place]) - Number(pin[place - 1])) === 1);

const notGuessable = (isBroken: (pin: string) => boolean): Rule<unknown> => [
  'pattern',
  'v2_pinRegExNotEqNotConsec',
  isBroken,
];

/** For the PIN of a card that replaces a lost one. */
export const replacementCardPinRules: PinRules = [
  required,
  notGuessable((pin) => /\D/.test(pin) || isSequential(pin)),
  wrongLength,
];
/** For a new PIN of the same card: also refuses four equal digits. */
export const changedPinRules: PinRules = [
  required,
  notGuessable((pin) => !/^(\d)(?!\1+$)\d{3}$/.test(pin) || isSequential(pin)),
  wrongLength,
];

export const emptyNewPin = { newPin: '', reNewPin: '' };

/** The rules for a new PIN and its repetition. */
export const newPinRules = (rules: PinRules): Rules<typeof emptyNewPin> => ({
  newPin: rules,
  reNewPin: [...rules, ['same', 'v2_errorPin', (repeated, { newPin }) => repeated !== newPin]],
});
