import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { logIn } from './log-in.ts';

const alert = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').filter({ hasText: text });
const close = (page: Page, text: string | RegExp) => alert(page, text).getByRole('button').click();

test('a customer lowers a limit with one entry, and is not told of a change that was refused', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  // The test by itself has no limits to ask for.
  await page.goto('/#/limitsFormulPage');
  const day = page.getByLabel('Cada día');
  await expect(day).toHaveValue('600');
  await day.fill('0');
  await day.press('Enter');
  await expect(page.getByText('mayor que 0')).toBeVisible();
  await day.fill('50');
  await day.press('Enter');
  await close(page, 'lucia, tus límites nuevos ya valen.');
  await expect(page.getByText('Ahora: 50€')).toBeVisible();

  await operator.script({ path: 'ChangeLimits', json: { StorageResponseCode: 3 } });
  await day.fill('80');
  await day.press('Enter');
  await close(page, /Error.*no hemos podido cambiar tus límites/s);
  await expect(page.getByText('Ahora: 50€')).toBeVisible();

  // A lost answer keeps nobody from seeing what holds.
  await operator.script({ path: 'ChangeLimits', lost: true, keepEffect: true });
  await day.press('Enter');
  await close(page, 'No hemos podido completar la operación');
  await expect(day).toHaveValue('80');
  await expect(page.getByText('Ahora: 80€')).toBeVisible();
});

for (const { yes, outcome, limit } of [
  { yes: 0, outcome: 'lucia, hemos subido tus límites.', limit: '1.200€' },
  { yes: 7, outcome: 'no podemos subir tus límites', limit: '600€' },
]) {
  test(`the test with ${yes ? 'a yes' : 'nothing but no'} leaves a limit of ${limit}`, async ({
    page,
    operator,
  }) => {
    await openSession(page, 'lucia');
    await page.goto('/#/LimitsPage');
    const day = page.getByLabel('Cada día');
    await expect(day).toHaveValue('600');
    await day.fill('1.200');
    await day.press('Enter');
    const dialog = page.locator('limits-formul-page');
    const press = (name: string) => dialog.getByRole('button', { name, exact: true }).click();
    await press('Continuar');
    await press('Comenzar test');
    // An answer can be taken back.
    await press('Sí');
    await page.goBack();
    for (let number = 1; number <= 10; number += 1) {
      await expect(dialog).toContainText(`Pregunta ${number} de 10`);
      await press(number === yes ? 'Sí' : 'No');
    }
    await close(page, outcome);
    await expect(page.getByText(`Ahora: ${limit}`)).toBeVisible();

    const [{ query }] = await operator.requests('AppendLimitsSurvey');
    const { surveyContent, ...rest } = query;
    expect(rest).toEqual({
      isApproved: String(!yes),
      newAmountDay: '1200',
      newAmountWeek: '1500',
      newAmountMonth: '3000',
    });
    const lines = surveyContent.split('\r\n');
    expect(lines).toHaveLength(21);
    expect(lines[0]).toBe('¿Piensas en el juego a menudo, tambien cuando haces otras cosas?');
    expect(lines.filter((line) => line === 'Si')).toHaveLength(yes ? 1 : 0);
  });
}

test('whoever excludes himself is logged out, and stays when that is refused', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  const exclude = async () => {
    await page.goto('/#/SelfExclusion');
    await page.getByLabel('Día').selectOption('31');
    await page.getByLabel('Mes').selectOption('Febrero');
    await page.getByLabel('Año').selectOption({ index: 3 });
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(page.getByText('Elige una fecha correcta.')).toBeVisible();
    await page.getByLabel('Mes').selectOption('Marzo');
    await expect(page.getByText(/No podrás entrar en tu cuenta hasta el 31\/03/)).toBeVisible();
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(alert(page, /hasta el 31\/03.*En tu cuenta tienes 250€/s)).toBeVisible();
    await page.getByRole('button', { name: 'Sí, excluirme' }).click();
  };
  const isLoggedIn = async () => {
    const answer = await page.request.get('/tvexonline/account/GetCurrentUser');
    return ((await answer.json()) as { status: string }).status === 'ok';
  };
  await operator.script({ path: 'CreateSelfExclusion', json: { success: false } });
  await exclude();
  await close(page, 'No hemos podido activar tu autoexclusión');
  expect(await isLoggedIn()).toBe(true);

  await exclude();
  await close(page, 'Tu autoexclusión ha empezado');
  await expect(page.locator('home-page').getByRole('button', { name: 'Entrar' })).toBeVisible();
  expect(await isLoggedIn()).toBe(false);
});

test('who extends an ended exclusion is asked until he has decided', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  await page.goto('/');
  await page.getByRole('button', { name: 'Entrar' }).first().click();
  await logIn(page, 'irene');
  await alert(page, '¿Desea prorrogarlo?').getByRole('button', { name: 'Sí' }).click();
  await expect(page.locator('selfexclusion-page')).toBeVisible();
  await page.reload();
  await expect(page.locator('selfexclusion-page')).toBeVisible();
  await page.evaluate(() => history.back());
  await alert(page, '¿Desea prorrogarlo?').getByRole('button', { name: 'NO' }).click();
  await expect(page.locator('home-page')).toBeVisible();
  await page.reload();
  await expect(page.locator('home-page')).toBeVisible();
});
