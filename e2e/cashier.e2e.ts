/*
 * Browser tests that take a customer through deposits and withdrawals, and through links that
 * claim a payment result. The page is driven as lucia, while the operator changes the state of the
 * server, scripts its replies and returns the requests that it has received. A different licence
 * is set by a reset before the login, and a scripted reply has to be in place before the click or
 * link that causes its request. Results are checked on the screen and, where a duplicate or a
 * forged value matters, in the list of requests as well.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test, waitForFrame } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { blockLateWindows } from './window-blocking.ts';

/** Logs a customer in, and fills in the form for a withdrawal of 20€ with HalCash. */
async function fillInHalcash(page: Page): Promise<void> {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Halcash' }).click();
  // This first press accepts the preset amount and leads to the field for the key. The request
  // goes out with a second press, which is left to the caller, so that it can script the reply
  // first.
  await page.getByRole('button', { name: 'Cobrar' }).click();
  await page.getByLabel('Clave de 4 cifras').fill('1234');
}

test('a deposit at the page of a provider shows a receipt and the new balance', async ({
  page,
  operator,
  isMobile,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
  // Phones enter the amount on a keypad behind a button with the preset 20€, desktops in a text
  // field.
  if (isMobile) {
    await page.getByRole('button', { name: '20€' }).first().click();
    const done = page.getByRole('button', { name: 'Ok' });
    // Keys typed before the keypad is open would be lost.
    await done.waitFor();
    await page.keyboard.type('35');
    // On phones this also starts the deposit: the branch has no press of a deposit button.
    await done.click();
  } else {
    const amount = page.getByLabel('Importe de deposito');
    // 5 is below the minimum, so the cashier refuses it with a message and puts 10 in the field
    // instead.
    await amount.fill('5');
    await page.getByRole('button', { name: 'Depositar' }).click();
    await page.getByRole('alertdialog', { name: 'Atención' }).getByRole('button').click();
    await expect(amount).toHaveValue('10');
    await amount.fill('35');
    // The double click has to start one deposit; the list of requests below would show a second
    // one.
    await page.getByRole('button', { name: 'Depositar' }).dblclick();
  }
  const provider = await waitForFrame(page, 'site-frame iframe');
  await provider.getByRole('button', { name: 'Pagar', exact: true }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('35€');
  // An array given to toMatchObject has to match in length too, so exactly one request with 35
  // passes.
  expect(await operator.requests('GetEpgPaymentCard')).toMatchObject([{ query: { amount: '35' } }]);
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('page-cashier')).toHaveCount(0);
  // 250€ before the deposit and 35€ paid make 285€.
  await expect(page.getByText('285€').filter({ visible: true }).first()).toBeVisible();
});

test('an amount in millions stays what the customer has typed, also after a correction', async ({
  page,
  operator,
  isMobile,
}) => {
  await operator.reset({ licence: 'colombia' });
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'PSE' }).click();
  // Presses the keys one at a time, so that the field can format the amount after each of them. A
  // "<" in the string stands for Backspace.
  const type = async (keys: string) => {
    for (const key of keys) await page.keyboard.press(key === '<' ? 'Backspace' : key);
  };
  if (isMobile) {
    const amount = page.locator('cs-calculator .amount');
    await amount.click();
    await type('12.500.000');
    // 12.500.000 has eight digits, which is too many. The keypad says so on its button, but leaves
    // what was typed in place for a correction.
    await expect(page.getByRole('button', { name: 'Demasiadas cifras' })).toBeVisible();
    await expect(amount).toHaveText('$12.500.000');
    // Eight Backspaces remove the eight digits; the dots need none of their own. The seven digits
    // of 1000000 are then accepted.
    await type('<<<<<<<<1000000');
    await expect(amount).toHaveText('$1.000.000');
    await page.getByRole('button', { name: 'Ok' }).click();
  } else {
    const amount = page.getByLabel('Importe de deposito');
    await amount.fill('9.000.000');
    await amount.blur();
    await expect(amount).toHaveValue('9.000.000');
    await amount.focus();
    // The cursor has to be behind the last digit, so that one Backspace turns 9.000.000 into
    // 900.000. This shows that the groups of digits are formed again after a correction.
    await amount.press('End');
    await type('<');
    await amount.blur();
    await expect(amount).toHaveValue('900.000');
    await amount.focus();
    // Six Backspaces clear the six digits of 900.000, again without one for the dot.
    await type('<<<<<<1000000');
    await page.getByRole('button', { name: 'Depositar' }).click();
  }
  // The request leaves some time after the click, so the list is polled. The amount has to arrive
  // without the dots that the field shows.
  await expect
    .poll(() => operator.requests('GetAstropayOxxo'))
    .toMatchObject([{ query: { amount: '1000000' } }]);
});

