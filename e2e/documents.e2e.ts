/*
 * Drives the customer's document pages through three scenarios: an upload followed by an identity
 * check, an identity check that first asks for a profession, and a camera dialog whose script
 * never arrives. Both complete checks go through `takePhotos`, which needs the camera element to
 * be open and returns once it is gone. What the application has sent is read back from the
 * simulated operator, while the outcome is read from the list of records on the page.
 */
import type { Locator } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const photo = (name: string) => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    '<svg xmlns="http://www.w3.org/2000/svg" width="1800" height="1200"><rect width="900" height="1200"/></svg>',
  ),
});

/** Takes photos of both sides of the identity card, and two of the face. */
async function takePhotos(camera: Locator): Promise<void> {
  // Each round takes one photo and confirms it. No explicit wait is needed between rounds, since a
  // click waits until the button of the next step is there.
  for (const name of [/capturar/, /capturar/, 'Hacer la foto', 'Hacer la foto']) {
    await camera.getByRole('button', { name }).click();
    await camera.getByRole('button', { name: 'Continuar' }).click();
  }
  // This alert lies outside the camera element, so the search starts again from the page.
  await camera
    .page()
    .getByRole('alertdialog')
    .filter({ hasText: 'Hemos verificado' })
    .getByRole('button')
    .click();
  await expect(camera).toHaveCount(0);
}

test('a customer uploads the photo of a document, and takes photos for the identity check', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=documents');
  const choose = async (file: ReturnType<typeof photo>) => {
    // The wait must begin before the click, or the event could be missed. It is awaited only
    // afterwards, since the click is what causes it.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Justificante Bancario' }).click();
    await (await chooser).setFiles(file);
  };
  // One question mark is no image, so this must end in an error. It must not reach the operator
  // either: the list of requests below has exactly one entry.
  await choose({ ...photo('roto.png'), buffer: Buffer.from('?') });
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  // The space and the `&` must arrive unchanged in `docName`.
  await choose(photo('mi banco & yo.svg'));
  await page.getByRole('alertdialog', { name: 'Confirmar' }).getByRole('button', { name: 'Aceptar' }).click();
  await page.getByRole('alertdialog').filter({ hasText: 'Hemos recibido' }).getByRole('button').click();
  const records = page.locator('cs-verification-item');
  await expect(records).toContainText('Se está revisando');
  // The base64 of the SVG would begin with `P`, for its first character `<`. Another beginning
  // shows that the page has converted the picture before sending it.
  expect(await operator.requests('AddDocVerification')).toMatchObject([
    {
      body: {
        type: '754310001',
        docName: 'mi banco & yo.svg',
        doc: expect.stringMatching(/^\/9j\//),
      },
    },
  ]);

  await page.getByRole('button', { name: 'Iniciar Verificación' }).click();
  const camera = page.locator('cashier-document-verification');
  await takePhotos(camera);
  await expect(records.first()).toContainText('Aprobado');
});

test('the identity check starts once the customer has entered a profession', async ({ page, operator }) => {
  await openSession(page);
  await operator.patch({
    customer: { username: 'mateo', profile: { Profesion: '' } },
    features: { FreeBetAccountVerification: 'true' },
  });
  // Free bets require verified documents.
  await page.goto('/#/FreeBetsPage');
  await page.getByRole('button', { name: 'Verificar' }).click();
  const records = page.locator('document-verification-page cs-verification-item');
  await expect(records).toContainText('Verificación rechazada: No se lee el número de cuenta.');

  const start = page.getByRole('button', { name: 'DNI/NIF' });
  // Without a profession this click leads to an alert and on to the personal data. The same button
  // must open the camera after the return.
  await start.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('personal-info-page')).toBeVisible();
  await operator.patch({ customer: { username: 'mateo', profile: { Profesion: 'Luthier' } } });
  await page.goBack();

  await start.click();
  const camera = page.locator('document-verification-step-2-page');
  await takePhotos(camera);
  await expect(records.first()).toContainText('Aprobado');
  // The photos are sent in a small size, whatever that of the camera.
  const [{ body }] = await operator.requests('SendFrontImages');
  // A PNG starts with 8 bytes of signature, 4 of chunk length and 4 of chunk type, so the width is
  // at byte 16 and the height at byte 20, both big-endian.
  const png = Buffer.from((body as { Base64Image: string }).Base64Image, 'base64');
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([600, 450]);
});

test('the camera dialog can be closed while its script still loads', async ({ page }) => {
  // A handler that neither answers nor continues the request leaves it pending, so the spinner
  // stays for the whole test.
  await page.route(/veridas\/cv\.js/, () => undefined);
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=documents');
  await page.getByRole('button', { name: 'Iniciar Verificación' }).click();
  const camera = page.locator('cashier-document-verification');
  await expect(camera.locator('.spinner')).toBeVisible();
  await camera.getByRole('button', { name: 'Cerrar' }).click();
  await expect(camera).toHaveCount(0);
});
