import { deviceStore, tabStore } from '../core/storage';

const stores = { customer: tabStore, trackers: deviceStore };

type Recipient = keyof typeof stores;

const storageKey = (recipient: Recipient) => `paymentsToldTo-${recipient}`;
const reportedTo = (recipient: Recipient) =>
  JSON.parse(stores[recipient].read(storageKey(recipient)) ?? '[]') as string[];

/**
 * Whether a payment has been reported before, to the customer or to the trackers, which count deposits and trigger
 * bonuses. "Back", a reload and other tabs can open the same result again.
 */
export const wasReported = (id: string, recipient: Recipient): boolean => reportedTo(recipient).includes(id);

/** Marks a payment as reported. Returns false when it already was. */
export function markReported(id: string, recipient: Recipient): boolean {
  if (wasReported(id, recipient)) return false;
  stores[recipient].write(storageKey(recipient), JSON.stringify([...reportedTo(recipient), id].slice(-20)));
  return true;
}
