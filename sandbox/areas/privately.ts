import type { Customer } from '../customers.ts';
import type { Call, Operation } from '../operator.ts';

/** An operation on the customer's own account; without a session it answers that the session has ended. */
export function privately(operation: (customer: Customer, call: Call) => unknown): Operation {
  return (call) =>
    call.session.customer
      ? operation(call.session.customer, call)
      : { success: false, status: 'ko', sessionOut: true };
}