test('vouchers of Teleingreso and Paynet have their own texts', async ({ page }) => {
  // Both methods share a preset amount of 20, which is within the limits below, so the deposit can
  // be started without typing.
  const entry = { Image: 'transferLogo', Track: 'AccessToTeleingreso', amountButtons: null, amount: 20 };
  const limits = { minDepositAmount: 10, maxDepositAmount: 1000 };
  const methods = [
    { PaymentMethodName: 'TELEINGRESOES', Name: 'Teleingreso', ...entry, ...limits },
    { PaymentMethodName: 'Paynet', Name: 'Paynet', ...entry, ...limits },
  ];
  // The list has to be replaced before the cashier is opened, because it is requested from there.
  await page.route(/depositMethodsNacional/, (route) => route.fulfill({ json: methods }));
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  for (const [name, label] of [
    ['Teleingreso', 'Fecha de caducidad'],
    ['Paynet', 'Fecha límite de pago'],
  ]) {
    await page.getByRole('button', { name }).click();
    await page.getByRole('button', { name: 'Depositar' }).click();
    // Takes the value that directly follows its label, so a date under the label of the other
    // provider does not pass.
    const date = page.locator('cs-voucher dt', { hasText: label }).locator('+ dd');
    await expect(date).toHaveText(/^\d+ ?\/ ?\d+ ?\/ ?\d{4}$/);
    await page.getByRole('button', { name: 'Hacer otro depósito' }).click();
    await expect(page.getByRole('button', { name: 'Depositar' })).toBeVisible();
    // Returns to the list of methods, where the next round looks for its button.
    await page.goBack();
  }
});

