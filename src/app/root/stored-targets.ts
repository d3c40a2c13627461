import { attempt } from '../core/attempt';
import type { AfterLogin } from '../core/after-login';
import { tabStore } from '../core/storage';
import type { PageParams } from '../platform/page';

/** External pages, such as the hosted sign-up forms, store that the cashier is to open after the login. */
export function takeStoredTarget(afterLogin: AfterLogin): void {
  const params = takeText('afterLoginParams');
  if (takeText('afterLoginUrl') !== 'CashierPage') return;
  const values = attempt(() => JSON.parse(params ?? '') as PageParams | null);
  afterLogin.set('CashierPage', values ?? undefined);
}

/** The query parameter "dmt" names the deposit method with which the cashier opens after the login. */
export function takeDepositMethod(afterLogin: AfterLogin, query?: PageParams): void {
  if (query && 'dmt' in query) afterLogin.set('CashierPage', { name: query['dmt'] });
}

function takeText(key: string): string | null {
  const text = tabStore.read(key);
  tabStore.remove(key);
  return text;
}
