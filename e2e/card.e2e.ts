/*
 * Takes customers through linking, requesting, replacing and using a loyalty card, from the form
 * to the dialogs and the requests behind them. A test opens a session for a named customer before
 * it goes to a page, whose starting balances and PIN depend on that customer. To reach moments
 * that are otherwise too short, `operator` holds a reply until `release()`, or changes balances
 * while the page still shows the old ones. Such a hold must be scripted before the action that
 * sends the request.
 */
import { cardNumber } from '../sandbox/cashier/loyalty-card.ts';
import { inGroups } from '../src/app/card/card-numbers.ts';
import { expect, openSession, test } from './fixtures.ts';

/**
 * The role of modal dialogs, as opposed to `alert`, which the page of the card uses for messages
 * within the page.
 */
const alert = 'alertdialog';

test('a customer links the loyalty card from the shops to the account', async ({ page, operator }) => {
  // The same prefix '13' returns in the address of the conditions that the form links to.
  const number = cardNumber('13', 77);
  await openSession(page, 'elena');
  await page.goto('/');
  // Makes the home page an entry in the history, to which the back navigation at the end returns.
  await expect(page.locator('home-page')).toBeVisible();
  await page.goto('/#/CardLinkPage');
  const field = page.getByLabel('Número de tarjeta');
  // Raises the last digit by one, with 9 becoming 0, so a valid number turns into one of the right
  // length that fails the check.
  await field.fill(inGroups(number).replace(/\d$/, (digit) => String((Number(digit) + 1) % 10)));
  await field.press('Enter');
  await expect(page.getByText('Este número no es de una tarjeta')).toBeVisible();
  // The page rejects the number itself, without asking the server.
  expect(await operator.requests('CardStatus')).toEqual([]);
  await field.fill(inGroups(number));
  await field.press('Enter');

  const pin = page.getByLabel('PIN de tu tarjeta');
  await pin.fill('4321');
  await page.getByRole('button', { name: 'Asociar tarjeta' }).click();
  await expect(page.getByText('tienes que aceptar las condiciones')).toBeVisible();
  await expect(page.getByRole('link', { name: 'condiciones', exact: false }).first()).toHaveAttribute(
    'href',
    /13_TyC_Tarjeta\.html/,
  );
  await page.getByRole('checkbox').check();
  // A wrong PIN leads to an error dialog but leaves the form usable: after closing it, entering
  // the PIN again is enough, and the accepted conditions stay accepted.
  await pin.fill('9999');
  await page.getByRole('button', { name: 'Asociar tarjeta' }).click();
  await page.getByRole(alert, { name: 'Error' }).getByRole('button').click();
  await pin.fill('4321');
  await page.getByRole('button', { name: 'Asociar tarjeta' }).click();
  // The dialog shows the digits without spaces, whereas the page of the card shows them in groups.
  await expect(page.getByRole(alert)).toContainText(number);
  await page.getByRole(alert).getByRole('button').click();
  const card = page.locator('my-card-page');
  await expect(card).toContainText(inGroups(number));
  await expect(card).toContainText('12€');
  await page.getByRole('button', { name: 'código de barras' }).click();
  await expect(page.getByRole('img', { name: 'Código de barras' })).toBeVisible();
  await page.getByRole(alert).getByRole('button').click();
  // Back navigation skips a form that has been submitted.
  await page.goBack();
  await expect(page.locator('home-page')).toBeVisible();
});

test('a customer without a card can request one', async ({ page }) => {
  await openSession(page, 'mateo');
  await page.goto('/#/MyCardPage');
  await expect(page.getByText('Todavía no tienes una tarjeta')).toBeVisible();
  await page.getByRole('button', { name: 'Pedir tarjeta' }).click();
  await expect(page.locator('card-request-page')).toBeVisible();
});

