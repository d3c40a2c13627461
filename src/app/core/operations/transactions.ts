import { moneyBase } from '../http/server-bases';
import { get, type ServerRequest, type Values } from '../http/server-request';
import { list, number, withDefault, record, text, type Reader } from '../read';
import type { SuccessReply } from './replies';

/** How the transactions API answers deposits, withdrawals and their checks. */
export interface TransactionResult extends SuccessReply {
  status?: string;
  amount: number;
  /** What is left of the amount after tax; missing where there is none. */
  netAmount?: number;
  taxAmount?: number;
  /** For a movement at a shop, the code to show there. */
  transactionId?: string;
  /** A failure code, its text's values, and the server's own text for when the code has none. */
  errCode?: number;
  errorParameters?: string[];
  errMessage?: string;
  isFirstDeposit?: boolean;
  paymentMethod?: string;
}

/** Where money moves, only a plain yes is one. */
const yes: Reader<boolean> = (sent) => String(sent).toLowerCase() === 'true';

/** The readers of what all these answers have in common. An answer that is missing says no. */
export const transactionFields = {
  success: yes,
  status: text,
  amount: withDefault(number, 0),
  netAmount: number,
  taxAmount: number,
  transactionId: text,
  errCode: number,
  errorParameters: list(withDefault(text, '')),
  errMessage: text,
  isFirstDeposit: yes,
  paymentMethod: text,
} satisfies { readonly [Name in keyof TransactionResult]-?: Reader<TransactionResult[Name]> };

export const transactionResult = record<TransactionResult>(transactionFields);

export const accountOperation =
  <Reply>(
    path: `${'account' | 'Account'}/${string}`,
    query: Values,
    transactionsQuery = query,
    by: 'CRUDoverTransactions' | 'PointofSaleDeposit' = 'CRUDoverTransactions',
    read?: Reader<Reply>,
  ) =>
  (): ServerRequest<Reply> =>
    moneyBase(by) === 'transactions'
      ? get('transactions', path.replace(/^account/i, 'Payments'), transactionsQuery, read)
      : get('main', path, query, read);
