import { requestOf, type Operation } from '../core/http/server-request';
import type { TransactionResult } from '../core/operations/transactions';

/** A reply to a payment request: what the customer needs to go on, or the server's reason for the refusal. */
export type AcceptedOrRefused<Done> = { readonly accepted: Done } | { readonly refused: TransactionResult };

/**
 * Splits the replies of an operation into accepted and refused ones. `toAccepted` picks what the customer needs to
 * continue, such as an address or a code. A successful reply without it counts as refused.
 */
export const mapAccepted =
  <Reply extends TransactionResult, Done>(
    operation: Operation<Reply>,
    toAccepted: (reply: Reply) => Done | undefined,
  ): Operation<AcceptedOrRefused<Done>> =>
  (state) => {
    const { read, ...request } = requestOf(operation, state);
    return {
      ...request,
      read: (sent) => {
        const reply = read ? read(sent) : (sent as Reply);
        const accepted = reply.success ? toAccepted(reply) : undefined;
        return accepted === undefined ? { refused: reply } : { accepted };
      },
    };
  };

/** Like `mapAccepted`, but returns the whole reply as the accepted value. */
export const checkAccepted = (
  operation: Operation<TransactionResult>,
): Operation<AcceptedOrRefused<TransactionResult>> => mapAccepted(operation, (reply) => reply);
