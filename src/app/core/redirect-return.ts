import { sleep } from '../platform/idle';
import { tabStore } from './storage';

/** Stores `history.length` at the redirect. The entry at this position becomes that of the other site. */
const historyLengthKey = 'leftForSite';
/** Stores the link that the other site has redirected to, until the history is back at the entry before the redirect. */
const linkKey = 'ledBackWith';
/** Stored if the history had entries of another site, or of another start, when this site was opened. */
const earlierEntriesKey = 'openedAfterSite';
/** Browsers limit `history.length` to this number. At the limit, it says nothing about the position. */
const maxHistoryLength = 50;

/**
 * Redirects the whole window to another site, such as a payment provider, which later redirects back with a link.
 * Resolves when the application is hidden, so that the caller does nothing else until then.
 */
export async function redirectTo(address: string): Promise<void> {
  // Adds an entry, which the other site then replaces. It is the last one, so that `history.length` is its position.
  history.pushState(history.state, '');
  tabStore.write(historyLengthKey, String(history.length));
  // Browsers may restore the application from the back/forward cache.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    tabStore.remove(historyLengthKey);
    if (openStoredLink()) location.reload();
  });
  const hidden = new Promise((resolve) => addEventListener('pagehide', resolve, { once: true }));
  location.replace(address);
  await Promise.race([hidden, sleep(20_000)]);
}

/**
 * Removes the other site's pages from the history after the redirect back. Otherwise "back" would lead to them, and
 * browsers show an error for pages that were the reply to a posted form. So the history goes back to the entry before
 * the redirect, and the link is opened there. Does not resolve if this reloads the application.
 */
export async function returnFromRedirect(): Promise<void> {
  const leftAt = Number(tabStore.read(historyLengthKey));
  tabStore.remove(historyLengthKey);
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (navigation?.type === 'back_forward') openStoredLink();
  tabStore.remove(linkKey);
  if (navigation?.type === 'navigate' && !leftAt && history.length > 1)
    tabStore.write(earlierEntriesKey, 'yes');
  const isRedirectedBack = leftAt > 0 && navigation?.type === 'navigate' && leftAt <= history.length;
  if (!isRedirectedBack || history.length >= maxHistoryLength || !tabStore.write(linkKey, location.hash))
    return;
  const poppedWithoutReload = new Promise<boolean>((resolve) =>
    addEventListener('popstate', () => resolve(true), { once: true }),
  );
  history.go(leftAt - history.length - 1);
  // Safari may treat both entries as the same document, and then only changes the address without a reload.
  if (await Promise.race([poppedWithoutReload, sleep(5000)])) openStoredLink();
}

/**
 * Whether "back" from the first page leads to another site. In the older native shells this is the page of a provider:
 * it has redirected from the shell's files to the operator's site, which does not know where the payment began.
 */
export function followsOtherSite(): boolean {
  return tabStore.read(earlierEntriesKey) !== null;
}

/** Puts the stored link into the address. Returns false if there is none. */
function openStoredLink(): boolean {
  const link = tabStore.read(linkKey);
  tabStore.remove(linkKey);
  if (link) history.replaceState(history.state, '', link);
  return !!link;
}
