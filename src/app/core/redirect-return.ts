import { sleep } from '../platform/idle';
import { tabStore } from './storage';

/** How many steps the history had when the customer left, with the first one of the other site. */
const leftKey = 'leftForSite';
/** The link with which the other site has led the customer back, until he is where he had left. */
const linkKey = 'ledBackWith';
/** Browsers keep no more steps than this; from then on their number tells nothing. */
const mostSteps = 50;

/**
 * The whole window goes to another site, such as that of a payment provider, which leads back with a link. Ends when the
 * application is out of sight, so that nothing else begins meanwhile.
 */
export async function redirectTo(address: string): Promise<void> {
  // The site takes the place of a new step, since only the place of the last one can be known.
  history.pushState(history.state, '');
  tabStore.write(leftKey, String(history.length));
  // Some browsers wake the application up as it was.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    tabStore.remove(leftKey);
    if (takeLink()) location.reload();
  });
  const hidden = new Promise((resolve) => addEventListener('pagehide', resolve, { once: true }));
  location.replace(address);
  await Promise.race([hidden, sleep(20_000)]);
}

/**
 * A customer who is led back lands behind the site's pages, and browsers can't show again what a posted form has
 * brought: a step back would end on an error. So the link is opened where he had left. Does not end when the browser
 * goes there.
 */
export async function returnFromRedirect(): Promise<void> {
  const left = Number(tabStore.read(leftKey));
  tabStore.remove(leftKey);
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (visit?.type === 'back_forward') takeLink();
  tabStore.remove(linkKey);
  const isLedBack = left > 0 && visit?.type === 'navigate' && left <= history.length;
  if (!isLedBack || history.length >= mostSteps || !tabStore.write(linkKey, location.hash)) return;
  const stayed = new Promise<boolean>((resolve) =>
    addEventListener('popstate', () => resolve(true), { once: true }),
  );
  history.go(left - history.length - 1);
  // Safari can take what has replaced the site for the page from before, and then changes no more than the address.
  if (await Promise.race([stayed, sleep(5000)])) takeLink();
}

function takeLink(): boolean {
  const link = tabStore.read(linkKey);
  tabStore.remove(linkKey);
  if (link) history.replaceState(history.state, '', link);
  return !!link;
}
