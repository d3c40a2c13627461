/** The spend limit after a press on minus or plus: never below nothing, and in larger steps for large amounts. */
export function nextAmount(amount: number, step: number): number {
  const now = Math.trunc(amount) || 0;
  if (now + step < 0) return now;
  return now + (now + step > 100 * Math.abs(step) ? 10 * step : step);
}