test('a link opened from the receipt closes it', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=EPG');
  await page.getByRole('button', { name: 'Depositar', exact: true }).click();
  const provider = await waitForFrame(page, 'site-frame iframe');
  await provider.getByRole('button', { name: 'Pagar', exact: true }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('20€');
  // Changes only the hash, as a link inside the application does. The document is not loaded
  // again, so the open receipt does not vanish by itself.
  await page.evaluate(() => location.assign('#/LimitsPage'));
  await expect(page.locator('limits-page')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // Closing the receipt must not navigate either: the customer stays on the page that the link has
  // opened.
  await expect(page).toHaveURL(/#\/LimitsPage$/);
});

test('a provider redirects back to the cashier, which shows the result once', async ({ page, operator }) => {
  // Turns on the chat button that is expected next to a failed deposit further down.
  await operator.patch({ features: { chatEnabedToFailureDeposit: true } });
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'Bizum' }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
  await page.getByRole('button', { name: 'Pago rechazado por el proveedor' }).click();
  const failure = page.locator('cashier-request-info-ko');
  await expect(failure).toContainText('El proveedor ha rechazado el pago.');
  const chat = page.getByLabel('Chat', { exact: true });
  await expect(chat).toBeVisible();
  await failure.getByRole('button', { name: 'Aceptar' }).click();
  // Makes the first attempt at the shop deposit fail. The retry gets an ordinary reply, which is
  // why the barcode appears.
  await operator.script({ path: 'CreateDeposit', json: { success: false } });
  await page.getByRole('button', { name: 'Local Tolvan' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await page.getByRole('button', { name: 'Volver a intentarlo' }).click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  // The earlier failure and its chat button must not come back once another deposit has been made.
  await expect(failure.or(chat)).toHaveCount(0);
});

test('a session that expires during a payment is reported once', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
  const provider = await waitForFrame(page, 'site-frame iframe');
  const pay = provider.getByRole('button', { name: 'Pagar', exact: true });
  // The page of the provider has to be loaded while the session still exists; the cookies are
  // removed only after that.
  await pay.waitFor();
  // Ends the session from outside, without a logout in the application, which therefore learns of
  // it from a later reply.
  await page.context().clearCookies({ name: /session/ });
  await pay.click();
  const ended = page.getByRole('alertdialog', { name: 'Error' });
  await expect(ended).toContainText('Tu sesión ha caducado');
  await ended.getByRole('button').click();
  // The result of the payment is shown, although the customer is no longer logged in.
  await expect(page.locator('home-page')).toHaveCount(1);
  // Leaves time for a second message about the session. Without the pause, the check for no
  // dialogs at the end could pass too early.
  await page.waitForTimeout(1500);
  const done = page.locator('cashier-request-info-ok');
  await expect(done).toContainText('20€');
  await done.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('page-cashier, cashier-request-info-ok')).toHaveCount(0);
  // The login button shows that the customer is logged out, even though the receipt of the payment
  // was shown.
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a customer withdraws to a bank account after confirming the taxes', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  await blockLateWindows(page);
  await openSession(page, 'lucia');
  // With a rate of 0.1, a withdrawal of 100.000 loses 10.000 to taxes, so the confirmation has to
  // name 90.000.
  await operator.patch({ customer: { username: 'lucia', taxRate: 0.1 } });
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Transferencia' }).click();
  await page.getByRole('button', { name: '$100.000' }).click();
  await page.getByRole('button', { name: 'Cobrar' }).click();
  // The button has the same name in both steps. A locator is resolved at each use, so from here on
  // it finds the button of the form for the account.
  const send = page.getByRole('button', { name: 'Cobrar' });
  await expect(page.getByLabel('Titular de la cuenta')).toBeDisabled();
  // Typed with a hyphen and a space. The request is expected with 123-456789: the space is
  // dropped, the hyphen stays.
  await page.getByLabel('Número de cuenta', { exact: true }).fill('123-456 789');
  // The number of the account is not enough: the button stays disabled until a bank is chosen.
  await expect(send).toBeDisabled();
  await page.getByLabel('Banco').selectOption('Bancolombia S.A.');

  // Two clicks must open one confirmation. A second dialog would still be there after the
  // cancellation, and fail the count of zero.
  await send.dblclick();
  const confirmation = page.getByRole('alertdialog');
  await expect(confirmation).toContainText('$90.000');
  await confirmation.getByRole('button', { name: 'Cancelar' }).click();
  await expect(confirmation).toHaveCount(0);
  // Cancelling the confirmation must leave the server without a request.
  expect(await operator.requests('Payments/CreateOnlinePayment')).toEqual([]);

  // The server refuses the next withdrawal, although the customer confirms it. The dialog that
  // follows offers a verification.
  await operator.patch({ refusals: [0, 2212] });
  await send.click();
  await confirmation.getByRole('button', { name: 'Aceptar' }).click();
  // The same locator matches the confirmation and the refusal, and both have a button to cancel.
  // The filter makes sure that the refusal is the one being closed.
  await confirmation.filter({ hasText: 'Verificar' }).getByRole('button', { name: 'Cancelar' }).click();
  await expect(confirmation).toHaveCount(0);

  // The second refusal is of another kind, and its dialog has a button for the terms and
  // conditions.
  await operator.patch({ refusals: [0, 2405] });
  await send.click();
  await confirmation.getByRole('button', { name: 'Aceptar' }).click();
  // The wait starts before the click, because the event would be missed if the window opened
  // first.
  const terms = page.waitForEvent('popup');
  await confirmation.getByRole('button', { name: 'Terminos y Condiciones' }).click();
  await expect(await terms).toHaveURL(/\/tvexonline\/condicionesgenerales\/ContratoColombia\.pdf$/);
  await (await terms).close();

  // No refusal is set before this attempt, and it goes through with the values that are still in
  // the form.
  await send.click();
  await confirmation.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('$100.000');
  // The amount is sent before taxes, as 100000 and not as the 90.000 of the confirmation.
  const query = {
    incumbent: 'Lucia Robledal Fuentes',
    amount: '100000',
    account: '123-456789',
    details: '7',
    typeaccount: 'ahorros',
  };
  // Three equal requests: two refused and one accepted. The attempt that was cancelled at the
  // confirmation has sent none, and a failed attempt must not alter the form.
  expect(await operator.requests('Payments/CreateOnlinePayment')).toMatchObject([
    { query },
    { query },
    { query },
  ]);
  await page.locator('.button--main').filter({ hasText: 'Aceptar' }).click();
  await expect(page.getByText('$150.000').filter({ visible: true }).first()).toBeVisible();
});

test('the keypad of the cashier closes without an amount that it has refused', async ({ page, operator }) => {
  test.skip(!isPhone(page), 'desktops have a text field');
  await operator.reset({ licence: 'colombia' });
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=tpaga');
  const amount = page.locator('cs-calculator button[aria-expanded]');
  // Keeps the text of the preset amount, to compare with it after the keypad has closed.
  const before = await amount.innerText();
  await amount.click();
  // Eight digits are more than the keypad accepts, as with 12.500.000 in the test above, yet they
  // stay visible while it is open.
  await page.keyboard.type('12345678');
  await expect(amount).toContainText('12.345.678');
  // A second click on the amount closes the keypad without Ok, and the preset amount has to
  // return.
  await amount.click();
  await expect(amount).toHaveText(before);
});

test('a withdrawal is checked against the current balance, and not the one on the screen', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Transferencia' }).click();
  // Enters an amount and submits it in the way of the device: on phones the Ok of the keypad does
  // both, on desktops a separate button follows the text field.
  const withdraw = async (amount: string) => {
    if (isPhone(page)) {
      await page.locator('cs-calculator .amount').click();
      await page.keyboard.type(amount);
      await page.locator('cd-keyboard').getByRole('button', { name: 'Ok' }).click();
    } else {
      await page.getByRole('textbox', { name: 'Importe de cobro' }).fill(amount);
      await page.getByRole('button', { name: 'Cobrar' }).click();
    }
  };
  // More than the 250€ that lucia has, so it is refused.
  await withdraw('400');
  const refusal = page.getByRole('alertdialog');
  await expect(refusal).toContainText('No tienes saldo suficiente');
  await refusal.getByRole('button').click();
  await expect(refusal).toHaveCount(0);

  // The balance rises on the server only. The page has had no reason to load it again, so a check
  // against its old 250€ would refuse the 400€.
  await operator.patch({ customer: { username: 'lucia', balance: 500 } });
  // The delay keeps the old balance on the screen for a while after the click. The cashier has to
  // wait for the new one before it decides.
  await operator.script({ path: 'refreshbalance', delay: 500 });
  await withdraw('400');
  // The form for the account appears only if the amount has been accepted.
  await expect(page.getByLabel('Titular de la cuenta')).toBeVisible();
  await expect(page.locator('page-cashier-withdrawals')).toContainText('400€');
  await expect(refusal).toHaveCount(0);
});

