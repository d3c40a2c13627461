/** Undoes percent-encoding. Text from outside that is not validly encoded is taken as it stands. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** What a link tells a page: its texts stand encoded in the address. */
export function decodeTexts(told: object = {}): object {
  const read = (value: unknown) => (typeof value === 'string' ? decodeText(value) : value);
  return Object.fromEntries(Object.entries(told).map(([name, value]) => [name, read(value)]));
}
