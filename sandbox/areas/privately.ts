import { settle } from '../betting/bets.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation } from '../operator.ts';

/** An operation on the customer's own account; without a session it answers that the session has ended. */
export function privately(operation: (customer: Customer, call: Call) => unknown): Operation {
  return (call) => {
    const { session, world } = call;
    if (!session.customer) return { success: false, status: 'ko', sessionOut: true };
    settle(session.customer, world.offer, world.now());
    return operation(session.customer, call);
  };
}