test('money is transferred to the card once, whatever the customer clicks after the confirmation', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/MyCardTransferPage');
  const amount = page.getByLabel('Importe');
  // Zero and a negative amount are refused, and so is one cent more than the online balance of
  // 250€.
  for (const wrong of ['0', '-5', '250,01']) {
    await amount.fill(wrong);
    await page.getByRole('button', { name: 'OK', exact: true }).click();
    await expect(page.getByText('no supere el saldo')).toBeVisible();
  }
  await amount.fill('12,50');
  await amount.press('Enter');
  await page.getByLabel('PIN', { exact: true }).fill('1234');
  // The double clicks here and on 'Aceptar' try to send the transfer twice; the count of requests
  // further down shows that it was sent once.
  await page.getByRole('button', { name: 'Confirmar' }).dblclick();
  const confirmation = page.getByRole(alert);
  await expect(confirmation).toContainText('12,50€ de tu cuenta online a tu tarjeta');
  await confirmation.getByRole('button', { name: 'Aceptar' }).dblclick();
  // The transfer is sent a second after the confirmation.
  await page.getByLabel('De', { exact: true }).selectOption('Tarjeta');
  await expect(page.getByLabel('A', { exact: true })).toHaveValue('online');

  // The direction in the form was reversed while the transfer was pending. The message must still
  // describe the transfer as it was confirmed, from the account to the card.
  const done = page.getByRole(alert, { name: 'Traspaso realizado' });
  await expect(done).toContainText('12,50€ de tu cuenta online a tu tarjeta');
  await done.getByRole('button').click();
  // 250 − 12,50 = 237,50 and 35 + 12,50 = 47,50.
  await expect(page.locator('my-card-transfer-page dd')).toHaveText(['237,50€', '47,50€']);
  await expect(amount).toHaveValue('');
  // The decimal comma of the form becomes a point in the request. The array must match in length
  // too, so a second transfer would fail here.
  expect(await operator.requests('TolvanCard/AddBalance')).toMatchObject([{ query: { amount: '12.5' } }]);

  // The card has been used in a shop meanwhile.
  await operator.patch({ customer: { username: 'lucia', card: { balance: 2 } } });
  await page.getByLabel('De', { exact: true }).selectOption('Tarjeta');
  // 20 is less than the 47,50€ on the screen, so the form accepts it, and the refusal comes after
  // the confirmation, from the real balance of 2€.
  await amount.fill('20');
  await amount.press('Enter');
  await page.getByLabel('PIN', { exact: true }).fill('1234');
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await confirmation.getByRole('button', { name: 'Aceptar' }).click();
  // The filter distinguishes the refusal from the confirmation, since both have the same role.
  await confirmation.filter({ hasText: 'saldo' }).getByRole('button').click();
  // The refusal leaves the online balance alone and brings the displayed balance of the card up to
  // date.
  await expect(page.locator('my-card-transfer-page dd')).toHaveText(['237,50€', '2€']);
});

test('a transfer is checked against the current balance, and not the one on the screen', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/MyCardTransferPage');
  await expect(page.locator('my-card-transfer-page dd')).toHaveText(['250€', '35€']);
  // Raises both balances on the server, while the page still shows 250€ and 35€.
  await operator.patch({ customer: { username: 'lucia', balance: 500, card: { balance: 90 } } });
  const pin = page.getByLabel('PIN', { exact: true });
  const fault = page.getByText('no supere el saldo');
  await operator.script({ path: 'refreshbalance', held: true, keepEffect: true });
  await page.getByLabel('Importe').fill('400');
  await page.getByLabel('Importe').press('Enter');
  await expect(page.getByRole('button', { name: 'OK', exact: true })).toHaveAttribute('aria-busy', 'true');
  // 400 exceeds the 250€ on the screen, but no fault may appear until the current balance, 500€,
  // is known.
  await expect(fault).toHaveCount(0);
  await operator.release();
  await expect(pin).toBeVisible();
  await expect(fault).toHaveCount(0);
  await page.getByLabel('De', { exact: true }).selectOption('Tarjeta');
  // Five more than the 90€ that the card has now. Once the balance is 95€, the same amount passes,
  // so the limit itself is allowed.
  await page.getByLabel('Importe').fill('95');
  await page.getByLabel('Importe').press('Enter');
  await expect(fault).toBeVisible();
  await operator.patch({ customer: { username: 'lucia', card: { balance: 95 } } });
  await page.getByLabel('Importe').press('Enter');
  await expect(pin).toBeVisible();
  await expect(page.locator('my-card-transfer-page dd')).toHaveText(['500€', '95€']);
});

