/*
 * Checks the menus and the top bar, for guests and for customers who are logged in. `isPhone`
 * decides whether a menu has to be opened first, whether it closes after a choice, and which tests
 * are skipped. Feature flags, vouchers, balances and a failing reply are prepared through the
 * operator before the action that needs them, while `startLoggedIn` goes through the visible
 * login.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

/**
 * Uses the default name of `logIn`, "lucia", which is also the customer whose balance is patched
 * below.
 */
async function startLoggedIn(page: Page): Promise<void> {
  await page.goto('/');
  await page.locator('home-page .btAccess').click();
  await logIn(page);
  await closeWelcome(page);
}

test('the sports menu opens a sport, and hides those that a feature flag excludes', async ({
  page,
  operator,
}) => {
  await operator.patch({ features: { ForbiddenSports: 'tennis,golf' } });
  await page.goto('/');
  if (isPhone(page)) await page.getByLabel('Menú').click();
  const menu = page.locator('sports-menu');
  await expect(menu.getByRole('button', { name: 'Baloncesto' }).last()).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Tenis', exact: true })).toHaveCount(0);
  // A double click sends two clicks. The single `GetCountries` request at the end shows that only
  // one page was opened.
  await menu.getByRole('button', { name: 'Baloncesto' }).last().dblclick();
  await expect(page).toHaveURL(/#\/PaisLigaPage/);
  await expect(menu).toBeVisible({ visible: !isPhone(page) });
  await expect(page.getByText('Liga Canasta').first()).toBeAttached();
  expect(await operator.requests('GetCountries'), 'one page for a double tap').toHaveLength(1);
});

test('free bets are counted in the menu and announced once', async ({ page, operator }) => {
  // The voucher for the terminal is left out of the announced sum: 1.1 + 2.2, without the 50. In
  // floating point this is 3.3000000000000003, so the notice also has to round it.
  const voucher = (Amount: number, IsTerminalVoucher = false) => ({ Amount, IsTerminalVoucher });
  await operator.script({
    path: 'orderform/GetUserActiveVouchers',
    times: 9,
    json: { success: true, data: [voucher(1.1), voucher(2.2), voucher(50, true)] },
  });
  const notice = page.getByRole('alertdialog', { name: 'Freebets Disponibles' });
  await startLoggedIn(page);
  await expect(notice).toContainText('3.3EUR Freebets Disponibles');
  await notice.getByRole('button').click();
  await page.getByLabel('Mi cuenta').click();
  const group = page.locator('user-menu details', { hasText: 'Bonos' });
  // The menu counts all three vouchers, including the one that the announced sum leaves out.
  await expect(group.locator('summary')).toContainText('3');
  await group.locator('summary').click();
  await expect(group.getByRole('button', { name: 'Freebets' })).toContainText('3');
});

test('the top bar of a small phone has room for a large balance', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  await operator.patch({ customer: { username: 'lucia', balance: 12_345_678 } });
  await page.setViewportSize({ width: 320, height: 568 });
  await startLoggedIn(page);
  // A ratio of 1 requires the whole element inside the window, so a balance cut off at the edge
  // fails.
  await expect(page.locator('home-page').getByText('$12.345.678')).toBeInViewport({ ratio: 1 });
  await expect(page.getByLabel('Mi cuenta')).toBeInViewport({ ratio: 1 });
});

test('a language that cannot be loaded can be tried again', async ({ page, operator }) => {
  await page.goto('/#/LanguagePage');
  const english = page.getByLabel('English');
  await english.waitFor();
  // Only the first attempt fails: the choice returns to "Español", and the same click then
  // succeeds. The reload shows that the new language is remembered.
  await operator.script({ path: 'SetLanguageAndGetResources', json: { success: false } });
  await english.click();
  await expect(page.getByLabel('Español')).toBeChecked();
  await english.click();
  await expect(page.locator('home-page').getByRole('button', { name: 'Log in' })).toBeVisible();
  await page.reload();
  await expect(page.locator('home-page').getByRole('button', { name: 'Log in' })).toBeVisible();
});

test('odds that are selected beside the open user menu show in the bet slip', async ({ page }) => {
  test.skip(isPhone(page), 'An open menu covers the odds there.');
  await startLoggedIn(page);
  await page.getByLabel('Mi cuenta').click();
  await expect(page.locator('user-menu')).toBeVisible();
  // One click has to do both: close the menu and select the odds.
  await page.locator('highlighted-events sb-button button:enabled').first().click();
  await expect(page.locator('user-menu')).toBeHidden();
  await expect(page.locator('bet-slip ticket-selection')).toBeInViewport({ ratio: 1 });
});

test('the top bar marks the lobby that is open', async ({ page }) => {
  test.skip(isPhone(page), 'Only wide windows have room for the sections.');
  await page.goto('/');
  // Hidden pages stay in the DOM with a bar of their own, so they are excluded.
  const sections = page.locator('.ion-page:not(.ion-page-hidden) tolvan-navbar nav');
  for (const name of ['Casino', 'Slots']) {
    await sections.getByRole('button', { name }).click();
    // Both pages are in the DOM during the transition.
    await expect(sections.locator('[aria-current]')).toHaveText([name]);
  }
});
