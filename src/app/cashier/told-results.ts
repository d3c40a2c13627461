import { tabStore } from '../frame/storage';
import type { PaymentResult } from './payment-result';

const key = 'toldPayments';

/**
 * Whether the result that an address tells is news. Steps through the history lead by that address again, and each
 * report of a deposit may bring a bonus.
 */
export function isNews(result: PaymentResult): boolean {
  // A failure has no id, but each comes with a start of the application.
  const id = result.success ? result.idTransaction : `${performance.timeOrigin} ${result.error}`;
  const told = JSON.parse(tabStore.read(key) ?? '[]') as string[];
  if (told.includes(id)) return false;
  tabStore.write(key, JSON.stringify([...told, id]));
  return true;
}
