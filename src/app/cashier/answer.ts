import { requestOf, type Operation } from '../core/http/server-request';
import type { TransactionResult } from '../core/operations/transactions';

/** What the server says to a wish to move money: what follows from it, or the reason why not. */
export type Answer<Done> = { readonly accepted: Done } | { readonly refused: TransactionResult };

/**
 * An operation together with what its acceptance means. When `next` finds nothing in the answer with which the
 * customer could go on, that counts as refused.
 */
export const answering =
  <Reply extends TransactionResult, Done>(
    operation: Operation<Reply>,
    next: (reply: Reply) => Done | undefined,
  ): Operation<Answer<Done>> =>
  (state) => {
    const { read, ...request } = requestOf(operation, state);
    return {
      ...request,
      read: (sent) => {
        const reply = read ? read(sent) : (sent as Reply);
        const accepted = reply.success ? next(reply) : undefined;
        return accepted === undefined ? { refused: reply } : { accepted };
      },
    };
  };

/** Where the answer itself is all that is needed. */
export const accepting = (operation: Operation<TransactionResult>): Operation<Answer<TransactionResult>> =>
  answering(operation, (reply) => reply);
