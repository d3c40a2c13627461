/** Decodes percent-encoding. Text with an invalid encoding is returned unchanged. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Decodes the parameters of a link, whose strings are encoded in the address. */
export function decodeTexts(params: object = {}): object {
  const decode = (value: unknown) => (typeof value === 'string' ? decodeText(value) : value);
  return Object.fromEntries(Object.entries(params).map(([name, value]) => [name, decode(value)]));
}
