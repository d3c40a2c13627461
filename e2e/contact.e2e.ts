/*
 * Sends the contact form and the request for a call, with missing, wrong and right input. The
 * messages on the screen show how each attempt ended, and the requests recorded by the operator
 * show what was really sent.
 */
import { expect, openSession, solveCaptcha, test } from './fixtures.ts';

test('the contact form keeps the message until it has been sent', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/ContactPage');
  const text = page.getByLabel('Mensaje');
  const send = page.getByRole('button', { name: 'Enviar' });
  await expect(page.getByLabel('Nombre')).toHaveValue('Lucia Robledal');
  await page.getByLabel('Teléfono móvil').fill('12');
  // The text travels in the query, where an unescaped &, + or # would split or change it, so it is
  // compared again at the end.
  await text.fill('¿Qué pasa con 1 & 2 + 3 #4?');
  await send.click();
  await expect(page.getByText('tienes que aceptar la política')).toBeVisible();
  await page.getByRole('checkbox').check();
  await page.getByLabel('Números de la imagen').fill('1');
  await send.click();
  await expect(page.getByText('Los números no coinciden')).toBeVisible();

  // The privacy policy opens over the form, which is unchanged after back navigation.
  await page.getByRole('button', { name: 'política de privacidad' }).click();
  await expect(page.locator('information-page')).toBeVisible();
  await page.goBack();
  await operator.script({ path: 'sendHelpMail', status: 500 });
  await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
  await send.click();
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  // Nothing is typed again after the error: the form must have kept its fields for this send to
  // succeed.
  await send.click();
  await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
  await expect(text).toHaveValue('');
  const sent = await operator.requests('sendHelpMail');
  expect(sent.at(-1)!.query).toMatchObject({
    userName: 'lucia',
    phone: '12',
    comment: '¿Qué pasa con 1 & 2 + 3 #4?',
  });
});

test('a double click requests one call', async ({ page, operator }) => {
  await page.goto('/#/CallMePage');
  await page.getByLabel('Teléfono').fill('612 345 678');
  await page.getByRole('checkbox').check();
  await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
  // The answer takes 700 ms, so the second click falls while the first request is still open.
  await operator.script({ path: 'PhoneCallRegister', delay: 700 });
  await page.getByRole('button', { name: 'Llamadme' }).dblclick();
  await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
  await expect(page.locator('home-page')).toBeVisible();
  // The match includes the length of the list, which proves a single call. The spaces are gone:
  // '612 345 678' is sent as '612345678'.
  expect(await operator.requests('PhoneCallRegister')).toMatchObject([{ query: { number: '612345678' } }]);
});
