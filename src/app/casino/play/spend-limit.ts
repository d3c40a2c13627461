/** The spend limit after a click on minus or plus. It is never negative, and large amounts change in larger steps. */
export function nextAmount(amount: number, step: number): number {
  const current = Math.trunc(amount) || 0;
  if (current + step < 0) return current;
  return current + (current + step > 100 * Math.abs(step) ? 10 * step : step);
}
