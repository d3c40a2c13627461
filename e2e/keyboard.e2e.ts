/*
 * Browser tests of keyboard use, focus and accessible names. They follow the focus through the
 * login, a bet, page changes, dialogs and menus, mostly by pressing a key and then checking which
 * element has the focus. A message or page that closes has to hand the focus to a sensible place,
 * or the next key would go astray. Each test starts from a server that has been reset.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test, waitUntilClickable } from './fixtures.ts';
import { loadOrderForm, pickWinners } from './order-form.ts';

/**
 * The exact name matters, as a title may be contained in a longer one.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name, exact: true });

async function start(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
}

/** Opens the bet slip on phones, where it is collapsed to its handle. */
async function showSlip(page: Page): Promise<void> {
  const handle = page.locator('slip-handle button');
  // The count comes first because `getAttribute` would wait for a handle that wider screens don't
  // have.
  if ((await handle.count()) && (await handle.getAttribute('aria-expanded')) === 'false')
    await handle.click();
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('Enter closes the messages of the login, and does not send the form again', async ({
  page,
  operator,
}) => {
  await start(page);
  await page.getByRole('button', { name: 'Entrar' }).first().click();
  await expect(page.getByLabel('Usuario')).toBeFocused();
  await page.keyboard.type('lucia');
  const password = page.getByLabel('Contraseña', { exact: true });
  await password.fill('wrong');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alertdialog').getByRole('button', { name: 'Cancelar' })).toBeFocused();
  // A message that has just opened may not react to input yet, so Enter has to wait.
  await waitUntilClickable(page);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(password).toBeFocused();
  // The second Enter has closed the message. Had it reached the form behind, there would be two
  // requests.
  expect(await operator.requests('loginjson')).toHaveLength(1);

  await password.fill('demo1234');
  await page.keyboard.press('Enter');
  const welcome = page.getByRole('alertdialog', { name: 'Bienvenido' });
  await expect(welcome.getByRole('button')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(welcome).toHaveCount(0);
  // The button that opened the login is not the target here: after a login the focus moves to the
  // title of the page.
  await expect(heading(page, 'Deportes')).toBeFocused();
});

test('a bet can be placed by keyboard, and its progress is announced to screen readers', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await pickWinners(page, 1);
  await showSlip(page);
  const announcement = page.locator('bet-slip').getByRole('status');
  await expect(announcement).toBeEmpty();
  const [{ Id }] = (await loadOrderForm(page)).LineItems;
  // The odds change after the bet was picked, so the first attempt to place it must stop and ask
  // for consent.
  await operator.patch({ odds: { [Id]: 1.2 } });
  /** Presses Enter until the announcement appears: a button that replaces another one ignores keys for a moment. */
  const pressEnter = async (name: RegExp, expected: RegExp) => {
    // The test focuses just the first button itself. For the later ones this line proves that the
    // application has moved the focus to the button that took its place.
    await expect(page.getByRole('button', { name })).toBeFocused();
    await expect(async () => {
      // The announcement may have appeared late, and Enter would then press the next button.
      if (!expected.test((await announcement.textContent())!)) await page.keyboard.press('Enter');
      // The short timeout ends one attempt, so that `toPass` can press the key again.
      await expect(announcement).toHaveText(expected, { timeout: 1500 });
    }).toPass();
  };
  await page.getByRole('button', { name: /^Realizar/ }).focus();
  // The announcement goes from the new odds, 1.2 written as `1,20`, to empty once they are
  // accepted, and then to the confirmation.
  await pressEnter(/^Realizar/, /^La cuota ha cambiado: .+ 1,20\.$/);
  await pressEnter(/^Aceptar cuotas/, /^$/);
  await pressEnter(/^Realizar/, /^Tu apuesta ha sido aceptada\.$/);
  await expect(page.locator('ticket-outcome .head.placed')).toBeFocused();
});

test('the selections can be read at a zoom of 400 %', async ({ page }) => {
  // A window of 1440 × 900 pixels has this size at 400 %: 1440 / 4 = 360 and 900 / 4 = 225.
  await page.setViewportSize({ width: 360, height: 225 });
  await pickWinners(page, 3);
  await showSlip(page);
  for (const name of await page.locator('ticket-selection b').all()) {
    await name.scrollIntoViewIfNeeded();
    // A ratio of 1 demands that the whole name is visible, not cut off by fixed parts of the page.
    await expect(name).toBeInViewport({ ratio: 1 });
  }
});

test('a new page focuses its title, and back navigation restores the focus', async ({ page }) => {
  await start(page);
  await page
    .getByRole('button', { name: /En directo \+\d+/ })
    .first()
    .press('Enter');
  await expect(heading(page, 'Ahora en Directo')).toBeFocused();
  const event = page.locator('sb-event-list:visible a, sb-event-list:visible button').first();
  await event.press('Enter');
  // Makes sure that the list has been left, since otherwise the focus could simply have stayed on
  // the event.
  await expect(heading(page, 'Ahora en Directo')).toHaveCount(0);
  await page.goBack();
  await expect(event).toBeFocused();
});

test('the message about a refused deposit leaves the focus on the cashier', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?result=error&error=Rechazado(error2410)');
  await expect(page.getByRole('button', { name: 'Aceptar' })).toBeFocused();
  // The button has the focus before it accepts input, and an early Enter could be lost.
  await waitUntilClickable(page);
  await page.keyboard.press('Enter');
  await expect(page.locator('cashier-request-info-ko')).toHaveCount(0);
  await expect(heading(page, 'Depósitos')).toBeFocused();
});

test('the title of a dialog is its accessible name', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  // `void` discards the result of the call, so `evaluate` doesn't wait for a promise that may stay
  // open as long as the dialog.
  await page.evaluate('void rootComponentRef.component.openDialog("CookiesConsentPage")');
  await expect(page.getByRole('dialog', { name: 'configuración de cookies' })).toBeVisible();
});

test('Escape closes the user menu and the details of the balance', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  const account = page.getByRole('button', { name: 'Mi cuenta' });
  await account.press('Enter');
  await expect(page.locator('user-menu')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('user-menu')).toBeHidden();
  await expect(account).toBeFocused();
  // On wider screens the button remains reachable while the menu is open, and a click on it must
  // close the menu again.
  if (!isPhone(page)) {
    await account.press('Enter');
    await expect(page.locator('user-menu')).toBeVisible();
    await account.click();
    await expect(page.locator('user-menu')).toBeHidden();
  }
  await page.locator('tolvan-navbar .money button').press('Enter');
  await expect(page.locator('balance-detail')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('balance-detail')).toHaveCount(0);
});
