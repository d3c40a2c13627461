/*
 * Describes the request for the account balance, whose reply counts as unsuccessful when it has no
 * `success` flag.
 */
import { get } from '../frame/http/server-request';
import { flag, number, or, record, text } from '../frame/read';

export interface AccountBalance {
  success: boolean;
  username?: string;
  balance?: number;
}

export const accountBalance = get(
  'main',
  'account/refreshbalance',
  undefined,
  record<AccountBalance>({ success: or(flag, false), username: text, balance: number }),
);
