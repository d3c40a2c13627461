/** The maximum length of an amount, including the decimal point. */
const maxCharacters = 7;
/** The maximum length of a whole amount that the keypad refuses: longer ones would not fit on the screen. */
const maxRefused = 11;

function isAccepted(text: string, key: string, isWhole: boolean): boolean {
  if (key === ',') return /^[\d,]*\d$/.test(text);
  if (key === '.' && text.includes('.')) return false;
  if (isWhole) return text.length < maxRefused;
  return text.length < maxCharacters - (key === '.' ? 1 : 0) && !/\.\d\d/.test(text);
}

/**
 * Returns the text after one more key: a digit, "." before the cents, "," between thousands, or "del". A "," is removed
 * as soon as three digits have followed it. No digit of a whole amount is ignored before the keypad refuses the amount,
 * since the others would make another one.
 */
export function typeKey(text: string, key: string, isWhole: boolean): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  if (!isAccepted(text, key, isWhole)) return text;
  if (text === '0' && /\d/.test(key)) return key;
  const typed = text === '' && key === '.' ? '0.' : text + key;
  return typed.replace(/^([1-9]\d*),(\d{3})$/, '$1$2');
}

/**
 * Whether the keypad refuses a typed whole amount: it is too long, or more than two digits follow the decimal mark. A ","
 * without three digits after it is a decimal mark.
 */
export const hasTooManyDigits = (typed: string) => !/^\d{0,7}([.,]\d{0,2})?$/.test(typed);

/** The typed amount without its cents. An amount that the keypad refuses stays as it was typed. */
export const wholeAmount = (typed: string) =>
  hasTooManyDigits(typed) ? typed : typed.replace(/[.,].*$/, '');
