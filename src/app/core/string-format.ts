/**
 * Replaces the placeholders of a text: {0} and { 0 } stand for the first value. Only the first character
 * in the braces counts, so {10} means {1}. Placeholders without a value are removed.
 */
export function stringFormat(template: string, values: readonly unknown[]): string {
  return template.replace(/\{\s*([^\s}])[^\s}]*\s*\}/g, (_, index) => String(values[index] ?? ''));
}
