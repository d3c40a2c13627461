const mostCharacters = 7;

function isTaken(text: string, key: string): boolean {
  if (text.replaceAll(',', '').length >= mostCharacters) return false;
  if (key === ',') return /^[\d,]*\d$/.test(text);
  return key === '.' ? !text.includes('.') : !/\.\d\d/.test(text);
}

/**
 * An amount after one more key: a digit, "." before the cents, "," between thousands, or "del". Keys that make no amount leave it as it is; none ever makes it
 * larger than what was typed.
 */
export function typeKey(text: string, key: string): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  if (!isTaken(text, key)) return text;
  return text === '' && key === '.' ? '0.' : text + key;
}

/** The whole amount in what was typed. Where no three digits follow it, a "," was meant for the cents. */
export const wholeAmount = (typed: string) =>
  typed.replace(/(\.|,(?!\d{3}(\D|$))).*$/, '').replaceAll(',', '');
