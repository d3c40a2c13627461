import { settle } from '../betting/bets.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation } from '../operator.ts';

/** Creates an operation that needs a login. Without one it replies that the session has ended. */
export function requiresLogin(operation: (customer: Customer, call: Call) => unknown): Operation {
  return (call) => {
    const { session, world } = call;
    if (!session.customer) return { success: false, status: 'ko', sessionOut: true };
    settle(session.customer, world.offer, world.now());
    return operation(session.customer, call);
  };
}
