import type { Operations } from '../operator.ts';
import { privately } from './privately.ts';

export const wallet: Operations = {
  'GET /tvexonline/account/refreshbalance': privately(({ username, balance }) => ({
    success: true,
    username,
    balance,
  })),
};
