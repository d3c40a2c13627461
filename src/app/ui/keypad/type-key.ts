const mostCharacters = 7;

function isTaken(text: string, key: string): boolean {
  if (text.length >= mostCharacters) return false;
  return key === '.' ? !text.includes('.') : !/\.\d\d/.test(text);
}

/**
 * An amount after one more key: a digit, "." or "del". Keys that make no amount leave it as it is; none ever makes it
 * larger than what was typed.
 */
export function typeKey(text: string, key: string): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  if (!isTaken(text, key)) return text;
  return text === '' && key === '.' ? '0.' : text + key;
}
