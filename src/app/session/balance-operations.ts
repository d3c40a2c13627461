import { get } from '../frame/http/server-request';

export interface AccountBalance {
  success: boolean;
  username: string;
  balance: number;
}

export const accountBalance = get<AccountBalance>('main', 'account/refreshbalance');
