/** The maximum length of an amount, including the decimal point. */
const maxCharacters = 7;

function isAccepted(text: string, key: string): boolean {
  if (key === ',') return /^[\d,]*\d$/.test(text);
  return key !== '.' || !text.includes('.');
}

/**
 * Returns the text after one more key: a digit, "." before the cents, "," between thousands, or "del". A "," is removed
 * as soon as three digits have followed it. Digits are never ignored, since the others would then make another amount.
 */
export function typeKey(text: string, key: string): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  if (!isAccepted(text, key)) return text;
  if (text === '0' && /\d/.test(key)) return key;
  const typed = text === '' && key === '.' ? '0.' : text + key;
  return typed.replace(/^([1-9]\d*),(\d{3})$/, '$1$2');
}

/**
 * The amount for a typed text, without its cents if `isWhole`. Empty if the keypad can't accept the text: it is too long, or
 * more than two digits follow the decimal mark. A "," without three digits after it is a decimal mark.
 */
export function acceptedAmount(typed: string, isWhole: boolean): string {
  if (!/^\d*([.,]\d{0,2})?$/.test(typed)) return '';
  const amount = isWhole ? typed.replace(/[.,].*$/, '') : typed;
  return amount.length > maxCharacters ? '' : amount;
}
