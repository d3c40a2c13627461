import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test } from './fixtures.ts';
import { setLimits } from './playing.ts';

async function openLobby(page: Page, address = '/#/SlotsPage'): Promise<void> {
  await page.goto(address);
  await expect(page.locator('casino-card').first()).toBeVisible();
}

test('a customer plays under his own limits, and reads how it went when he leaves', async ({ page }) => {
  await openSession(page, 'lucia');
  await openLobby(page);
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
  await setLimits(page);
  const game = isPhone(page) ? page.frameLocator('slotsgame-page iframe') : await opened;
  await game.getByRole('button', { name: 'Apostar más' }).click();
  await game.getByRole('button', { name: 'Jugar', exact: true }).click();
  await expect(game.getByText(/Gasto: .* de 20 €/)).toBeVisible();
  await expect(game.locator('#play')).toBeEnabled();
  // The window may be gone before the click has ended.
  await game
    .getByRole('button', { name: 'Salir del juego' })
    .click()
    .catch(() => undefined);

  await expect(page.getByText('Saldo de la sesión')).toContainText('Apuestas: 2€');
  const leave = () => page.evaluate(() => location.assign('#/TodayPage'));
  const question = page.getByRole('alertdialog', { name: '¿Seguro que quieres salir?' });
  await leave();
  await question.getByRole('button', { name: 'Cancelar' }).click();
  await expect(page.locator('page-lobby-playground')).toBeVisible();
  await expect(page).toHaveURL(/SlotsPage/);
  await leave();
  await question.getByRole('button', { name: 'Salir' }).click();
  const summary = page.getByRole('alertdialog', { name: 'Resumen de la sesión' });
  await expect(summary).toContainText('Apostado: 2€');
  await summary.getByRole('button').click();
  await expect(page.locator('page-calendar')).toBeVisible();
});

test('a visitor reads about a game, and tries it without money', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openLobby(page);
  await page.getByRole('searchbox').fill('canon');
  await page.getByRole('button', { name: 'Oro del Cañón' }).click();
  const detail = page.locator('page-lobby-playground-detail');
  await expect(detail).toContainText('Un pueblo con una sola calle');
  const opened = page.context().waitForEvent('page');
  await detail.getByRole('button', { name: 'Demo' }).click();
  const game = isPhone(page) ? page.frameLocator('slotsgame-page iframe') : await opened;
  await expect(game.getByText('aquí no se juega con dinero')).toBeVisible();
  expect(await operator.requests('CheckSession')).toEqual([]);
});

test('a game that was pressed waits for the login, and for nothing else', async ({ page, operator }) => {
  await openLobby(page, '/#/CasinoPage');
  const press = () => page.getByRole('button', { name: 'Bacará' }).first().click();
  const login = page.locator('login-page');
  const logIn = async () => {
    await login.locator('[autocomplete=username]').fill('lucia');
    await login.locator('[autocomplete=current-password]').fill('demo1234');
    await login.getByRole('button', { name: 'Entrar' }).click();
    await page.getByRole('alertdialog', { name: 'Bienvenido' }).getByRole('button').click();
  };
  await press();
  await login.getByRole('button', { name: 'Cerrar' }).click();
  await expect(login).toBeHidden();
  expect(await operator.requests('GetGameUrl')).toEqual([]);
  const opened = page.context().waitForEvent('page');
  await press();
  await logIn();
  const game = isPhone(page) ? page.frameLocator('slotsgame-page iframe') : await opened;
  await expect(game.getByRole('heading', { name: 'Bacará' })).toBeVisible();
});
