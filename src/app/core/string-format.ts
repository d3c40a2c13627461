/**
 * Fills the placeholders of a text: {0} and { 0 } take the first value. Only the first character of a longer
 * key counts. A placeholder without a value disappears.
 */
export function stringFormat(template: string, values: readonly unknown[]): string {
  return template.replace(/\{\s*([^\s}])[^\s}]*\s*\}/g, (_, index) => String(values[index] ?? ''));
}
