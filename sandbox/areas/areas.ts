import type { Operations } from '../operator.ts';
import { account } from './account.ts';
import { bets } from './bets.ts';
import { captcha } from './captcha.ts';
import { limits } from './limits.ts';
import { migration } from './migration.ts';
import { orderForm } from './order-form.ts';
import { password } from './password.ts';
import { session } from './session.ts';
import { sportsLists } from './sports.ts';
import { start } from './start.ts';
import { terms } from './terms.ts';
import { wallet } from './wallet.ts';

/** Every area of the operator's servers; a new one is added here. */
export const areas: readonly Operations[] = [
  ...[start, session, captcha, password, terms, migration],
  ...[account, limits, wallet],
  ...[sportsLists, orderForm, bets],
];
