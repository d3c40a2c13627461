import type { GlobalVars } from '../global-vars';
import { get, type ServerRequest, type Values } from '../http/server-request';
import type { SuccessReply } from './replies';

/** How the transactions API answers deposits, withdrawals and their checks. */
export interface TransactionResult extends SuccessReply {
  sessionOut?: boolean;
  status?: string;
  amount: number;
  /** What is left of the amount after tax. */
  netAmount: number;
  taxAmount: number;
  /** For a movement at a shop, the code to show there. */
  transactionId?: string;
  /** A failure code, its text's values, and the server's own text for when the code has none. */
  errCode?: number;
  errorParameters?: string[];
  errMessage?: string;
  isFirstDeposit?: boolean;
  paymentMethod?: string;
}

/** Where the configuration says so, the transactions API answers in place of the main API. */
export const accountOperation =
  <Reply>(
    path: `${'account' | 'Account'}/${string}`,
    query: Values,
    transactionsQuery = query,
    by: 'CRUDoverTransactions' | 'PointofSaleDeposit' = 'CRUDoverTransactions',
  ) =>
  (state: GlobalVars): ServerRequest<Reply> =>
    state.UrlTransactionsApiBase && state[by]
      ? get('transactions', path.replace(/^account/i, 'Payments'), transactionsQuery)
      : get('main', path, query);
