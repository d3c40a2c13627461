/** Undoes percent-encoding. Text from outside that is not validly encoded is taken as it stands. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
