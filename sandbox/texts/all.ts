import { account } from './account.ts';
import { bets } from './bets.ts';
import { betting } from './betting.ts';
import { card } from './card.ts';
import { cashier } from './cashier.ts';
import { casino } from './casino.ts';
import { common } from './common.ts';
import { deposits } from './deposits.ts';
import { footer } from './footer.ts';
import type { Texts } from './language.ts';
import { promotions } from './promotions.ts';
import { shops } from './shops.ts';
import { signUpColombia } from './sign-up-colombia.ts';
import { signUp } from './sign-up.ts';
import { withdrawals } from './withdrawals.ts';

/** Every text of the application. */
export const texts = {
  ...account,
  ...bets,
  ...betting,
  ...card,
  ...cashier,
  ...casino,
  ...common,
  ...deposits,
  ...footer,
  ...promotions,
  ...shops,
  ...signUp,
  ...signUpColombia,
  ...withdrawals,
} satisfies Texts;
