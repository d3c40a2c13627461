import { sleep } from '../platform/idle';
import { uniqueId } from './http/server-request';
import { deviceStore, tabStore } from './storage';

/**
 * Stores `history.length` at the redirect, and the key under which `deviceStore` then holds the link that the other site
 * has redirected to. The entry at this position becomes that of the other site.
 */
const redirectKey = 'leftForSite';
/** Stored if a provider has opened this site with the result of a payment. Its entries are then in the history. */
const earlierEntriesKey = 'openedAfterSite';
/** The links with which providers return. */
const paymentResultLink = /^#\/(CashierPage\?(.*&)?result=|(Deposit|Charge)Payment(Ok|Ko)Page)/i;
/** Browsers limit `history.length` to this number. At the limit, it says nothing about the position. */
const maxHistoryLength = 50;

/**
 * Redirects the whole window to another site, such as a payment provider, which later redirects back with a link.
 * Resolves when the application is hidden, so that the caller does nothing else until then.
 */
export async function redirectTo(address: string): Promise<void> {
  const linkKey = `ledBackWith-${uniqueId()}`;
  history.replaceState({ ...history.state, linkKey }, '');
  // Adds an entry, which the other site then replaces. It is the last one, so that `history.length` is its position.
  history.pushState(history.state, '');
  tabStore.write(redirectKey, `${history.length} ${linkKey}`);
  // Browsers may restore the application from the back/forward cache.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    tabStore.remove(redirectKey);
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
  const [position, linkKey] = tabStore.read(redirectKey)?.split(' ') ?? [];
  const leftAt = Number(position);
  tabStore.remove(redirectKey);
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (navigation?.type === 'back_forward') openStoredLink();
  if (navigation?.type === 'navigate' && !leftAt) {
    if (history.length > 1 && paymentResultLink.test(location.hash)) tabStore.write(earlierEntriesKey, 'yes');
    else tabStore.remove(earlierEntriesKey);
  }
  const isRedirectedBack = leftAt > 0 && navigation?.type === 'navigate' && leftAt <= history.length;
  if (!isRedirectedBack || !linkKey) return;
  // The result is shown here. "Back" must not lead to the form of the finished payment.
  if (history.length >= maxHistoryLength) return void deviceStore.write(linkKey, '#/HomePage');
  const { href, hash } = location;
  if (!deviceStore.write(linkKey, hash)) return;
  const poppedWithoutReload = new Promise<boolean>((resolve) =>
    addEventListener('popstate', () => resolve(true), { once: true }),
  );
  // Safari treats entries that differ only after the "#" as the same document, and then adds another entry.
  history.replaceState(null, '', `?returned${hash}`);
  history.go(leftAt - history.length - 1);
  if (await Promise.race([poppedWithoutReload, sleep(15_000)])) openStoredLink(linkKey);
  else history.replaceState(null, '', href);
}

/**
 * Whether "back" from the first page leads to the page of a provider. In the older native shells, it has redirected from
 * the shell's files to the operator's site, which does not know where the payment began.
 */
export function followsOtherSite(): boolean {
  return tabStore.read(earlierEntriesKey) !== null;
}

/**
 * Puts the link into the address that is stored for the current history entry. Returns false if there is none. The key is
 * in the entry's state and the link in `deviceStore`, since `tabStore` can be out of date here: after "back", Chromium and
 * Firefox may show the values that it had when the page was left.
 */
function openStoredLink(linkKey = (history.state as { linkKey?: string } | null)?.linkKey): boolean {
  const link = linkKey ? deviceStore.read(linkKey) : null;
  if (!linkKey || link === null) return false;
  deviceStore.remove(linkKey);
  history.replaceState(history.state, '', link);
  return true;
}
