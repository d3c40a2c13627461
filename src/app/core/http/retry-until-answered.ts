import { EMPTY, MonoTypeOperatorFunction, retry, timer } from 'rxjs';
import type { GlobalVars } from '../global-vars';

/**
 * For what the screen has to show as the server has it, such as money that has just moved: a request that fails is
 * sent again, as long as the same customer is there, and at most so many `times`. Send it `unasked`.
 */
export function retryUntilAnswered<Reply>(
  state: GlobalVars,
  times = Infinity,
): MonoTypeOperatorFunction<Reply> {
  const { user } = state;
  return retry({ count: times, delay: () => (user === state.user ? timer(state.tk_rt) : EMPTY) });
}
