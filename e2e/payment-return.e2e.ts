import type { Page } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';
import { expect, openSession, test } from './fixtures.ts';

// Playwright turns the back/forward cache off. With it, as in the browsers of customers, the page before the redirect does
// not see what later pages have written to `sessionStorage`.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    ignoreDefaultArgs: ['--disable-back-forward-cache'],
  },
});

async function payWithBizum(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Depositar' }).click();
  await page.getByRole('button', { name: 'Pagar', exact: true }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('20€');
}

test('the result of a payment by redirect is shown, and the deposit bonus is requested', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=bizum');
  await payWithBizum(page);
  await expect.poll(() => operator.requests('TriggerDepositBonus')).toHaveLength(1);
});

test('after a long visit, "back" does not open the form of a finished payment', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/TodayPage');
  await expect(page.locator('loading-page')).toHaveCount(0);
  // With 50 entries, `history.length` no longer shows where the payment began.
  await page.evaluate(() => {
    while (history.length < 50) history.pushState(history.state, '');
    location.assign('#/CashierPage?dmt=bizum');
  });
  await payWithBizum(page);
  await page.locator('cashier-request-info-ok').getByRole('button', { name: 'Aceptar' }).click();
  await expect(page).toHaveURL(/#\/HomePage$/);
  // The timer lets `evaluate` end before the page is left.
  const goBack = () => page.evaluate(() => void setTimeout(() => history.back()));
  await goBack();
  await expect(page).toHaveURL(/\/provider\//);
  await goBack();
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
});
