/**
 * Replaces the placeholders of a text: {0} and { 0 } stand for the first value. Of a longer key only the first
 * character counts. Placeholders without a value are removed.
 */
export function stringFormat(template: string, values: readonly unknown[]): string {
  return template.replace(/\{\s*([^\s}])[^\s}]*\s*\}/g, (_, index) => String(values[index] ?? ''));
}