test('a withdrawal to a wallet is sent with its address', async ({ page, operator }) => {
  // One method replaces the whole list. Entries for withdrawals use lower-case keys such as name
  // and image, unlike those for deposits, which use Name and Image.
  const entry = {
    ...{ name: 'Coinspaid', image: 'transferLogo', className: 'CoinspaidWithDrawal', number: 8 },
    ...{ track: 'AccessToTransBank', enabled: true, amount: 20, amountButtons: null },
    ...{ minDepositAmount: 20, maxDepositAmount: 1000 },
  };
  await page.route(/withdrawalsMethodsNacional/, (route) => route.fulfill({ json: [entry] }));
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Coinspaid' }).click();
  const send = page.getByRole('button', { name: 'Cobrar' });
  // Too short for an address: the message asks for 34 characters, and nothing may be sent.
  await page.getByLabel('Dirección').fill('bc1');
  await send.click();
  const refusal = page.getByRole('alertdialog');
  await expect(refusal).toContainText('34 caracteres');
  await refusal.getByRole('button').click();
  const address = 'bc1qtolvan0000000000000000000000000000demo';
  await page.getByLabel('Dirección').fill(address);
  await send.click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('20€');
  // One match means one request, the one with the full address. The attempt with the short address
  // has not reached the server.
  expect(await operator.requests('coinspaid/withdrawals/create/20')).toMatchObject([{ query: { address } }]);
});

test("in Mexico the cashier says that only the customer's own cards are accepted", async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'mexico' });
  const entry = {
    ...{ PaymentMethodName: 'EPG', Name: 'VISA/Mastercard', Image: 'Visa_epg', Track: 'AccessToEPG' },
    ...{ minDepositAmount: 10, maxDepositAmount: 1000, amountButtons: null, amount: 20 },
  };
  // Replaces the list of this licence by a single card method, since the notice concerns cards.
  await page.route(/depositMethodsMexico/, (route) => route.fulfill({ json: [entry] }));
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
  // The notice has to name the site of this licence at the end of its sentence.
  await expect(page.getByText('Sólo se permite el uso de tarjetas')).toContainText('mx.tolvan.example.');
});

test('one click creates one withdrawal code, although the browser sends the request twice', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  // The server makes the withdrawal but closes the connection without a reply. The browser then
  // repeats the GET request on its own, without a second click.
  await operator.script({ path: 'CreatePayment', closed: true, keepEffect: true });
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Local Tolvan' }).click();
  await page.getByRole('button', { name: 'Cobrar' }).click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  // Both requests have arrived, so the test has really produced the repetition that it is about.
  expect(await operator.requests('Payments/CreatePayment')).toHaveLength(2);
  // 250 - 20 = 230: the amount was taken once. Two withdrawals would leave 210€.
  await expect(page.getByText('230€').filter({ visible: true }).first()).toBeVisible();
});

