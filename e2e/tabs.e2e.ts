import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const customer = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.username');

async function open(page: Page): Promise<Page> {
  await page.goto('/');
  await expect(page.locator('loading-page')).toHaveCount(0);
  return page;
}

test('a tab left open follows who logs out and in', async ({ page }) => {
  await openSession(page, 'lucia');
  await open(page);
  const other = await open(await page.context().newPage());
  await expect.poll(() => customer(page)).toBe('lucia');

  await Promise.all([page.waitForEvent('load'), other.evaluate('rootComponentRef.component.doLogout()')]);
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();

  await openSession(page, 'carla');
  await Promise.all([page.waitForEvent('load'), open(other)]);
  await expect.poll(() => customer(page)).toBe('carla');
});

test('a tab that comes back asks who is logged in before it acts', async ({ page, operator }) => {
  await page.clock.install();
  await openSession(page, 'lucia');
  await open(page);
  const show = (hidden: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
  await show(true);
  await page.clock.runFor(60_000);
  await openSession(page, 'carla');
  await operator.script({ path: 'GetCurrentUser', held: true });
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  const loaded = page.waitForEvent('load');
  await show(false);
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await operator.release();
  await loaded;
  expect(sent.filter((url) => url.includes('refreshbalance'))).toEqual([]);
  await expect.poll(() => customer(page)).toBe('carla');
});

test('a tab in sight keeps no session alive, and notices at the next request that it is somebody else’s', async ({
  page,
  operator,
}) => {
  await page.clock.install();
  await openSession(page, 'lucia');
  await open(page);
  await expect.poll(() => customer(page)).toBe('lucia');
  const questions = async () => (await operator.requests('GetCurrentUser')).length;
  const asked = await questions();
  await page.clock.runFor(60_000);
  expect(await questions()).toBe(asked);

  await openSession(page, 'mateo');
  const loaded = page.waitForEvent('load');
  await page.getByRole('button', { name: 'Actualizar' }).first().click();
  await loaded;
  await expect.poll(() => customer(page)).toBe('mateo');
});

test('a page that a step back wakes up shows nobody who has logged out since', async ({ page }) => {
  await openSession(page, 'lucia');
  await open(page);
  await expect.poll(() => customer(page)).toBe('lucia');
  await page.context().clearCookies({ name: /session/ });
  const loaded = page.waitForEvent('load');
  // The browsers of these tests keep no page to wake up.
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await loaded;
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
});
