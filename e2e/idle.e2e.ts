import type { Page } from '@playwright/test';
import type { Operator } from './fixtures.ts';
import { expect, openSession, test } from './fixtures.ts';
import { countTimers, measure, waitForFooter } from './measure.ts';

/** Refreshes the balance again and again, beside everything that the page itself keeps up to date. */
async function poll(page: Page, operator: Operator, times: number): Promise<void> {
  const asked = async () => (await operator.requests('refreshbalance')).length;
  const wanted = (await asked()) + times;
  while ((await asked()) < wanted) {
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

test('polls in which nothing changed touch no element and leave nothing behind', async ({
  page,
  operator,
}) => {
  await operator.reset({ still: true });
  // The banners would move on.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  // An hour of a page's own polls takes seconds.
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
    const touched: string[] = [];
    Object.assign(globalThis, { touched });
    new MutationObserver((changes) => {
      // The clock of the page's end ticks on.
      for (const { target } of changes)
        if (!target.parentElement?.closest('local-clock'))
          touched.push(target.parentElement?.outerHTML.slice(0, 200) ?? 'page');
    }).observe(document, { subtree: true, childList: true, attributes: true, characterData: true });
  });
  await poll(page, operator, 700);
  expect(await page.evaluate('touched')).toEqual([]);

  const after = await measure(page);
  // Each poll that left something behind would count; a few may be under way at the moment.
  expect(after.timers).toBeLessThan(before.timers + 20);
  expect(after.listeners).toBeLessThan(before.listeners + 100);
  expect(after.elements).toBeLessThan(before.elements + 100);
  expect(after.megabytes).toBeLessThan(before.megabytes + 1);
});
