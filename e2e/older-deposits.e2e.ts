import type { Page } from '@playwright/test';
import { expect, openSession, solveCaptcha, test, waitForFrame } from './fixtures.ts';

const dialog = (page: Page) => page.getByRole('alertdialog').last();
const balance = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.balance');

test('a customer cancels a withdrawal, deposits by card, and sees the result', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.request.get('/TransactionApi/Payments/CreateOnlinePayment?amount=40&incumbent=Lucia&account=1');
  await page.goto('/#/DepositOnlinePage');
  const deposit = page.locator('deposit-online-page');
  await expect(deposit.getByText(/^\d+ \p{L}+ \d{4} \d\d:\d\dh\.$/u)).toBeVisible();
  await deposit.getByRole('button', { name: 'Cancelar el cobro' }).dblclick();
  await expect(dialog(page)).toContainText('250€');
  await dialog(page).getByRole('button').click();
  expect(await operator.requests('CancelOnlinePayment')).toMatchObject([
    { query: { isCancelExternal: 'true' } },
  ]);

  await deposit.getByRole('button', { name: 'VISA/Mastercard' }).click();
  const amount = deposit.getByLabel('Importe');
  await amount.fill('5');
  const go = deposit.getByRole('button', { name: 'Continuar' });
  await go.click();
  await expect(deposit.getByText('El importe mínimo es 10€')).toBeVisible();
  await amount.fill('25,50');
  await deposit.getByRole('button', { name: 'Más' }).click();
  await expect(amount).toHaveValue('35.5');
  await go.dblclick();

  const provider = await waitForFrame(page, 'deposit-online-paysafe-page iframe');
  await provider.getByRole('button', { name: 'Pagar', exact: true }).click();
  const result = page.locator('deposit-payment-ok-page');
  await expect(result).toContainText('35,50€');
  expect(await operator.requests('GetEpgPaymentCard')).toMatchObject([{ query: { amount: '35.5' } }]);
  await expect.poll(() => balance(page)).toBe(285.5);
  await result.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('home-page')).toBeVisible();
});

test('after a failed deposit the customer uses another method', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/DepositOnlinePage?name=skrill');
  await page.getByRole('button', { name: 'Continuar' }).click();
  const provider = await waitForFrame(page, 'deposit-online-paysafe-page iframe');
  await provider.getByRole('button', { name: 'Pago rechazado por el proveedor' }).click();
  const failure = page.locator('deposit-payment-ko-page');
  await expect(failure).toContainText('El proveedor ha rechazado el pago.');
  await expect(failure.getByRole('button', { name: 'Skrill' })).toHaveCount(0);

  await failure.getByRole('button', { name: 'Paypal' }).click();
  const deposit = page.locator('deposit-online-page');
  await deposit.getByRole('button', { name: 'Paypal' }).click();
  await deposit.getByRole('button', { name: '200€', exact: true }).click();
  await deposit.getByRole('button', { name: 'Pagar con PayPal' }).click();
  await page.getByRole('button', { name: 'Aprobar el pago' }).click();
  await expect(dialog(page)).toContainText('N.º de transacción: 7');
  await dialog(page).getByRole('button').click();
  await expect(deposit).toHaveCount(0);
  await expect.poll(() => balance(page)).toBe(450);
});

test('back navigation from the provider opens the deposit methods, or on desktops the page before', async ({
  page,
  isMobile,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/DepositOnlinePage?name=epg');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('deposit-online-paysafe-page iframe')).toBeVisible();
  await page.goBack();
  await expect(page.locator(isMobile ? 'deposit-online-page' : 'home-page')).toBeVisible();
  await expect(page.locator('deposit-online-paysafe-page')).toHaveCount(0);
});

test('a late reply opens nothing after the customer has left the page', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await page.goto('/');
  for (const [address, button, path, target] of [
    ['DepositHistoryPage', 'Ver nota de venta', /DepositDrawInformation/, 'receipt-page'],
    ['DepositOnlinePage?name=paysafe', 'Continuar', /GetPaySafeCard/, 'deposit-online-paysafe-page'],
  ] as const) {
    await expect(page.locator('home-page')).toBeVisible();
    const left = Promise.withResolvers<void>();
    await page.route(path, (route) => left.promise.then(() => route.continue()));
    await page.goto(`/#/${address}`);
    const opener = page.getByRole('button', { name: button });
    const [request] = await Promise.all([page.waitForRequest(path), opener.click()]);
    await page.goBack();
    await expect(page).toHaveURL(/HomePage$/);
    left.resolve();
    await request.response();
    await page.waitForTimeout(500);
    await expect(page.locator(target)).toHaveCount(0);
  }
});

