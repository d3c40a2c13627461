import type { Page } from '@playwright/test';

/** Fills in and submits the open login dialog. */
export async function logIn(page: Page, username = 'lucia', password = 'demo1234'): Promise<void> {
  const dialog = page.locator('login-page');
  await dialog.locator('[autocomplete=username]').fill(username);
  await dialog.locator('[autocomplete=current-password]').fill(password);
  await dialog.getByRole('button', { name: 'Entrar' }).click();
}

/** Closes the welcome message after a login. */
export async function closeWelcome(page: Page): Promise<void> {
  await page.getByRole('alertdialog', { name: 'Bienvenido' }).getByRole('button').click();
}
