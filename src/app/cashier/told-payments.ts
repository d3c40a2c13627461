import { deviceStore, tabStore } from '../core/storage';

const stores = { customer: tabStore, trackers: deviceStore };

type Listener = keyof typeof stores;

const keyOf = (listener: Listener) => `paymentsToldTo-${listener}`;
const toldTo = (listener: Listener) => JSON.parse(stores[listener].read(keyOf(listener)) ?? '[]') as string[];

/**
 * Whether a payment has been told before: to the customer, or to those who count deposits and give bonuses for them.
 * Steps through the history, new starts and other tabs lead by the same result again.
 */
export const isTold = (id: string, listener: Listener): boolean => toldTo(listener).includes(id);

/** The same the other way round, for whoever tells it now: from then on it counts as told. */
export function isNews(id: string, listener: Listener): boolean {
  if (isTold(id, listener)) return false;
  stores[listener].write(keyOf(listener), JSON.stringify([...toldTo(listener), id].slice(-20)));
  return true;
}
