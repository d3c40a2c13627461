import { attempt } from '../core/attempt';
import type { AfterLogin } from '../core/after-login';
import { tabStore } from '../core/storage';
import type { PageParams } from '../platform/page';

/** Pages outside the application, such as the hosted sign-up forms, leave behind that the customer wants to deposit. */
export function takeStoredTarget(wish: AfterLogin): void {
  const params = taken('afterLoginParams');
  if (taken('afterLoginUrl') !== 'CashierPage') return;
  const values = attempt(() => JSON.parse(params ?? '') as PageParams | null);
  wish.set('CashierPage', values ?? undefined);
}

/** An address with "dmt" names the deposit method with which the cashier opens after the login. */
export function takeDepositMethod(wish: AfterLogin, query?: PageParams): void {
  if (query && 'dmt' in query) wish.set('CashierPage', { name: query['dmt'] });
}

function taken(key: string): string | null {
  const text = tabStore.read(key);
  tabStore.remove(key);
  return text;
}
