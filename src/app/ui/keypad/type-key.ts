const mostCharacters = 7;

function isTaken(text: string, key: string): boolean {
  if (text.length >= mostCharacters) return false;
  if (key !== '.') return !/\.\d\d/.test(text);
  return text !== '' && text.length < mostCharacters - 1 && !text.includes('.');
}

/** An amount after one more key: a digit, "." or "del". Keys that make no amount leave it as it is. */
export function typeKey(text: string, key: string): string {
  if (key === 'del') return text.slice(0, -1) || '0';
  return (isTaken(text, key) ? text + key : text) || '0';
}