test('after a broken connection, the history shows the withdrawal as soon as the server has finished it', async ({
  page,
  operator,
}) => {
  await fillInHalcash(page);
  // The reply is lost, and the withdrawal takes effect only 4 seconds later. When the message
  // appears, neither the customer nor the page can know the outcome.
  await operator.script({ path: 'CreateHalCashPayment', lost: true, effectAfter: 4000 });
  await page.getByRole('button', { name: 'Cobrar' }).click();
  const message = page.getByRole('alertdialog').filter({ hasText: 'No sabemos si la operación se ha hecho' });
  // Closing the message leads to the history, where the customer can see what has become of the
  // operation.
  await message.getByRole('button').click();
  // The test does nothing but wait here, so the page itself has to load the list again until the
  // late withdrawal is in it.
  await expect(page.locator('cs-history-item').first()).toContainText('Hal-cash');
  await expect(page.getByText('230€').filter({ visible: true }).first()).toBeVisible();
});

test('a withdrawal code for a shop is shown again until it is cancelled', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=withdrawals');
  await page.getByRole('button', { name: 'Local Tolvan' }).click();
  await page.getByRole('button', { name: 'Cobrar' }).click();
  const code = page.getByRole('img', { name: 'Código de barras' });
  await expect(code).toBeVisible();
  await page.getByRole('button', { name: 'Volver' }).click();
  // Opening the method again leads straight to the existing code; no new withdrawal is requested.
  await page.getByRole('button', { name: 'Local Tolvan' }).click();
  await expect(code).toBeVisible();
  await page.getByRole('button', { name: 'Cancelar el código' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  // The 20€ of the cancelled code are back: 230€ becomes 250€ again.
  await expect(page.getByText('250€').filter({ visible: true }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cobrar' })).toBeVisible();
});

test('a withdrawal code that the shop has paid out disappears when the customer tries to cancel it', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  // Creates the code without the page, which then has to find it on the server when it opens.
  const created = await page.request.get('/TransactionApi/Payments/CreatePayment?cantidad=30');
  const { transactionId: id } = (await created.json()) as { transactionId: string };
  await page.goto('/#/ChargeTolvanPage');
  const code = page.getByRole('img', { name: 'Código de barras' });
  await expect(code).toBeVisible();
  // Closes the transaction on the server while the page still shows its code, so the page tries to
  // cancel something that is no longer open.
  await page.request.get(`/TransactionApi/Payments/CancelTransaction?id=${id}`);
  await page.getByRole('button', { name: 'Cancelar el código' }).click();
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  // After the error the stale code has to go, and the form for a new withdrawal takes its place.
  await expect(code).toHaveCount(0);
  await expect(page.getByRole('textbox', { name: 'Importe' })).toBeVisible();
});

test("PayPal's button pays the amount that the cashier shows", async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'Paypal', exact: true }).click();
  // Chooses another amount than the preset one, so that a button created for the earlier amount
  // would be noticed: 250 + 50 = 300 at the end.
  await page.getByRole('button', { name: '50€', exact: true }).click();
  await page.getByRole('button', { name: 'Pagar con PayPal' }).click();
  await page.getByRole('button', { name: 'Aprobar el pago' }).click();
  await expect(page.locator('cashier-request-info-ok')).toContainText('50€');
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.getByText('300€').filter({ visible: true }).first()).toBeVisible();
});

test('a gateway that is opened by a form redirects back to the cashier', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  await openSession(page, 'lucia');
  // Puts a page into the browser history before the cashier. The back navigation below needs it as
  // its target.
  await page.goto('/#/TodayPage');
  await expect(page.locator('loading-page')).toHaveCount(0);
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: /VISA/i }).first().click();
  await page.getByRole('button', { name: '$50.000', exact: true }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
  // The wait begins before the payment, and reads the address as soon as it contains the result.
  // It is opened again at the end of the test.
  const resultUrl = page.waitForURL(/result=success/).then(() => page.url());
  await page.getByRole('button', { name: 'Pagar', exact: true }).click();
  const success = page.locator('cashier-request-info-ok');
  await expect(success).toContainText('$50.000');
  await success.getByRole('button', { name: 'Aceptar' }).click();
  await expect(success).toHaveCount(0);
  await expect(page.locator('page-cashier')).toHaveCount(0);
  // Browsers cannot reopen the reply to a submitted form: back navigation skips it.
  await page.goBack();
  await expect(page).toHaveURL(/#\/TodayPage$/);
  // The address with the result shows it only once.
  await page.goto(await resultUrl);
  // The list of deposit methods is back, so the cashier has opened normally despite the result in
  // its address.
  await expect(page.getByRole('button', { name: 'Baloto' })).toBeVisible();
  await expect(success).toHaveCount(0);
});

