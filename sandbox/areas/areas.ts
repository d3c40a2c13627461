import type { Operations } from '../operator.ts';
import { account } from './account.ts';
import { orderForm } from './order-form.ts';
import { session } from './session.ts';
import { sportsLists } from './sports.ts';
import { start } from './start.ts';
import { wallet } from './wallet.ts';

/** Every area of the operator's servers; a new one is added here. */
export const areas: readonly Operations[] = [start, session, account, wallet, sportsLists, orderForm];
