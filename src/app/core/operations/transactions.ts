import { moneyBase } from '../http/server-bases';
import { get, type ServerRequest, type Values } from '../http/server-request';
import { list, number, withDefault, record, text, type Reader } from '../read';
import type { SuccessReply } from './replies';

/** The reply of the transactions API to deposits, withdrawals and their checks. */
export interface TransactionResult extends SuccessReply {
  status?: string;
  amount: number;
  /** The amount after tax; undefined if there is no tax. */
  netAmount?: number;
  taxAmount?: number;
  /** The code for a deposit or withdrawal at a shop. */
  transactionId?: string;
  /** The error code, the values for the placeholders of its text, and the server's text if the code has none. */
  errCode?: number;
  errorParameters?: string[];
  errMessage?: string;
  isFirstDeposit?: boolean;
  paymentMethod?: string;
}

/** Stricter than `flag`: where money is moved, only "true" counts as success. */
const isTrue: Reader<boolean> = (value) => String(value).toLowerCase() === 'true';

/** The readers of the fields that all these replies have. An empty reply counts as a failure. */
export const transactionFields = {
  success: isTrue,
  status: text,
  amount: withDefault(number, 0),
  netAmount: number,
  taxAmount: number,
  transactionId: text,
  errCode: number,
  errorParameters: list(withDefault(text, '')),
  errMessage: text,
  isFirstDeposit: isTrue,
  paymentMethod: text,
} satisfies { readonly [Name in keyof TransactionResult]-?: Reader<TransactionResult[Name]> };

export const transactionResult = record<TransactionResult>(transactionFields);

export const accountOperation =
  <Reply>(
    path: `${'account' | 'Account'}/${string}`,
    query: Values,
    transactionsQuery = query,
    task: 'CRUDoverTransactions' | 'PointofSaleDeposit' = 'CRUDoverTransactions',
    read?: Reader<Reply>,
  ) =>
  (): ServerRequest<Reply> =>
    moneyBase(task) === 'transactions'
      ? get('transactions', path.replace(/^account/i, 'Payments'), transactionsQuery, read)
      : get('main', path, query, read);
