import { attempt } from '../frame/attempt';
import type { LoginWish } from '../frame/login-wish';
import { tabStore } from '../frame/storage';
import type { PageParams } from '../platform/page';

/** Pages outside the application, such as the hosted sign-up forms, leave behind that the customer wants to deposit. */
export function takeStoredWish(wish: LoginWish): void {
  const params = taken('afterLoginParams');
  if (taken('afterLoginUrl') !== 'CashierPage') return;
  const values = attempt(() => JSON.parse(params ?? '') as PageParams | null);
  wish.keep('CashierPage', values ?? undefined);
}

/** An address with "dmt" names the deposit method with which the cashier opens after the login. */
export function takeDepositMethod(wish: LoginWish, query?: PageParams): void {
  if (query && 'dmt' in query) wish.keep('CashierPage', { name: query['dmt'] });
}

function taken(key: string): string | null {
  const text = tabStore.read(key);
  tabStore.forget(key);
  return text;
}
