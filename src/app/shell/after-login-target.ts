import { decodeText } from '../frame/decode-text';
import type { GlobalVars } from '../frame/global-vars';
import { tabStore } from '../frame/storage';
import type { PageParams } from '../platform/page';

/** The cashier is told twice what to preselect: as its parameters, and for the steps that follow. */
function openCashierAfterLogin(globalVars: GlobalVars, params?: PageParams): void {
  globalVars.setAfterLogin('CashierPage', params);
  globalVars.afterLoginParams = params;
}

/** Pages outside the application, such as the hosted sign-up forms, leave behind where the customer goes on. */
export function takeStoredTarget(globalVars: GlobalVars): void {
  const params = parsed(taken('afterLoginParams'));
  if (params) globalVars.afterLoginParams = globalVars.afterLoginParamsUrl = params;
  if (taken('afterLoginUrl') === 'CashierPage') openCashierAfterLogin(globalVars, params);
}

/** An address with "dmt" names the deposit method with which the cashier opens after the login. */
export function takeDepositMethod(globalVars: GlobalVars, query?: PageParams): void {
  if (query && 'dmt' in query) {
    openCashierAfterLogin(globalVars, { name: decodeText(String(query['dmt'] ?? '')) });
  }
}

function taken(key: string): string | null {
  const text = tabStore.read(key);
  tabStore.forget(key);
  return text;
}

function parsed(text: string | null): PageParams | undefined {
  try {
    return (JSON.parse(text ?? 'null') as PageParams | null) ?? undefined;
  } catch {
    return undefined;
  }
}