test('the digits of a corrected transfer go into the amount, and not into the PIN', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/MyCardTransferPage');
  await expect(page.locator('my-card-transfer-page dd')).toHaveText(['250€', '35€']);
  const amount = page.getByLabel('Importe');
  const pin = page.getByLabel('PIN', { exact: true });
  // Types the correction key by key: 400, 40, 4, empty, 1, 10, 100. Several of these steps are
  // valid amounts for a balance of 250€. If the PIN appeared and took the focus at one of them,
  // the remaining digits would end up there.
  const correct = async () => {
    await amount.focus();
    for (const key of ['Backspace', 'Backspace', 'Backspace', '1', '0', '0']) {
      await page.keyboard.press(key);
      // Angular shows the PIN after the next frame.
      await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
    }
    await expect(amount).toHaveValue('100');
  };
  // Keeps the check of the balance open until the busy button has been seen, so the fault appears
  // after a real wait.
  await operator.script({ path: 'refreshbalance', held: true, keepEffect: true });
  await amount.fill('400');
  await amount.press('Enter');
  await expect(page.getByRole('button', { name: 'OK', exact: true })).toHaveAttribute('aria-busy', 'true');
  await operator.release();
  await expect(page.getByText('no supere el saldo')).toBeVisible();
  await correct();
  // A valid amount is not enough to show the PIN; the customer has to submit it first.
  await expect(pin).toHaveCount(0);
  await amount.press('Enter');
  await expect(pin).toBeFocused();
  // Now the PIN is already visible, and it must neither take the focus nor receive digits while
  // the amount changes.
  await correct();
  await expect(pin).toHaveValue('');
});

test('the page of the card reports no failure while it is loading', async ({ page, operator }) => {
  // Installed before the page loads, so that the timers of the page run on this clock.
  await page.clock.install();
  await openSession(page, 'lucia');
  await operator.script({ path: 'GetClientCardBalance', held: true });
  // Listens and navigates together, so that the request cannot be missed. From here on the balance
  // is known to be pending.
  await Promise.all([page.waitForRequest(/GetClientCardBalance/), page.goto('/#/MyCardPage')]);
  await expect(page.getByRole('button', { name: 'Cambiar el PIN' })).toBeVisible();
  // Runs the timers of five seconds at once, which would bring up a message that is shown after a
  // delay.
  await page.clock.runFor(5000);
  await expect(page.locator('my-card-page [role=alert]')).toHaveCount(0);
  await operator.release();
  await expect(page.locator('my-card-page')).toContainText('35€');
});

test('a new card replaces a lost one', async ({ page }) => {
  const number = cardNumber('10', 5);
  await openSession(page, 'lucia');
  await page.goto('/#/MyCardPage');
  await page.getByRole('button', { name: 'He perdido mi tarjeta' }).click();
  await page.getByRole('button', { name: 'Sustituir la tarjeta' }).click();
  await page.getByLabel('Contraseña de tu cuenta').fill('demo1234');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByLabel('Número de tarjeta').fill(number);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByLabel('PIN', { exact: true }).fill('1927');
  // Two digits are swapped. The form stays at this step, and repairing the repetition is enough to
  // continue.
  await page.getByLabel('Repite el PIN').fill('1972');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByText('Los dos PIN no son iguales')).toBeVisible();
  await page.getByLabel('Repite el PIN').fill('1927');
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole(alert).getByRole('button').click();
  const card = page.locator('my-card-page');
  await expect(card).toContainText(inGroups(number));
  // The balance of the lost card moves to the new one.
  await expect(card).toContainText('35€');
});

