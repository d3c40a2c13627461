/** Every word with a capital. Names from the United States keep their own spelling. */
export function titleCase(text: string | null | undefined, country?: string): string {
  if (!text || country === 'US') return text ?? '';
  return text
    .trim()
    .replaceAll(/[^ ]+/g, (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());
}
