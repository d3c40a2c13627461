/*
 * Logs in different kinds of customers and checks the dialogs, the open page and the session that
 * follow. A test usually chooses the licence, features and scripted replies first; then
 * `startWithLogin` opens the login dialog and submits it for a username, which decides how the
 * operator answers. `expectLogins` counts the requests that follow a completed login, so it tells
 * one login from a missing or repeated one. The tests after that cover the transfer of an account,
 * a forgotten password, the page that opens after a login, and logins that fail.
 */
import type { Page } from '@playwright/test';
import { expect, test, waitUntilClickable } from './fixtures.ts';
import type { Operator } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

async function startWithLogin(page: Page, username: string): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // Opens the dialog through the global `thisRef`, without a button of the page. The visible home
  // page before it shows that the application has started.
  await page.evaluate(() => (globalThis as never as { thisRef: { openLogin(): void } }).thisRef.openLogin());
  await logIn(page, username);
}

/** Expects `count` completed logins: the application requests "home/index" once after each. */
async function expectLogins(operator: Operator, count: number): Promise<void> {
  // The poll ends as soon as the number is right and does not notice later requests. To exclude a
  // second login, a test has to wait and check again.
  await expect.poll(async () => (await operator.requests('/home/index')).length).toBe(count);
}

/** The dialogs after the login of each kind of customer, in their order, as "title: button to click" or "button". */
const customers = [
  { user: 'Lucia', kind: 'any customer', licence: 'nacional', answers: ['Bienvenido: OK'] },
  { user: 'lucia', kind: 'a Mexican customer', licence: 'mexico', answers: [] },
  {
    user: 'nuria',
    kind: 'a customer who accepts new terms',
    licence: 'nacional',
    answers: ['LEIDO Y ACEPTO', 'Bienvenido: OK'],
  },
  {
    user: 'nuria',
    kind: 'a Colombian customer with new terms',
    licence: 'colombia',
    answers: ['Importante: Confirmar', 'Bienvenido: OK'],
  },
  {
    user: 'pablo',
    kind: 'a customer with a new privacy policy',
    licence: 'nacional',
    answers: ['Importante: Confirmar', 'Bienvenido: OK'],
  },
  {
    user: 'irene',
    kind: 'a customer back from a self-exclusion',
    licence: 'colombia',
    answers: ['Importante: NO', 'Bienvenido: OK'],
  },
  {
    user: 'sergio',
    kind: 'a customer with limits to confirm',
    licence: 'colombia',
    answers: ['Importante: Sí, deseo confirmarlo', 'Bienvenido: OK'],
  },
  {
    user: 'elena',
    kind: 'a customer with an old password',
    licence: 'nacional',
    answers: ['Bienvenido: OK', ': OK'],
  },
  {
    user: 'elena',
    kind: 'a customer with an old password, with the new login services',
    licence: 'nacional',
    features: { NewLoginServices: 'true' },
    answers: ['Bienvenido: OK', ': OK'],
  },
];

for (const { user, kind, licence, answers, features = {} } of customers) {
  test(`the login of ${kind} is completed once`, async ({ page, operator, isMobile }) => {
    test.skip(!isMobile, 'the same on desktops');
    await operator.reset({ licence });
    await operator.patch({ features });
    await startWithLogin(page, user);
    for (const answer of answers) {
      // Reversing puts the button first, also when there is no title: "Importante: NO" gives "NO"
      // and "Importante", while "LEIDO Y ACEPTO" gives only a button. With a missing or empty
      // title, as in ": OK", the button is searched on the whole page.
      const [button, title] = answer.split(': ').reverse();
      const dialog = title ? page.getByRole('alertdialog', { name: title }) : page;
      await dialog.getByRole('button', { name: button, exact: true }).click();
    }
    await expectLogins(operator, 1);
    await expect(page.locator('login-page')).toBeHidden();
    // Leaves time for a second completion, which the repeated check would then count.
    await page.waitForTimeout(800);
    await expectLogins(operator, 1);
  });
}

// The two questions react differently to back navigation: one closes and the login goes on to the
// welcome message, the other stays until it is answered.
for (const { user, question, operation, staysOpen } of [
  {
    user: 'sergio',
    question: 'Existe un cambio de límites pendiente',
    operation: 'UpdateLimitsColombia',
    staysOpen: false,
  },
  {
    user: 'irene',
    question: 'Ha finalizado tu periodo de Autoexclusion',
    operation: 'RemoveSelfExclusion',
    staysOpen: true,
  },
])
  test(`back navigation does not answer "${question}"`, async ({ page, operator }) => {
    await operator.reset({ licence: 'colombia' });
    await startWithLogin(page, user);
    const prompt = page.getByRole('alertdialog').filter({ hasText: question });
    await expect(prompt).toBeVisible();
    await waitUntilClickable(page);
    await page.goBack();
    if (staysOpen) {
      await page.keyboard.press('Escape');
      await page.waitForTimeout(500);
      await expect(prompt).toBeVisible();
    } else await closeWelcome(page);
    // Leaving a question must not count as consent, so the operation behind it may not have been
    // requested.
    expect(await operator.requests(operation)).toEqual([]);
    if (staysOpen) await prompt.getByRole('button', { name: 'NO', exact: true }).click();
  });

