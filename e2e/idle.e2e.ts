import type { Page } from '@playwright/test';
import type { Operator } from './fixtures.ts';
import { expect, openSession, test } from './fixtures.ts';
import { countTimers, measure, waitForFooter } from './measure.ts';

/** Refreshes the balance at least `times` times, beside the polling of the page itself. */
async function poll(page: Page, operator: Operator, times: number): Promise<void> {
  const countRequests = async () => (await operator.requests('refreshbalance')).length;
  const target = (await countRequests()) + times;
  while ((await countRequests()) < target) {
    await page.evaluate(async () => {
      const { component } = (globalThis as never as { rootComponentRef: { component: Root } })
        .rootComponentRef;
      interface Root {
        refreshBalance(silent: boolean): void;
      }
      for (let i = 0; i < 50; i++) {
        component.refreshBalance(true);
        await new Promise((next) => setTimeout(next, 10));
      }
    });
  }
  await page.waitForTimeout(300);
}

test('polls without changes modify no element and leak no memory', async ({ page, operator }) => {
  await operator.reset({ still: true });
  // Stops the banners from changing.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  // With intervals of 10 ms, the polls of an hour take seconds.
  await operator.patch({
    globals: { LIVE_RT: 10, HOME_RT: 10, HIGHLIGHTS_RT: 10, TK_RT: 10, TK_DESK_RT: 10 },
  });
  await page.addInitScript(countTimers);
  await openSession(page);
  await page.goto('/');
  await expect(page.locator('highlighted-events sb-event')).not.toHaveCount(0);
  await waitForFooter(page);
  await poll(page, operator, 50);
  const before = await measure(page);

  await page.evaluate(() => {
    const modified: string[] = [];
    Object.assign(globalThis, { modified });
    new MutationObserver((changes) => {
      // The clock in the footer changes every second.
      for (const { target } of changes)
        if (!target.parentElement?.closest('local-clock'))
          modified.push(target.parentElement?.outerHTML.slice(0, 200) ?? 'page');
    }).observe(document, { subtree: true, childList: true, attributes: true, characterData: true });
  });
  await poll(page, operator, 700);
  expect(await page.evaluate('modified')).toEqual([]);

  const after = await measure(page);
  // A leak in every poll would exceed these limits; a few polls may be pending at the moment.
  expect(after.timers).toBeLessThan(before.timers + 20);
  expect(after.listeners).toBeLessThan(before.listeners + 100);
  expect(after.elements).toBeLessThan(before.elements + 100);
  expect(after.megabytes).toBeLessThan(before.megabytes + 1);
});
