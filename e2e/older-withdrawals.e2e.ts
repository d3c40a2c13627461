import { expect, isPhone, openSession, test, waitForFrame } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

test('after a refused withdrawal the customer uses another method, on the page of its provider', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await operator.patch({ refusals: [173] });
  await page.goto('/#/ChargeOnlinePage?optionselected=1');
  if (isPhone(page)) {
    // The page stays in the DOM below others, which have other payment methods.
    await expect(page.getByLabel('Clave de 4 cifras')).toBeVisible();
    await page.goto('/#/DepositOnlinePage');
    await expect(page.getByRole('button', { name: 'Bizum' })).toBeVisible();
    await page.goBack();
  }
  const send = page.getByRole('button', { name: 'Continuar' });
  await send.click();
  await page.getByLabel('Clave de 4 cifras').fill('0123');
  const amount = page.getByRole('textbox', { name: 'Importe' });
  await amount.fill('10');
  await expect(page.getByText('El importe mínimo es 20€.(error2007)')).toBeVisible();
  await amount.fill('20');
  await send.dblclick();
  const failure = page.locator('charge-payment-ko-page');
  await expect(failure).toContainText('No tienes saldo suficiente');
  await expect(failure).not.toContainText('Bizum');
  const query = { amt: '20', pin: '0123', phonenumber: expect.stringMatching(/^00034000\d{9}$/) };
  expect(await operator.requests('CreateHalCashPayment')).toMatchObject([{ query }]);

  await failure.getByRole('button', { name: 'Skrill' }).click();
  await page.getByRole('button', { name: '50€', exact: true }).click();
  await send.click();
  const provider = await waitForFrame(page, 'site-frame iframe');
  await provider.getByRole('button', { name: 'Cobrar', exact: true }).click();
  await expect(page.locator('charge-payment-ok-page')).toContainText('50€');
  await expect(page.getByText('200€').filter({ visible: true }).first()).toBeVisible();
});

test('the result of a withdrawal is shown over the page that the customer has opened meanwhile', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/');
  for (const [refusal, message] of [
    [173, 'No tienes saldo suficiente'],
    [0, 'Cobro solicitado'],
  ] as const) {
    await page.goto('/#/ChargeOnlinePage?optionselected=1');
    await page.getByLabel('Clave de 4 cifras').fill('0123');
    await operator.patch({ refusals: [refusal] });
    await operator.script({ path: 'CreateHalCashPayment', held: true });
    await page.getByRole('button', { name: 'Continuar' }).click();
    await page.evaluate(() => location.assign('#/misApuestasPage'));
    await expect(page.locator('misApuestas-page')).toBeVisible();
    await operator.release();
    const result = page.locator('ion-alert, ion-modal').filter({ hasText: message });
    await result.getByRole('button').last().click();
    await expect(result).toHaveCount(0);
    await expect(page).toHaveURL(/misApuestasPage$/);
  }
});

test('a link opens the withdrawals after the login, and a transfer is sent after its taxes are confirmed', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'colombia' });
  await operator.patch({ customer: { username: 'lucia', taxRate: 0.1 } });
  await page.goto('/#/ChargeOnlinePage');
  await logIn(page, 'lucia');
  await closeWelcome(page);
  await page.getByRole('button', { name: 'Transferencia' }).click();
  await expect(page.getByLabel('Titular de la cuenta')).toBeDisabled();
  const send = page.getByRole('button', { name: 'Continuar' });
  await send.click();
  await expect(page.getByText('Rellena este campo.')).toHaveCount(2);
  await page.getByLabel('Número de cuenta').fill('123-456 789');
  await page.getByLabel('Banco').selectOption('Bancolombia S.A.');
  await send.click();
  const confirmation = page.getByRole('alertdialog');
  await expect(confirmation).toContainText('$54.000');
  await confirmation.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('charge-payment-ok-page')).toContainText('$60.000');
  expect(await operator.requests('Payments/CreateOnlinePayment')).toMatchObject([
    {
      query: {
        ...{ incumbent: 'Lucia Robledal Fuentes', amount: '60000', account: '123-456789' },
        ...{ details: '7', typeaccount: 'ahorros' },
      },
    },
  ]);

  // Back navigation skips a form that has been sent.
  await page.goBack();
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page.locator('charge-online-page')).toBeHidden();

  // A withdrawal to a wallet needs no further data.
  await page.goto('/#/ChargeOnlinePage?optionselected=11');
  await send.click();
  await expect(page.getByText('$130.000').filter({ visible: true }).first()).toBeVisible();
  await expect(page.locator('charge-payment-ok-page').last()).toContainText('$60.000');
});

test('a customer creates a withdrawal code for a shop, and cancels it', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/ChargeTolvanPage');
  const amount = page.getByRole('textbox', { name: 'Importe' });
  await amount.fill('251');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByText('No tienes saldo suficiente')).toBeVisible();
  await amount.fill('12,90');
  await page.getByRole('button', { name: 'Más', exact: true }).click();
  await expect(amount).toHaveValue('22');
  await amount.fill('30,50');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  expect(await operator.requests('Payments/CreatePayment')).toMatchObject([{ query: { cantidad: '30.5' } }]);
  await page.getByRole('button', { name: 'Cancelar el código' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(amount).toHaveValue('20');
});

test('a customer cancels a pending withdrawal, which the history then shows as cancelled', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await page.request.get('/TransactionApi/Payments/CreateOnlinePayment?amount=40&account=ES1');
  await page.goto('/#/ChargeCancelPage');
  await page.getByRole('button', { name: 'Cancelar el cobro' }).click();
  await page.getByRole('alertdialog', { name: 'COBRO CANCELADO' }).getByRole('button').click();
  await expect(page.getByText('No tienes cobros pendientes')).toBeVisible();
  await page.goto('/#/ChargeHistoryPage');
  await page.getByLabel('Estado').selectOption('Cancelada');
  await expect(page.locator('history-ticket')).toContainText('40€');
});

test('a customer of the Madrid licence can withdraw online, and create codes for the shops', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'madrid' });
  await operator.patch({ features: { MadridMigrationEnabled: 'false' } });
  await openSession(page, 'lucia');
  await page.goto('/#/DepositTolvanPage');
  const barcode = page.getByRole('img', { name: 'Código de barras' }).filter({ visible: true });
  await expect(barcode).toBeVisible();
  await page.goto('/#/DepositOnlinePage');
  await expect(page.getByText('No hemos podido empezar el depósito.')).toBeVisible();
  await page.goto('/#/ChargeTolvanPage');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(barcode).toBeVisible();
  await page.goto('/#/ChargeOnlinePage');
  await page.getByRole('button', { name: 'Skrill' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('site-frame iframe')).toBeVisible();
});