test('a deposit with Tpaga opens its application on phones, and shows a QR code for it on desktops', async ({
  page,
  operator,
  isMobile,
}) => {
  await operator.reset({ licence: 'colombia' });
  await blockLateWindows(page);
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'TPAGA' }).click();
  // False on desktops, where no window is expected. On phones the wait has to begin before the
  // click that opens the window.
  const opened = isMobile && page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Depositar' }).click();
  if (opened) await expect((await opened).getByRole('button', { name: 'Pagar', exact: true })).toBeVisible();
  else await expect(page.getByRole('img', { name: 'Código QR' })).toBeVisible();
});

test('back navigation returns to the previous step of the cashier, and a late reply opens nothing', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
  // The server keeps this reply until the release below, which gives the customer time to leave
  // the step.
  await operator.script({ path: 'GetEpgPaymentCard', held: true });
  const deposit = page.getByRole('button', { name: 'Depositar' });
  // The wait for the request starts together with the click, so a fast request is not missed.
  const [request] = await Promise.all([page.waitForRequest(/GetEpgPaymentCard/), deposit.click()]);
  await page.goBack();
  const other = page.getByRole('button', { name: 'Bizum' });
  await expect(other).toBeVisible();
  await operator.release();
  // Waits until the late reply has reached the browser. Without this, the checks below could run
  // before it had a chance to open anything.
  await request.response();
  await other.click();
  await expect(page.getByRole('heading', { name: '/ Bizum' })).toBeVisible();
  // The frame of the card provider would appear here if the late reply were still acted on.
  await expect(page.locator('site-frame')).toHaveCount(0);
  // One step back is enough to reach the list, so the late reply has left no extra step behind.
  await page.goBack();
  await expect(other).toBeVisible();
});

test('the result of a withdrawal is shown over the page that the customer has opened meanwhile', async ({
  page,
  operator,
}) => {
  await fillInHalcash(page);
  await operator.script({ path: 'CreateHalCashPayment', held: true });
  await page.getByRole('button', { name: 'Cobrar' }).click();
  // The customer leaves the cashier while the withdrawal is still waiting for its reply.
  await page.evaluate(() => location.assign('#/TodayPage'));
  await expect(page.locator('page-calendar')).toBeVisible();
  await operator.release();
  const done = page.locator('cashier-request-info-ok');
  await done.getByRole('button', { name: 'Aceptar' }).click();
  await expect(done).toHaveCount(0);
  // Gives a late navigation time to happen: closing the result must not take the customer away
  // from the page opened meanwhile.
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/TodayPage$/);
});

// The number and the amount in these links are invented. No such payment was made in the tests.
for (const [what, address] of [
  ['a deposit', 'DepositPaymentOkPage?idTransaction=1&amount=5000&isFirstDeposit=true'],
  ['a deposit in the cashier', 'CashierPage?result=success&idTransaction=1&amount=5000&isFirstDeposit=true'],
  ['a withdrawal', 'ChargePaymentOkPage?idTransaction=1&amount=5000'],
]) {
  test(`a link with a forged result of ${what} is not trusted`, async ({ page, operator }) => {
    // With consent to analytics and advertising, the trackers may run. Without it, their silence
    // would prove nothing about the forged amount.
    const consent = JSON.stringify({ customOK: true, analyticsOK: true, advertismentOK: true });
    await page.addInitScript((value) => localStorage.setItem('cookieConsent', value), consent);
    await openSession(page, 'lucia');
    await page.goto(`/#/${address}`);
    await expect(page.getByText('No sabemos si la operación se ha hecho').first()).toBeVisible();
    // The pattern covers the amount with and without a dot, as 5000 and 5.000.
    await expect(page.getByText(/5\.?000|Llame al 900/)).toHaveCount(0);
    expect(await operator.requests('TriggerDepositBonus')).toEqual([]);
    // Fetched by the test itself and not by the page, so it reads what the trackers have received
    // on the server.
    const tracked = await (await fetch(`${operator.url}/sandbox/trackers`)).text();
    expect(tracked).not.toContain('5000');
  });
}

test('of the error in a link only the code is used, and shown as a message of our own', async ({ page }) => {
  await openSession(page, 'lucia');
  // Decoded, the error reads "Llame al 900 (174)". The code 174 selects the message about the
  // identity, and the text around it must not reach the screen.
  await page.goto('/#/CashierPage?result=error&error=Llame%20al%20900%20(174)');
  const failure = page.locator('cashier-request-info-ko');
  await expect(failure).toContainText('Antes de continuar tienes que verificar tu identidad.');
  await expect(failure).not.toContainText('900');
  await failure.getByRole('button', { name: 'verificación de documentos' }).click();
  await expect(page.locator('page-cashier-documents')).toBeVisible();
});

