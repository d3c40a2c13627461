import type { Page } from '@playwright/test';

/** Fills the open login dialog in, and sends it. */
export async function logIn(page: Page, username = 'lucia', password = 'demo1234'): Promise<void> {
  const dialog = page.locator('login-page');
  await dialog.locator('[autocomplete=username]').fill(username);
  await dialog.locator('[autocomplete=current-password]').fill(password);
  await dialog.getByRole('button', { name: 'Entrar' }).click();
}

/** Closes the greeting of a customer who has just logged in. */
export async function closeWelcome(page: Page): Promise<void> {
  await page.getByRole('alertdialog', { name: 'Bienvenido' }).getByRole('button').click();
}
