import { EMPTY, MonoTypeOperatorFunction, retry, timer } from 'rxjs';
import type { GlobalVars } from '../global-vars';

/**
 * For data that must be up to date, such as the balance after a payment: retries a failed request as long as the same
 * customer is logged in, and at most `maxRetries` times. To be used for `background` requests.
 */
export function retryUntilAnswered<Reply>(
  state: GlobalVars,
  maxRetries = Infinity,
): MonoTypeOperatorFunction<Reply> {
  const { user } = state;
  return retry({ count: maxRetries, delay: () => (user === state.user ? timer(state.tk_rt) : EMPTY) });
}
