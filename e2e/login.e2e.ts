import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import type { Operator } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

async function startWithLogin(page: Page, username: string): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(() => (globalThis as never as { thisRef: { openLogin(): void } }).thisRef.openLogin());
  await logIn(page, username);
}

/** Every login that reaches the application asks the server this once. */
async function expectLogins(operator: Operator, count: number): Promise<void> {
  await expect.poll(async () => (await operator.requests('/home/index')).length).toBe(count);
}

/** What customers in each state answer, dialog by dialog, until they are logged in. */
const ways = [
  { user: 'Lucia', who: 'any customer', licence: 'nacional', answers: ['Bienvenido: OK'] },
  { user: 'lucia', who: 'a Mexican customer', licence: 'mexico', answers: [] },
  {
    user: 'nuria',
    who: 'a customer who reads the new terms',
    licence: 'nacional',
    answers: ['LEIDO Y ACEPTO', 'Bienvenido: OK'],
  },
  {
    user: 'nuria',
    who: 'a customer with new terms abroad',
    licence: 'colombia',
    answers: ['Importante: Confirmar', 'Bienvenido: OK'],
  },
  {
    user: 'pablo',
    who: 'a customer with a new privacy policy',
    licence: 'nacional',
    answers: ['Importante: Confirmar', 'Bienvenido: OK'],
  },
  {
    user: 'irene',
    who: 'a customer back from a self-exclusion',
    licence: 'colombia',
    answers: ['Importante: NO', 'Bienvenido: OK'],
  },
  {
    user: 'sergio',
    who: 'a customer with limits to confirm',
    licence: 'colombia',
    answers: ['Importante: Sí, deseo confirmarlo', 'Bienvenido: OK'],
  },
  {
    user: 'elena',
    who: 'a customer with an old password',
    licence: 'nacional',
    answers: ['Bienvenido: OK', ': OK'],
  },
  {
    user: 'elena',
    who: 'a customer with an old password, at the login services',
    licence: 'nacional',
    features: { NewLoginServices: 'true' },
    answers: ['Bienvenido: OK', ': OK'],
  },
];

for (const { user, who, licence, answers, features = {} } of ways) {
  test(`the application hears once of the login of ${who}`, async ({ page, operator, isMobile }) => {
    test.skip(!isMobile, 'the same on desktops');
    await operator.reset({ licence });
    await operator.patch({ features });
    await startWithLogin(page, user);
    for (const answer of answers) {
      const [button, title] = answer.split(': ').reverse();
      const dialog = title ? page.getByRole('alertdialog', { name: title }) : page;
      await dialog.getByRole('button', { name: button, exact: true }).click();
    }
    await expectLogins(operator, 1);
    await expect(page.locator('login-page')).toBeHidden();
    await page.waitForTimeout(800);
    await expectLogins(operator, 1);
  });
}

test.describe('an account of the Madrid licence', () => {
  test.beforeEach(async ({ operator }) => {
    await operator.reset({ licence: 'madrid' });
    await operator.patch({ features: { MadridMigrationEnabled: 'true' } });
  });

  test('moves to the national licence once the customer has given what is missing', async ({
    page,
    operator,
  }) => {
    await startWithLogin(page, 'marta');
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await page.getByLabel('Tipo de documento').selectOption('Pasaporte');
    await page.getByLabel('Número de documento').fill('X1234');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('al menos 6 caracteres')).toBeVisible();
    await page.getByLabel('Número de documento').fill('X12345');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expectLogins(operator, 1);
    expect(await operator.requests('AddDocIdAndType')).toMatchObject([
      { query: { docNumber: 'X12345', docType: '754310002' } },
    ]);
    await expect(page.locator('document-number-modal')).toBeHidden();

    // It stays there, though the site is that of Madrid: nobody could pay in otherwise.
    const method = page.getByRole('button', { name: 'Bizum' });
    await page.goto('/#/CashierPage');
    await expect(method).toBeVisible();
    await page.reload();
    await expect(method).toBeVisible();
  });

  test('is logged in as it is when nothing can be moved, and reads what to do about that in the cashier', async ({
    page,
    operator,
  }) => {
    await operator.script({ path: '/MigrateMadridUser', times: 9, json: { success: false, action: 2 } });
    await startWithLogin(page, 'lucia');
    await closeWelcome(page);
    await expectLogins(operator, 1);
    for (const section of ['deposit', 'withdrawals']) {
      await page.goto(`/#/CashierPage?section=${section}`);
      await expect(page.locator('page-cashier')).toContainText('vuelve a entrar para pasarla a la nacional');
      await expect(page.locator('page-cashier contact-line a')).toBeVisible();
    }
  });
});