test.describe('an account of the Madrid licence', () => {
  test.beforeEach(async ({ operator }) => {
    await operator.reset({ licence: 'madrid' });
    await operator.patch({ features: { MadridMigrationEnabled: 'true' } });
  });

  test('moves to the national licence after the customer has entered the missing data', async ({
    page,
    operator,
  }) => {
    await startWithLogin(page, 'marta');
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await page.getByLabel('Tipo de documento').selectOption('Pasaporte');
    // Five characters, one fewer than the message asks for; "X12345" below has exactly six.
    await page.getByLabel('Número de documento').fill('X1234');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.getByText('al menos 6 caracteres')).toBeVisible();
    await page.getByLabel('Número de documento').fill('X12345');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expectLogins(operator, 1);
    // The array must match in length too, so this also proves that the number that was too short
    // has not been sent.
    expect(await operator.requests('AddDocIdAndType')).toMatchObject([
      { query: { docNumber: 'X12345', docType: '754310002' } },
    ]);
    await expect(page.locator('document-number-modal')).toBeHidden();

    // The account keeps the national licence on the site of Madrid, since it needs that for deposits.
    const method = page.getByRole('button', { name: 'Bizum' });
    await page.goto('/#/CashierPage');
    await expect(method).toBeVisible();
    // Going to the cashier changes only the hash and keeps the application running. The reload
    // starts it again and shows that the licence is not just held in memory.
    await page.reload();
    await expect(method).toBeVisible();
  });

  test('is logged in unchanged when it cannot be moved, and the cashier says what to do', async ({
    page,
    operator,
  }) => {
    // The refusal is scripted before the login. It must not stop the login, which still has to be
    // completed once.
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

test('a blocked customer can request a new password in the same dialog', async ({ page, operator }) => {
  await startWithLogin(page, 'bruno');
  await expect(page.getByText('Tu cuenta está bloqueada')).toBeVisible();
  await page.getByRole('button', { name: 'Recupérala' }).click();

  // Submits the empty form first. The single request expected at the end shows that this attempt
  // was not sent.
  await page.getByRole('button', { name: 'Enviar' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByLabel('Usuario o correo').fill('bruno');
  // Types key by key, so the field handles each character as it does for a customer: the letter is
  // dropped and "12" remains.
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

test.describe('after a login', () => {
  // Limited to the home page, because the login dialog has a button with the same name.
  const enter = (page: Page) => page.locator('home-page').getByRole('button', { name: 'Entrar' });

  test('the requested page opens, also from a page that is recreated after the login', async ({ page }) => {
    await page.goto('/#/TolvanMillionPage');
    await expect(page.locator('promotion-site-page')).toBeVisible();
    // The event is dispatched directly, so the entry does not have to be visible and the menu can
    // stay closed.
    await page.locator('user-menu').getByText('Mis apuestas').dispatchEvent('click');
    await logIn(page);
    await closeWelcome(page);
    await expect(page).toHaveURL(/#\/misApuestasPage$/);
    // The page must still be there after a while, and not be replaced by a late navigation.
    await page.waitForTimeout(800);
    await expect(page.locator('misApuestas-page')).toBeVisible();
  });

  for (const [what, link] of [
    ['a private page', 'PersonalInfoPage'],
    ['a link', 'HomePage?afterloginurl=PersonalInfoPage'],
  ]) {
    test(`${link} opens the personal data, unless the customer has closed the login`, async ({ page }) => {
      await page.goto(`/#/${link}`);
      const dialog = page.locator('login-page');
      // A private page asks for the login by itself; with the link, the customer has to start it
      // on the home page.
      if (what === 'a link') await enter(page).click();
      await logIn(page);
      await closeWelcome(page);
      await expect(page.locator('personal-info-page')).toBeVisible();

      await page.evaluate('rootComponentRef.component.doLogout()');
      await expect(page.locator('personal-info-page')).toHaveCount(0);
      // Leaves the site, so that the next address loads the application anew. A mere change of the
      // hash would keep its state.
      await page.goto('about:blank');
      await page.goto(`/#/${link}`);
      if (what === 'a link') await enter(page).click();
      // Closing the dialog gives up the requested page: the next login must leave the customer on
      // the home page.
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

// With `keepEffect` the operator opens the session although the reply is useless, and the
// application must find it without another login. Otherwise there is no session and the customer
// logs in again in the same dialog.
for (const keepEffect of [false, true]) {
  test(`a login without a valid reply shows a general error, and ${keepEffect ? 'the session that it has opened is found' : 'can be repeated'}`, async ({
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

test('the status 401 refuses a login with one message', async ({ page, operator }) => {
  await operator.script({ path: 'loginjson', status: 401 });
  await startWithLogin(page, 'lucia');
  await expect(page.getByRole('alertdialog')).toContainText('Comprueba tus datos');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // No dialog may be left after one click, so the status has not produced a second, general
  // message.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await logIn(page);
  await closeWelcome(page);
});

test('a refused login shows the reason, and can be repeated', async ({ page, operator }) => {
  await startWithLogin(page, 'hugo');
  await expect(page.getByText('autoexcluida')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // The dialog is still open, and `logIn` replaces the refused name with its default customer.
  // Only this second attempt may count as completed.
  await logIn(page);
  await closeWelcome(page);
  await expectLogins(operator, 1);
});
