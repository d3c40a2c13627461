/*
 * Covers the pages on which a logged-in customer edits personal data, password and contact
 * preferences, including replies that fail, get lost or report an expired session. A session is
 * opened first, the operator is told how to answer a coming request, and the form is then used
 * through its labels. At the end the requests that the operator has recorded are compared with
 * what was entered, because the screen alone does not show what was sent.
 */
import { expect, openSession, test, waitUntilClickable } from './fixtures.ts';

test('a customer changes his data and password', async ({ page, operator }) => {
  await openSession(page, 'mateo');
  await page.goto('/#/PersonalInfoPage');
  const address = page.getByLabel('Dirección');
  await expect(address).toHaveValue(/Olmo/);
  await address.fill('');
  await page.getByRole('button', { name: 'Guardar' }).click();
  await expect(page.getByText('Escribe tu dirección.')).toBeVisible();
  await expect(address).toBeFocused();
  await expect(address).toHaveAttribute('aria-invalid', 'true');
  // The characters &, = and + have a meaning in form encoding, so the address arrives intact only
  // if it is escaped.
  await address.fill('Calle A & B = 3 + 1');
  await page.getByLabel('Otra profesión').fill('Luthier');
  // An occupation that is typed by hand leaves the list at its placeholder. The request below
  // carries the typed text in both Profesion and Otra.
  await expect(page.getByLabel('Seleccione una opcion')).toHaveValue('Seleccione una opcion');
  await page.getByRole('button', { name: 'Guardar' }).click();
  await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
  expect(await operator.requests('UpdateData')).toMatchObject([
    { body: { Direccion: 'Calle A & B = 3 + 1', Profesion: 'Luthier', Otra: 'Luthier', NIF: '50010200T' } },
  ]);

  await page.getByRole('button', { name: 'Cambiar' }).click();
  const [oldPassword, newPassword, repetition] = [
    'Contraseña',
    'Contraseña nueva',
    'Repite la contraseña nueva',
  ].map((label) => page.locator('change-password-page').getByLabel(label, { exact: true }));
  await oldPassword.fill('wrong');
  await newPassword.fill('Mateo1234');
  await repetition.fill('Mateo1234');
  // The messages about the new password are checked after the focus has left the last field.
  await repetition.blur();
  await expect(page.getByText('No puede contener tu nombre.')).toBeVisible();
  // The repetition still holds the old text at this point, so the two fields differ until it is
  // filled again.
  await newPassword.fill('Nueva&1234');
  await expect(page.getByText('Las dos contraseñas no son iguales.')).toBeVisible();
  await repetition.fill('Nueva&1234');
  await page.getByRole('button', { name: 'Enviar' }).click();
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  await oldPassword.fill('demo1234');
  // The reply never arrives, so the application cannot know the outcome and has to say so. The
  // retry with the same old password is then accepted.
  await operator.script({ path: 'ResetPassword', lost: true });
  await oldPassword.press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText('no sabemos si tu contraseña ha cambiado');
  await page.getByRole('alertdialog').getByRole('button').click();
  await waitUntilClickable(page);
  await oldPassword.press('Enter');
  await expect(page.getByRole('alertdialog', { name: 'Info' })).toBeVisible();
  await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
  await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
  await expect(page.getByLabel('Dirección')).toHaveValue('Calle A & B = 3 + 1');
});

test('a customer changes the contact preferences, also when the current ones could not be loaded', async ({
  page,
  operator,
}) => {
  await openSession(page, 'elena');
  const save = page.getByRole('button', { name: 'Guardar' });
  const unchanged = page.getByRole('alertdialog').filter({ hasText: 'No has cambiado' });
  // Neither pass knows the current preferences. Leaving SMS unchecked sends null for it, and
  // checking it sends true, as the first two requests below show.
  for (const allowsSms of [false, true]) {
    await operator.script({ path: 'GetNotificationsAllowed', json: { status: 5 } });
    // The wait has to begin before the navigation, or a quick reply would be missed. The box is
    // set only after the reply has ended, so that loading cannot overwrite it.
    const loaded = page.waitForResponse(/GetNotificationsAllowed/);
    await page.goto('/#/ComunicationPage');
    await (await loaded).finished();
    await page.getByLabel('SMS').setChecked(allowsSms);
    await save.click();
    await expect(page.locator('home-page')).toBeVisible();
  }

  await page.goto('/#/ComunicationPage');
  await expect(page.getByLabel('SMS')).toBeChecked();
  // Saving without a change only shows a message. The list below would have a fourth request if
  // this click sent one.
  await save.click();
  await unchanged.getByRole('button').click();
  await page.getByLabel('Llamada').check();
  await page.getByLabel('Alertas').check();
  await expect(page.getByLabel('todos')).toBeDisabled();
  await page.getByLabel('SMS').uncheck();
  await expect(page.getByLabel('todos')).not.toBeChecked();
  await save.click();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await operator.requests('UpdateNotificationsAllowed')).toMatchObject([
    { body: { AllowSendSMS: null, AllowSendEmail: null, AllowSendPhoneCall: null, AllowSendFax: null } },
    { body: { AllowSendSMS: true, AllowSendEmail: null, AllowSendPhoneCall: null, AllowSendFax: null } },
    { body: { AllowSendSMS: false, AllowSendEmail: true, AllowSendPhoneCall: true, AllowSendFax: true } },
  ]);
});

test('an expired session shows a message instead of empty data', async ({ page, operator }) => {
  await openSession(page, 'elena');
  await operator.script({ path: 'GetUserData', json: { success: false, sessionOut: true } });
  await page.goto('/#/PersonalInfoPage');
  await page.getByRole('alertdialog').filter({ hasText: 'ha caducado' }).getByRole('button').click();
  await expect(page.locator('home-page')).toBeVisible();
});
