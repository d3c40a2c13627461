/*
 * Answers requests for a customer's balance in three shapes, all computed on the spot from the
 * customer who is logged in and, for the casino, from the unit of the licence. Nothing here
 * changes the customer.
 */
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import type { Operations } from '../operator.ts';
import { requiresLogin } from './requires-login.ts';

/** The casino has a separate part of the balance; all the rest can be withdrawn. */
const casinoBalance = requiresLogin(({ balance }, { world }) => {
  const { unit } = world.licence;
  // The casino part is the sum of the two lines below it, 10 + 5 units, so change them together.
  // With a unit of 1 and a balance of 20, the total is 35.
  return {
    WithdrawableBalance: balance,
    CasinoBalance: 15 * unit,
    BonusAndWinningsBalance: 10 * unit,
    RingfencedBalance: 5 * unit,
    TotalBalance: roundToCents(balance + 15 * unit),
  };
});

/**
 * Starting the sum at 0 makes a customer without vouchers get 0.
 */
const freebets = ({ vouchers }: Customer) =>
  roundToCents(vouchers.reduce((sum, { amount }) => sum + amount, 0));

export const wallet: Operations = {
  'GET /tvexonline/account/refreshbalance': requiresLogin(({ username, balance }) => ({
    success: true,
    username,
    balance,
  })),
  'GET /UserServiceApi/player/GetSportBalanceDetails': requiresLogin((customer) => ({
    WithdrawableBalance: customer.balance,
    Freebets: freebets(customer),
    TotalBalance: roundToCents(customer.balance + freebets(customer)),
  })),
  'GET /tvexonlinecasinobonuses/playtech/GetCasinoBalanceDetails': casinoBalance,
  'GET /tvexonlinecasinobonuses/iforium/GetCasinoBalanceDetails': casinoBalance,
};