test('a link with a forged amount of a pending deposit shows the amount that the customer confirmed', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=bizum');
  await page.getByRole('button', { name: 'Depositar' }).click();
  // The page of the provider is open, so the deposit of 20€ has been created and is still unpaid
  // when the link is followed.
  await page.getByRole('button', { name: 'Pagar', exact: true }).waitFor();
  await page.goto('/#/DepositPaymentOkPage?amount=5000&idTransiction=1&isFirstDeposit=true');
  await expect(page.getByText('Estamos comprobando cómo ha ido tu pago.')).toBeVisible();
  const result = page.locator('payment-done');
  await expect(result).toContainText('Estamos procesando tu depósito');
  // The amount comes from the deposit that was started, not from the 5000 in the link.
  await expect(result).toContainText('20€');
  expect(await operator.requests('TriggerDepositBonus')).toEqual([]);
});

test('a deposit that the provider has refused is shown as refused, although the link reports a success', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  const created = await page.request.get('/TransactionApi/Payments/getEpgBizum?amount=20');
  const { transactionId: id } = (await created.json()) as { transactionId: string };
  // The refusal is recorded on the server before the link is opened, so the link and the server
  // contradict each other.
  await page.request.post(`/provider/${id}/refuse`);
  // The link carries the real number of the deposit, but names the page for successes and another
  // amount. The state on the server has to win.
  await page.goto(`/#/DepositPaymentOkPage?amount=5000&idTransiction=${id}`);
  await expect(page.locator('deposit-payment-ko-page')).toContainText('Depósito no realizado');
  await expect(page.locator('deposit-payment-ok-page')).toHaveCount(0);
});

test('the result of a payment is shown when the return to the cashier changes only the hash of the address', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  // Safari leaves the history in this state after a payment.
  await page.addInitScript(() => {
    // The script runs whenever a document loads, so it is limited to an address of the cashier
    // whose history entry has no state yet.
    if (!location.hash.includes('CashierPage') || history.state) return;
    // pushState changes the address without a hashchange event, so the application cannot rely on
    // that event to notice the result.
    history.pushState(null, '', '#/CashierPage?section=deposit&result=error&error=Rechazado(error174)');
    // Has to come after pushState, which adds an entry and so changes the length that is stored
    // here.
    sessionStorage.setItem('leftForSite', `${history.length} link`);
  });
  await page.goto('/#/CashierPage');
  await expect(page.locator('cashier-request-info-ko')).toContainText('verificar tu identidad');
});

test('a provider in a frame can return to the cashier by changing the address of the whole window', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  // The second round uses the same address for the result. It has to be noticed again after the
  // first one was closed.
  for (let times = 0; times < 2; times += 1) {
    await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
    await page.getByRole('button', { name: 'Depositar', exact: true }).click();
    await expect(page.locator('site-frame')).toBeVisible();
    // Stands for a provider that navigates the top window from its frame. Only the hash changes,
    // so the cashier has to remove the frame itself.
    await page.evaluate(() => location.assign('#/CashierPage?result=error&error=Rechazado(error174)'));
    const failure = page.locator('cashier-request-info-ko');
    await expect(failure).toContainText('verificar tu identidad');
    await expect(page.locator('site-frame')).toHaveCount(0);
    await failure.getByRole('button', { name: 'Aceptar' }).click();
  }
});

for (const [what, link] of [
  ['in the cashier', 'CashierPage?result=success&idTransaction='],
  ['on the older page', 'DepositPaymentOkPage?idTransiction='],
]) {
  test(`a payment result that loads late is shown over the page that the customer has opened meanwhile: ${what}`, async ({
    page,
    operator,
  }) => {
    await openSession(page, 'lucia');
    const created = await page.request.get('/TransactionApi/Payments/getEpgBizum?amount=20');
    const { transactionId: id } = (await created.json()) as { transactionId: string };
    // The payment is completed on the server, so unlike the forged links above, this one tells the
    // truth.
    await page.request.post(`/provider/${id}/pay`);
    // Two replies are delayed, because the cashier is reloaded below and has to ask for the
    // deposits again.
    for (let times = 0; times < 2; times += 1) await operator.script({ path: 'GetDeposits', delay: 2500 });
    await page.goto(`/#/${link}${id}`);
    const check = page.locator('payment-check');
    await expect(check).toBeVisible();
    if (link.startsWith('Cashier')) {
      // The check has to start again after a reload, and not lose the result.
      await page.reload();
      await expect(check).toBeVisible();
    }
    // Leaves while the check is still waiting for the delayed reply.
    await page.evaluate(() => location.assign('#/TodayPage'));
    await expect(page.locator('cashier-request-info-ok')).toContainText('20€');
    await expect(page).toHaveURL(/TodayPage$/);
    // A confirmed deposit does trigger the bonus, but some time after the result appears, hence
    // the polling.
    await expect.poll(() => operator.requests('TriggerDepositBonus')).toHaveLength(1);
  });
}