test('a deposit that needs a document number uses the stored one', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  const heldReply = Promise.withResolvers<void>();
  await page.route(/getuserdata/i, (route) => heldReply.promise.then(() => route.continue()));
  await page.goto('/#/DepositOnlinePage?name=oxxocash');
  const bankMark = page.locator('img[src*=depositbank]');
  await expect(page.getByRole('button', { name: 'Bancomer' }).last().locator(bankMark)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Spei' }).locator(bankMark)).toHaveCount(0);
  const number = page.getByLabel('Número de documento IFE');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByText('De 10 a 15 letras y cifras')).toBeVisible();
  heldReply.resolve();
  await expect(number).toHaveCount(0);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('deposit-online-paysafe-page iframe')).toBeVisible();
  const [{ query }, ...others] = await operator.requests('GetAstropayOxxo');
  expect([query.userDocument, others]).toEqual([expect.stringMatching(/^\w{8,}$/), []]);
});

test('in Mexico the history of deposits can be filtered, and shows their receipts', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await page.goto('/#/DepositHistoryPage');
  const rows = page.locator('history-ticket .card');
  await expect(rows).toHaveCount(1);
  await page.getByLabel('Periodo').selectOption('Últimos 90 días');
  await expect(rows).toHaveCount(3);
  await page.getByLabel('Estado').selectOption('Cancelada');
  await expect(rows).toHaveCount(1);
  await operator.script({ path: 'GetDeposits', status: 500 });
  await page.getByLabel('Estado').selectOption('Todas');
  await page.getByRole('button', { name: 'Volver a intentarlo' }).click();
  await rows.getByRole('button', { name: 'Ver ticket sorteo' }).first().click();
  await expect(page.locator('receipt-page')).toContainText('Núm de sorteo');
});

test('the prize of a paper ticket is paid into the balance', async ({ page, operator }) => {
  interface Bet {
    readonly ticket: string;
    readonly shop?: true;
  }
  const { customers } = (await operator.patch({})) as { customers: { username: string; bets: Bet[] }[] };
  const { bets } = customers.find(({ username }) => username === 'lucia')!;
  const { ticket } = bets.find(({ shop }) => shop)!;
  const won = bets.map((bet) => (bet.ticket === ticket ? { ...bet, state: 'won', paid: 20 } : bet));
  await operator.patch({ customer: { username: 'lucia', bets: won } });

  await openSession(page, 'lucia');
  await page.goto('/#/DepositTicketPage');
  const pay = page.getByRole('button', { name: 'Ingresar el premio en mi saldo' });
  const submit = async (number: string) => {
    await page.getByLabel('Número de boleto').fill(number);
    await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
    await pay.click();
  };
  await submit('999999999999');
  await expect(dialog(page)).toContainText('No hemos encontrado');
  await dialog(page).getByRole('button').click();
  await submit(ticket);
  await dialog(page).getByRole('button', { name: 'OK' }).click();
  await expect(dialog(page)).toContainText('El premio ya está en tu saldo.');
  await dialog(page).getByRole('button').click();
  await expect.poll(() => balance(page)).toBe(270);
});

test('a deposit code for shops loads beside a pending request, and links to the shops', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/DepositOnlinePage?name=epg');
  await operator.script({ path: 'GetEpgPaymentCard', held: true });
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.goto('/#/DepositTolvanPage');
  await expect(page.locator('deposit-tolvan-page')).toBeVisible();
  await operator.release();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  await page.getByRole('button', { name: 'Ver locales' }).click();
  await expect(page.locator('nearest-local-page')).toBeVisible();
});
