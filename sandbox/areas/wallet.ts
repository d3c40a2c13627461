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

export const wallet: Operations = {
  'GET /UserServiceApi/player/GetSportBalanceDetails': privately(({ balance }) => ({
    WithdrawableBalance: balance,
    Freebets: 0,
    TotalBalance: balance,
  })),
  'GET /tvexonlinecasinobonuses/playtech/GetCasinoBalanceDetails': casinoBalance,
  'GET /tvexonlinecasinobonuses/iforium/GetCasinoBalanceDetails': casinoBalance,
  'GET /tvexonline/account/refreshbalance': privately(({ username, balance }) => ({
    success: true,
    username,
    balance,
  })),
};
