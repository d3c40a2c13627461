/**
 * The seeds of randomised tests: `defaults`, unless the environment variable `SEEDS` names others, as in
 * `SEEDS=7 npx playwright test …` or `SEEDS=100-200`.
 */
export function seeds(defaults: readonly number[]): readonly number[] {
  const range = process.env['SEEDS'];
  if (!range) return defaults;
  const [first, last = first] = range.split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}
