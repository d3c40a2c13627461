import { cents } from '../money.ts';
import type { Customer } from '../customers.ts';
import type { Operations } from '../operator.ts';
import { privately } from './privately.ts';

/** Deposits can be withdrawn as a whole; the casino has its own part of the balance. */
const casinoBalance = privately(({ balance }) => ({
  WithdrawableBalance: balance,
  CasinoBalance: 15,
  BonusAndWinningsBalance: 10,
  RingfencedBalance: 5,
  TotalBalance: balance + 15,
}));

const freebets = ({ vouchers }: Customer) => cents(vouchers.reduce((sum, { amount }) => sum + amount, 0));

export const wallet: Operations = {
  'GET /tvexonline/account/refreshbalance': privately(({ username, balance }) => ({
    success: true,
    username,
    balance,
  })),
  'GET /UserServiceApi/player/GetSportBalanceDetails': privately((customer) => ({
    WithdrawableBalance: customer.balance,
    Freebets: freebets(customer),
    TotalBalance: cents(customer.balance + freebets(customer)),
  })),
  'GET /tvexonlinecasinobonuses/playtech/GetCasinoBalanceDetails': casinoBalance,
  'GET /tvexonlinecasinobonuses/iforium/GetCasinoBalanceDetails': casinoBalance,
};
