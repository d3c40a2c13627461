const maxCharacters = 7;

function isAccepted(text: string, key: string): boolean {
  if (text.replaceAll(',', '').length >= maxCharacters) return false;
  if (key === ',') return /^[\d,]*\d$/.test(text);
  return key === '.' ? !text.includes('.') : !/\.\d\d/.test(text);
}

/**
 * Returns the amount after one more key: a digit, "." before the cents, "," between thousands, or "del". Keys that would
 * lead to an invalid amount are ignored. The result is never larger than the amount that was typed.
 */
export function typeKey(text: string, key: string): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  if (!isAccepted(text, key)) return text;
  return text === '' && key === '.' ? '0.' : text + key;
}

/** The typed amount without its cents. A "," that is not followed by three digits is a decimal separator. */
export const wholeAmount = (typed: string) =>
  typed.replace(/(\.|,(?!\d{3}(\D|$))).*$/, '').replaceAll(',', '');