test('a blocked customer asks for a new password in the same dialog', async ({ page, operator }) => {
  await startWithLogin(page, 'bruno');
  await expect(page.getByText('Tu cuenta está bloqueada')).toBeVisible();
  await page.getByRole('button', { name: 'Recupérala' }).click();

  await page.getByRole('button', { name: 'Enviar' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByLabel('Usuario o correo').fill('bruno');
  await page.getByLabel('Números de la imagen').pressSequentially('12a');
  await expect(page.getByLabel('Números de la imagen')).toHaveValue('12');
  await operator.script({ path: '/ForgotPassword', json: { status: 'ok' } });
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(page.getByText('Te hemos enviado un correo')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByLabel('Contraseña', { exact: true })).toBeVisible();
  expect(await operator.requests('/ForgotPassword')).toMatchObject([
    { query: { userName: 'bruno', captcha: '12' } },
  ]);
});

test.describe('where a login leads', () => {
  const enter = (page: Page) => page.locator('home-page').getByRole('button', { name: 'Entrar' });

  test('to what the customer has wanted, also from a page that is shown anew to customers', async ({
    page,
  }) => {
    await page.goto('/#/TolvanMillionPage');
    await expect(page.locator('promotion-site-page')).toBeVisible();
    await page.locator('user-menu').getByText('Mis apuestas').dispatchEvent('click');
    await logIn(page);
    await closeWelcome(page);
    await expect(page).toHaveURL(/#\/misApuestasPage$/);
    await page.waitForTimeout(800);
    await expect(page.locator('misApuestas-page')).toBeVisible();
  });

  for (const [what, link] of [
    ['a private page', 'PersonalInfoPage'],
    ['a link', 'HomePage?afterloginurl=PersonalInfoPage'],
  ]) {
    test(`to what ${what} has named, unless the customer closes the login`, async ({ page }) => {
      await page.goto(`/#/${link}`);
      const dialog = page.locator('login-page');
      if (what === 'a link') await enter(page).click();
      await logIn(page);
      await closeWelcome(page);
      await expect(page.locator('personal-info-page')).toBeVisible();

      await page.evaluate('rootComponentRef.component.doLogout()');
      await expect(page.locator('personal-info-page')).toHaveCount(0);
      await page.goto('about:blank');
      await page.goto(`/#/${link}`);
      if (what === 'a link') await enter(page).click();
      await dialog.getByRole('button', { name: 'Cerrar' }).click();
      await expect(dialog).toHaveCount(0);
      await enter(page).click();
      await logIn(page);
      await closeWelcome(page);
      await expect(page.getByRole('button', { name: 'Mi cuenta' })).toBeVisible();
      await page.waitForTimeout(800);
      await expect(page).toHaveURL(/#\/HomePage/);
    });
  }
});

for (const keepEffect of [false, true]) {
  test(`a login without an answer blames nobody, and ${keepEffect ? 'leaves no session unseen' : 'works the next time'}`, async ({
    page,
    operator,
  }) => {
    await operator.script({ path: 'loginjson', text: 'null', keepEffect });
    await startWithLogin(page, 'lucia');
    await expect(page.getByRole('alertdialog')).toContainText('No hemos podido completar la operación');
    await page.getByRole('alertdialog').getByRole('button').click();
    if (!keepEffect) {
      await logIn(page);
      await closeWelcome(page);
    }
    await expect(page.getByRole('button', { name: 'Mi cuenta' })).toBeVisible();
    await expect(page.locator('login-page')).toHaveCount(0);
  });
}

test('a login that the server answers with 401 is refused, once', async ({ page, operator }) => {
  await operator.script({ path: 'loginjson', status: 401 });
  await startWithLogin(page, 'lucia');
  await expect(page.getByRole('alertdialog')).toContainText('Comprueba tus datos');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await logIn(page);
  await closeWelcome(page);
});

test('a refused customer reads why, and can try again', async ({ page, operator }) => {
  await startWithLogin(page, 'hugo');
  await expect(page.getByText('autoexcluida')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await logIn(page);
  await closeWelcome(page);
  await expectLogins(operator, 1);
});
