import { deviceStore, tabStore } from '../frame/storage';

const stores = { customer: tabStore, trackers: deviceStore };

/**
 * Whether a payment has not been told before: to the customer, or to those who count deposits and give bonuses for
 * them. Steps through the history, new starts and other tabs lead by the same result again.
 */
export function isNews(id: string, listener: keyof typeof stores): boolean {
  const key = `paymentsToldTo-${listener}`;
  const told = JSON.parse(stores[listener].read(key) ?? '[]') as string[];
  if (told.includes(id)) return false;
  stores[listener].write(key, JSON.stringify([...told, id].slice(-20)));
  return true;
}
