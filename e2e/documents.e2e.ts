import { expect, openSession, test } from './fixtures.ts';

test('a customer is led to his documents, tells his profession first, and photographs himself', async ({
  page,
  operator,
}) => {
  await openSession(page);
  await operator.patch({
    customer: { username: 'mateo', profile: { Profesion: '' } },
    features: { FreeBetAccountVerification: 'true' },
  });
  // Free bets wait for documents.
  await page.goto('/#/FreeBetsPage');
  await page.getByRole('button', { name: 'Verificar' }).click();
  const records = page.locator('document-verification-page cs-verification-item');
  await expect(records).toContainText('Verificación rechazada: No se lee el número de cuenta.');

  const start = page.getByRole('button', { name: 'DNI/NIF' });
  await start.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('personal-info-page')).toBeVisible();
  await operator.patch({ customer: { username: 'mateo', profile: { Profesion: 'Luthier' } } });
  await page.goBack();

  await start.click();
  const camera = page.locator('document-verification-step-2-page');
  for (const press of [/capturar/, /capturar/, 'Hacer la foto', 'Hacer la foto']) {
    await camera.getByRole('button', { name: press }).click();
    await camera.getByRole('button', { name: 'Continuar' }).click();
  }
  await page.getByRole('alertdialog').filter({ hasText: 'Hemos verificado' }).getByRole('button').click();
  await expect(camera).toHaveCount(0);
  await expect(records.first()).toContainText('Aprobado');
  // Small pictures, whatever the camera took.
  const [{ body }] = await operator.requests('SendFrontImages');
  const png = Buffer.from((body as { Base64Image: string }).Base64Image, 'base64');
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([600, 450]);
});
