import { expect, openSession, test } from './fixtures.ts';

test('a customer deposits at a provider, and sees his money', async ({ page, operator, isMobile }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
  if (isMobile) {
    await page.getByRole('button', { name: '20€' }).first().click();
    await page.keyboard.type('35');
    await page.getByRole('button', { name: 'Ok' }).click();
  } else {
    const amount = page.getByLabel('Importe de deposito');
    await amount.fill('5');
    await page.getByRole('button', { name: 'Depositar' }).click();
    await page.getByRole('alertdialog', { name: 'Atención' }).getByRole('button').click();
    await expect(amount).toHaveValue('10');
    await amount.fill('35');
    await page.getByRole('button', { name: 'Depositar' }).dblclick();
  }
  const provider = page.frameLocator('site-frame iframe');
  await provider.getByRole('button', { name: 'Pagar', exact: true }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('35€');
  expect(await operator.requests('GetEpgPaymentCard')).toMatchObject([{ query: { amount: '35' } }]);
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('page-cashier')).toHaveCount(0);
  await expect(page.getByText('285€').filter({ visible: true }).first()).toBeVisible();
});

test('a provider that has a site of its own leads back to the cashier, which tells the result once', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'Bizum' }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
  await page.getByRole('button', { name: 'Pago rechazado por el proveedor' }).click();
  const failure = page.locator('cashier-request-info-ko');
  await expect(failure).toContainText('El proveedor ha rechazado el pago.');
  await failure.getByRole('button', { name: 'Aceptar' }).click();
  await page.getByRole('button', { name: 'Local Tolvan' }).click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  await expect(failure).toHaveCount(0);
});
