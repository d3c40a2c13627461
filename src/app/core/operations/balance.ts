import { get } from '../http/server-request';
import { flag, number, record, text } from '../read';

export interface AccountBalance {
  /** Undefined if the reply was empty. */
  success?: boolean;
  username?: string;
  balance?: number;
}

export const accountBalance = get(
  'main',
  'account/refreshbalance',
  undefined,
  record<AccountBalance>({ success: flag, username: text, balance: number }),
);
