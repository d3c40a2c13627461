/**
 * The seeds of tests that leave much to chance: a few that are always the same, or those that one asks for:
 * `SEEDS=7 npx playwright test …` or `SEEDS=100-200`.
 */
export function seeds(usual: readonly number[]): readonly number[] {
  const wanted = process.env['SEEDS'];
  if (!wanted) return usual;
  const [first, last = first] = wanted.split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}