test('a card is sent by post to the address that the customer has entered', async ({ page, operator }) => {
  await operator.reset({ licence: 'madrid' });
  // Delays the customer's data, so that the postal code is typed before the form is filled in from
  // them.
  await operator.script({ path: 'GetUserData', held: true });
  await openSession(page, 'elena');
  await page.goto('/#/CardRequestPage');
  await page.getByRole('button', { name: 'Recíbela en casa' }).dblclick();
  const postalCode = page.getByLabel('Código postal');
  await postalCode.fill('46001');
  await operator.release();
  await expect(page.locator('card-request-form-page')).toContainText('Elena Robledal Fuentes');
  const communities = page.getByLabel('Comunidad autónoma');
  // Two lists share this label. One holds a code and the other a name, and the order sends them as
  // `cardregion` and `state`.
  await expect(communities.first()).toHaveValue('10');
  await expect(communities.last()).toHaveValue('valencia');
  // The late data fill in the name, but must not overwrite what the customer has typed.
  await expect(postalCode).toHaveValue('46001');
  // The ampersand would cut the address short if it were sent unencoded; the check of the order
  // expects it whole.
  await page.getByLabel('Calle y número').fill('Calle Mayor 1 & 2');
  await page.getByLabel('Población').fill('Valencia');
  await page.getByLabel('PIN de tu tarjeta').fill('1927');
  await page.getByLabel('Repite el PIN').fill('1927');
  await page.getByRole('checkbox').check();
  // The page takes the number from the reply to the order, since this request fails.
  await operator.script({ path: 'GetUserCardNumber', json: { success: false }, times: 9 });
  // Clicks the button repeatedly, also while the next page appears.
  await page.getByRole('button', { name: 'Pedir tarjeta' }).evaluate((button) => {
    // The timer keeps its reference to the button, so it goes on clicking even after the page has
    // been replaced. Even so, the array below allows a single order.
    setInterval(() => (button as HTMLElement).click(), 10);
  });
  await page.getByRole(alert, { name: 'Tarjeta en camino' }).getByRole('button').click();
  await expect(page.locator('card-request-ok-page')).toContainText(/9510\d{12}/);
  expect(await operator.requests('CreateCardRequest')).toMatchObject([
    { body: { ad1: 'Calle Mayor 1 & 2', postalCode: '46001', cardregion: '10', state: 'valencia' } },
  ]);
});

test('a PIN can be changed, and a late reply does not close the page that is open by then', async ({
  page,
  operator,
}) => {
  const change = async (from: string, to: string) => {
    await page.getByLabel('PIN actual').fill(from);
    await page.getByLabel('PIN nuevo', { exact: true }).fill(to);
    await page.getByLabel('Repite el PIN nuevo').fill(to);
    await page.getByLabel('Repite el PIN nuevo').press('Enter');
  };
  // Matches the dialog by its text and not by the page, since it also appears after the customer
  // has left the form.
  const changed = page.getByRole(alert).filter({ hasText: 'ha cambiado' });
  await openSession(page, 'lucia');
  await page.goto('/#/MyCardPage');
  await page.getByRole('button', { name: 'Cambiar el PIN' }).click();
  await change('1234', '1927');
  await changed.getByRole('button').click();
  await expect(page.locator('my-card-pin-page')).toHaveCount(0);

  await page.getByRole('button', { name: 'Cambiar el PIN' }).click();
  await operator.script({ path: 'SetNewPin', held: true });
  // Ensures that the request has left before the customer goes back; otherwise there would be no
  // late reply to test.
  await Promise.all([page.waitForRequest(/SetNewPin/), change('1927', '2938')]);
  await page.goBack();
  await page.getByRole('button', { name: 'He perdido mi tarjeta' }).click();
  await expect(page.locator('my-card-recover-page')).toBeVisible();
  await operator.release();
  // The change did succeed, so the customer is still told about it, on whatever page is open.
  await changed.getByRole('button').click();
  // Gives a wrong navigation time to happen. Without the pause, the last check would pass before
  // the page could close.
  await page.waitForTimeout(500);
  await expect(page.locator('my-card-recover-page')).toBeVisible();
});