test('the section in a link to the cashier does not apply to the next link', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=withdrawals');
  await expect(page.getByRole('button', { name: 'Halcash' })).toBeVisible();
  await page.goto('/#/TodayPage');
  // The first cashier has to be gone before the second link, so that the link opens a new one.
  await expect(page.locator('page-cashier')).toHaveCount(0);
  await page.goto('/#/CashierPage');
  // Bizum is a deposit method, so the cashier is back at its default section and not at the
  // withdrawals.
  await expect(page.getByRole('button', { name: 'Bizum' })).toBeVisible();
});

test('a link cannot report the success of a payment that the customer has left by back navigation', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=bizum');
  await page.getByRole('button', { name: 'Depositar' }).click();
  await page.getByRole('button', { name: 'Pagar', exact: true }).waitFor();
  // By going back the customer abandons the payment, which from then on must not vouch for a link.
  await page.goBack();
  await expect(page.locator('page-cashier')).toBeVisible();
  // Leaves the site, so that the next address loads the application anew and does not just change
  // the hash.
  await page.goto('about:blank');
  // The amount equals that of the abandoned deposit, but this alone must not be enough to report a
  // success.
  await page.goto('/#/CashierPage?result=success&amount=20');
  await expect(page.getByText('No sabemos si la operación se ha hecho')).toBeVisible();
});

test('the result of a payment is shown while the history of payments is open', async ({ page, isMobile }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=epg');
  await page.getByRole('button', { name: 'Depositar', exact: true }).click();
  const provider = await waitForFrame(page, 'site-frame iframe');
  // The provider confirms this payment late, which leaves time to open the history while it is
  // pending.
  await provider.getByRole('button', { name: 'Pagar con retraso' }).click();
  // Phones reach the history through the menu of the account, desktops by a button in the cashier.
  if (isMobile) {
    await page.getByRole('button', { name: 'Mi cuenta' }).click();
    await page.locator('user-menu summary', { hasText: 'Cajero' }).click();
    await page.locator('user-menu').getByRole('button', { name: 'Historial' }).click();
  } else await page.locator('page-cashier').getByRole('button', { name: 'Historial' }).click();
  await expect(page.locator('page-cashier-history')).toBeVisible();
  // The history must not open a second cashier next to the one that waits for the payment.
  await expect(page.locator('page-cashier')).toHaveCount(1);
  const deposit = page.locator('cs-history-item').first();
  await expect(deposit).toContainText('Pendiente');
  const success = page.locator('cashier-request-info-ok');
  await expect(success).toContainText('20€');
  await success.getByRole('button', { name: 'Aceptar' }).click();
  await expect(success).toHaveCount(0);
  // 250 + 20 = 270.
  await expect(page.getByText('270€').filter({ visible: true }).first()).toBeVisible();
  // The same row changes from pending to completed while the list stays open, without a reload by
  // the test.
  await expect(deposit).toContainText('Completada');
});

test('a link that names a deposit method does not start the deposit', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?name=Local%20Tolvan');
  await expect(page.locator('page-cashier h1')).toContainText('/ Local Tolvan');
  const shop = page.getByRole('button', { name: 'Local Tolvan' });
  await expect(shop).toBeVisible();
  // Checked before the click: the link has selected the method, but the deposit needs the
  // customer's own press.
  expect(await operator.requests('CreateDeposit')).toEqual([]);
  await shop.click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
});

// The method is written in lower and in upper case, and both have to be recognized.
for (const link of ['CashierPage?dmt=epg', 'HomePage?dmt=EPG']) {
  test(`a link to a deposit method opens the form for its amount after the login: ${link}`, async ({
    page,
  }) => {
    await page.goto(`/#/${link}`);
    await expect(page.locator('home-page')).toBeVisible();
    // The link to the cashier asks for the login by itself, while the home page waits for the
    // customer to press the button.
    if (link.startsWith('Home')) await page.getByRole('button', { name: 'Entrar' }).first().click();
    await logIn(page);
    await closeWelcome(page);
    // The method from the link has to survive the login and the welcome that is closed after it.
    await expect(page.locator('page-cashier h1')).toContainText('/ VISA/Mastercard');
    await expect(page.getByRole('button', { name: 'Depositar', exact: true })).toBeVisible();
  });
}
