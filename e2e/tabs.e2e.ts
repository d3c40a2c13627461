/*
 * These tests check that a tab never goes on showing a customer whose session has ended or changed
 * elsewhere. Tabs of one context share their cookies, so `openSession` and `clearCookies` change
 * the session behind the back of an open tab. The tab is then given a reason to notice, such as
 * becoming visible or sending a request, and has to reload. The wait for `load` is set up before
 * that trigger, because the event could otherwise pass unseen.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const customer = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.username');

async function open(page: Page): Promise<Page> {
  await page.goto('/');
  await expect(page.locator('loading-page')).toHaveCount(0);
  return page;
}

const setHidden = (page: Page, hidden: boolean) =>
  page.evaluate((hidden) => {
    // Puts a property on the document that hides the built-in one. It must be configurable, or the
    // second call could not change it. Setting it raises no event, so the next line sends one.
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, hidden);

test('an open tab reloads after a login or logout in another tab', async ({ page }) => {
  await openSession(page, 'lucia');
  await open(page);
  const other = await open(await page.context().newPage());
  await expect.poll(() => customer(page)).toBe('lucia');

  await Promise.all([page.waitForEvent('load'), other.evaluate('rootComponentRef.component.doLogout()')]);
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();

  await openSession(page, 'carla');
  // The second tab starts with the new session, and this alone must make the first one reload.
  await Promise.all([page.waitForEvent('load'), open(other)]);
  await expect.poll(() => customer(page)).toBe('carla');
});

test('a tab that becomes visible again checks the session before it sends other requests', async ({
  page,
  operator,
}) => {
  // The clock is replaced before the application loads, so that its timers follow `runFor` and a
  // minute passes at once.
  await page.clock.install();
  await openSession(page, 'lucia');
  await open(page);
  await setHidden(page, true);
  await page.clock.runFor(60_000);
  await openSession(page, 'carla');
  // The session check stays unanswered until `release`. The balance requested in the meantime must
  // wait for it, or it would be fetched for another customer than the one shown.
  await operator.script({ path: 'GetCurrentUser', held: true });
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  const loaded = page.waitForEvent('load');
  await setHidden(page, false);
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await operator.release();
  await loaded;
  expect(sent.filter((url) => url.includes('refreshbalance'))).toEqual([]);
  await expect.poll(() => customer(page)).toBe('carla');
});

test('a phone that wakes up before its network checks the session once it is online', async ({ page }) => {
  await page.clock.install();
  await openSession(page, 'lucia');
  await open(page);
  await expect.poll(() => customer(page)).toBe('lucia');
  await setHidden(page, true);
  await page.clock.runFor(60_000);
  await page.context().clearCookies({ name: /session/ });
  // The network goes before the tab becomes visible, so a check at that moment cannot succeed. The
  // reload has to follow once the browser is online again.
  await page.context().setOffline(true);
  await setHidden(page, false);
  const loaded = page.waitForEvent('load');
  await page.context().setOffline(false);
  await loaded;
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
});

test('a visible tab does not keep the session alive, and detects another customer at its next request', async ({
  page,
  operator,
}) => {
  await page.clock.install();
  await openSession(page, 'lucia');
  await open(page);
  await expect.poll(() => customer(page)).toBe('lucia');
  const countSessionChecks = async () => (await operator.requests('GetCurrentUser')).length;
  // The start may already have sent checks, so the number is compared with this one and not with
  // zero.
  const before = await countSessionChecks();
  await page.clock.runFor(60_000);
  expect(await countSessionChecks()).toBe(before);

  await openSession(page, 'mateo');
  const loaded = page.waitForEvent('load');
  // Nothing told the tab about the new customer. The request behind this button must reveal the
  // change and cause the reload.
  await page.getByRole('button', { name: 'Actualizar' }).first().click();
  await loaded;
  await expect.poll(() => customer(page)).toBe('mateo');
});

test('a page from the back/forward cache does not show a customer who has logged out since', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await open(page);
  await expect.poll(() => customer(page)).toBe('lucia');
  await page.context().clearCookies({ name: /session/ });
  // The tab still has the old customer in memory although the session cookies are gone, as it
  // would after a return from the cache.
  const loaded = page.waitForEvent('load');
  // Playwright's browsers have no back/forward cache.
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await loaded;
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
});
