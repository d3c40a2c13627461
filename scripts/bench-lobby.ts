// Measures the slots lobby on a phone: loaded pictures, smooth scrolling, and elements changed by jackpot updates.
import { devices } from '@playwright/test';
import type { Browser } from '@playwright/test';
import { setTimeout as wait } from 'node:timers/promises';
import { waitForFooter } from '../e2e/measure.ts';

/**
 * Matches an address such as `/lobby_tiles/abc_Square.png`, but not other sizes or other folders.
 */
const isPicture = (url: string) => /\/lobby_tiles\/.*_(Square|Rectangle)\./.test(url);

// `scrollThrough` and `observeTiles` run in the page, so they must not use anything from this file.

/** Scrolls quickly to the last row. Returns the longest time between two frames, in milliseconds. */
async function scrollThrough(): Promise<number> {
  const frame = document.querySelector('page-lobby-playground ion-content');
  // An `ion-content` does not scroll itself but an element inside it, so the scroll position has
  // to be read from that element.
  const content = await (frame as never as { getScrollElement(): Promise<Element> }).getScrollElement();
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  let slowest = 0;
  let last = await nextFrame();
  // `scrollTop` can be a fraction while the two heights are rounded. Without the tolerance of one
  // pixel, the loop might never end.
  while (content.scrollTop + content.clientHeight < content.scrollHeight - 1) {
    // `instant` overrides any smooth scrolling of the styles, so each frame moves by the full 40
    // pixels.
    content.scrollBy({ top: 40, behavior: 'instant' });
    const now = await nextFrame();
    slowest = Math.max(slowest, now - last);
    last = now;
  }
  return slowest;
}

/**
 * Keeps the sets on `globalThis`, where a later `evaluate` can read them. An element that changes
 * many times counts once.
 */
function observeTiles(): void {
  const changed = { amounts: new Set<Element>(), others: new Set<Element>() };
  Object.assign(globalThis, { changed });
  new MutationObserver((changes) => {
    for (const { target } of changes) {
      // When a text changes, the target is the text node, which has neither `closest` nor
      // `matches`; its parent element counts instead.
      const element = target instanceof Element ? target : target.parentElement!;
      // Clocks change independently of the jackpots.
      if (!element.closest('local-clock'))
        changed[element.matches('b.figures') ? 'amounts' : 'others'].add(element);
    }
  }).observe(document.querySelector('page-lobby-playground')!, {
    subtree: true,
    childList: true,
    attributes: true,
    characterData: true,
  });
}

export async function measureLobby(browser: Browser, url: string) {
  const phone = { ...devices['Pixel 7'], viewport: { width: 390, height: 844 } };
  const page = await browser.newPage({ ...phone, reducedMotion: 'reduce' });
  const pictures = new Set<string>();
  // Listens before the page opens, so that the first requests count too. A picture requested twice
  // is one entry of the set.
  page.on('request', (request) => isPicture(request.url()) && pictures.add(request.url()));
  await page.goto(`${url}/#/SlotsPage`);
  await page.locator('casino-card').first().waitFor();
  await wait(3000);
  const initialCount = pictures.size;

  await waitForFooter(page);
  // Starts after the footer has been reached and is read before `scrollThrough` runs, so elements
  // changed by that scrolling are not attributed to the jackpots.
  await page.evaluate(observeTiles);
  await wait(3000);
  // Sets of elements cannot be passed out of the page, so only their sizes are returned.
  const { amounts, others } = await page.evaluate(() => {
    const { changed } = globalThis as never as { changed: Record<'amounts' | 'others', Set<Element>> };
    return { amounts: changed.amounts.size, others: changed.others.size };
  });

  // Must precede the result below, which reads `pictures.size` again to include the pictures
  // requested while scrolling.
  const slowest = await page.evaluate(scrollThrough);
  await page.close();
  return [
    ['pictures of the slots lobby: at first, and at its end', `${initialCount}, ${pictures.size}`],
    ['slowest frame while it scrolls there', `${slowest.toFixed(0)} ms`],
    ['touched by the ticks of its jackpots', `${amounts} amounts, ${others} other elements`],
  ] as const;
}
