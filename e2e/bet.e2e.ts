/*
 * Takes bets from the choice of odds to the receipt, and checks that money is staked once, at the
 * amount shown. Tests usually open a session, fill the slip, press the bet button and then look at
 * the outcome element. The sandbox operator decides what goes wrong: it can change odds, delay or
 * lose replies, make the traders answer with an offer and move its clock. What was really sent or
 * stored is read from its recorded requests and from the saved order form, not from the screen.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { loadOrderForm, pickWinners } from './order-form.ts';

const slip = (page: Page) => page.locator('bet-slip');
const outcome = (page: Page) => page.locator('ticket-outcome');
/**
 * The name is matched by its beginning only, because the button also shows an amount, such as
 * 1,20€.
 */
const betButton = (page: Page) => slip(page).getByRole('button', { name: /^Realizar/ });

/** Opens the bet slip on phones, where it is collapsed to its handle. */
async function showSlip(page: Page): Promise<void> {
  // Without a handle, as on desktops, there is nothing to do. The state is checked first because a
  // click on the handle of an open slip would close it.
  const handle = page.locator('slip-handle button');
  if ((await handle.count()) && (await handle.getAttribute('aria-expanded')) === 'false')
    await handle.click();
}

/** Adds the winners of `count` matches to the bet slip, and opens it. */
async function pick(page: Page, count: number): Promise<void> {
  await pickWinners(page, count);
  await expect(slip(page).locator('ticket-selection')).toHaveCount(count);
  await showSlip(page);
  // The whole button has to be inside the window, so a slip that is still sliding open does not
  // pass.
  await expect(betButton(page)).toBeInViewport({ ratio: 1 });
}

/**
 * Types the stake of the whole slip, not of a single row. The keys go to the page, so the keypad
 * has to be visible before they are sent, and Enter closes it. A comma separates the decimals:
 * '12,5' becomes 12,50€.
 */
async function typeStake(page: Page, keys: string): Promise<void> {
  await slip(page).locator('ticket-actions').getByRole('button', { name: 'Importe' }).click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await page.keyboard.type(keys);
  await page.keyboard.press('Enter');
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('a double click places one bet, at the typed stake', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await typeStake(page, '12,5');
  await expect(slip(page)).toContainText('12,50€');
  await betButton(page).dblclick();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('12,50€');
  // The second click of the pair must not send another request, so exactly one is expected.
  expect(await operator.requests('closebet')).toHaveLength(1);
  await outcome(page).getByRole('button', { name: 'Ok' }).click();
  await expect(slip(page).locator('ticket-selection')).toHaveCount(0);
});

test('an expired session removes the receipt of a bet', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  // The session ends for the application when the balance request is answered with 401. It is sent
  // by hand in the next line, so that the test need not wait for a scheduled one.
  await operator.script({ path: 'account/refreshbalance', status: 401 });
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(outcome(page)).toHaveCount(0);
  // The selections must be gone from the saved order form too, not only from the screen. This may
  // happen a little after the receipt disappears, hence the polling.
  await expect.poll(async () => (await loadOrderForm(page)).LineItems).toEqual([]);
});

test('each of several singles has its own stake', async ({ page }) => {
  await pick(page, 3);
  const rows = slip(page).locator('ticket-selection');
  await rows.nth(0).getByRole('button', { name: 'Importe' }).click();
  await page.locator('cd-keyboard').getByRole('button', { name: '7' }).click();
  // Opening the next stake keeps the typed one.
  await rows.nth(2).getByRole('button', { name: 'Importe' }).click();
  await page.locator('cd-keyboard').getByRole('button', { name: '10€' }).click();
  // The second row keeps its initial stake of 1, so the total is 7 + 1 + 10 = 18.
  await expect(slip(page).locator('ticket-actions')).toContainText('18€');
  await page.locator('cd-keyboard').getByRole('button', { name: 'Ok' }).click();
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems.map(({ Amount }) => Amount)).toEqual([7, 1, 10]);
});

test('a stake with too many digits stays on the screen until it is corrected, and is never saved', async ({
  page,
  operator,
}) => {
  // This replaces the reset that ran before the test, because the licence has to be set before the
  // page is loaded.
  await operator.reset({ licence: 'colombia', still: true });
  await openSession(page, 'lucia');
  await pick(page, 2);
  const stakes = slip(page).locator('ticket-selection').getByRole('button', { name: 'Importe' });
  // Both rows get eight digits. The second row is left as it is when the first one is opened, so
  // it still holds a stake that cannot be saved.
  await stakes.nth(1).click();
  await page.keyboard.type('12345678');
  await expect(stakes.nth(1)).toContainText('$12.345.678');
  await stakes.nth(0).click();
  await page.keyboard.type('12345678');
  await expect(page.getByRole('button', { name: 'Demasiadas cifras' })).toBeVisible();
  const save = page.getByRole('button', { name: 'Fijar importe' });
  // The first click on save is refused and the keypad stays open. Backspace then shortens the open
  // stake from 12345678 to 1234567, which can be saved.
  await save.click();
  await page.keyboard.press('Backspace');
  await save.click();
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
  // The first row has the corrected stake. The second one must still have its smaller amount from
  // before, since its long number was never accepted.
  const [corrected, refused] = (await loadOrderForm(page)).LineItems;
  expect(corrected.Amount).toBe(1234567);
  expect(refused.Amount).toBeLessThan(1234567);
});

test('the selections of a placed accumulator can be bet on again', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 3);
  await slip(page).getByRole('button', { name: 'Combinada' }).click();
  // The bonus shows that the three selections are now one accumulator and no longer three singles.
  await expect(slip(page).locator('ticket-bonus')).toContainText('3%');
  await betButton(page).click();
  await outcome(page).getByRole('button', { name: 'Mantener selecciones' }).click();
  await expect(outcome(page)).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems).toHaveLength(3);
});

test('changed odds have to be accepted before the bet can be placed', async ({ page, operator }) => {
  await operator.patch({ globals: { TK_RT: 300, TK_DESK_RT: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  // The identifier of the selection is needed to change the odds of exactly this outcome on the
  // server.
  const [{ Id }] = (await loadOrderForm(page)).LineItems;
  await operator.patch({ odds: { [Id]: 1.2 } });
  await expect(slip(page).getByRole('img', { name: 'baja' })).toBeVisible();
  // The bet button is absent until the new odds are accepted. Afterwards it shows the return of
  // the initial stake: 1 × 1.2 = 1,20€.
  await expect(betButton(page)).toHaveCount(0);
  await slip(page).getByRole('button', { name: 'Aceptar cuotas' }).click();
  await expect(betButton(page)).toContainText('1,20€');
});

test('a bet is placed at the lower stake that the traders have offered', async ({ page, operator }) => {
  await operator.patch({ traders: ['offer'], globals: { TK_CLOSE: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  await typeStake(page, '40');
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  // The clock of the sandbox jumps ahead by a minute, so the decision of the traders arrives
  // without a real wait. They offer 20€ for the 40€ that were asked for.
  await operator.patch({ now: Date.now() + 60_000 });
  await expect(outcome(page)).toContainText('20€');
  await expect(outcome(page)).toContainText('La oferta expira en');
  // Going back while the offer is open must not discard it. The pause leaves time for such an
  // effect to appear before the offer is accepted.
  await page.evaluate(() => history.back());
  await page.waitForTimeout(700);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('20€');
});

test('a declined offer of the traders stays declined after a reload', async ({
  page,
  operator,
  isMobile,
}) => {
  test.skip(!isMobile, 'declining an offer empties the bet slip on desktops');
  await operator.patch({ traders: ['offer'], globals: { TK_CLOSE: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  await operator.patch({ now: Date.now() + 60_000 });
  await outcome(page).getByRole('button', { name: 'Cancelar' }).click();
  await expect(outcome(page)).toContainText('HAS RECHAZADO LA OFERTA');
  // The refusal has to survive the reload, otherwise the customer would be asked about the same
  // offer again. Keeping the selections afterwards must leave the one selection in the order form.
  await page.reload();
  await expect(outcome(page)).toContainText('HAS RECHAZADO LA OFERTA');
  await outcome(page).getByRole('button', { name: 'Mantener selecciones' }).click();
  await expect(outcome(page)).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems).toHaveLength(1);
});

test('a button of the bet slip ignores a click in the moment in which it appears', async ({
  page,
  operator,
}) => {
  /** Clicks a button of the bet slip in the moment in which it appears. */
  const clickNewButton = (name: string) =>
    page.evaluate((text) => {
      const slip = document.querySelector('bet-slip')!;
      const find = () =>
        [...slip.querySelectorAll('button')].find((button) => button.innerText.includes(text));
      // The observer is called as soon as the script that changed the slip has ended, before the
      // browser handles another input. That is earlier than any person could react to the new
      // button. It stops after its first click, so later changes do not cause more.
      return new Promise<void>((resolve) =>
        new MutationObserver((_changes, observer) => {
          const button = find();
          if (!button) return;
          observer.disconnect();
          button.click();
          resolve();
        }).observe(slip, { childList: true, subtree: true }),
      );
    }, name);

  await operator.patch({ traders: ['offer'], globals: { TK_RT: 300, TK_DESK_RT: 300, TK_CLOSE: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  await typeStake(page, '40');
  const [{ Id }] = (await loadOrderForm(page)).LineItems;
  await operator.patch({ odds: { [Id]: 1.2 } });
  const accept = slip(page).getByRole('button', { name: 'Aceptar cuotas' });
  await accept.waitFor();
  // The observer has to be started before the click that makes the button appear, hence the order
  // in the list. The bet button may take the place of the one just clicked, so the early click
  // must not send a bet.
  await Promise.all([clickNewButton('Realizar apuesta'), accept.click()]);
  expect(await operator.requests('closebet')).toHaveLength(0);

  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  // The offer of the traders brings the bet button back, and the early click must not accept it.
  // In the next line the early click hits Ok, which would close the receipt that is checked
  // afterwards.
  await Promise.all([clickNewButton('Realizar apuesta'), operator.patch({ now: Date.now() + 60_000 })]);
  await Promise.all([clickNewButton('Ok'), betButton(page).click()]);
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('20€');
});

test('a bet whose reply was lost is shown as placed, and is not placed again', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  // The server places the bet although its reply is lost. The application therefore has to find
  // out what happened instead of sending the bet again, even after a double click.
  await operator.script({ path: 'closebet', lost: true, keepEffect: true });
  await betButton(page).dblclick();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  expect(await operator.requests('closebet')).toHaveLength(1);
});

test('the receipt of a bet is still shown after a reload', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  // The listener is added after the first load, so the reload below counts as one. A count of two
  // would mean that the application has reloaded itself again.
  let loads = 0;
  page.on('load', () => (loads += 1));
  await page.reload();
  await showSlip(page);
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(page.getByText('249€').filter({ visible: true }).first()).toBeVisible();
  expect(loads).toBe(1);
});

test('the result of a bet is shown on the page that the customer has opened meanwhile', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  // The reply is held back until release is called, which gives the customer time to move to
  // another page.
  await operator.script({ path: 'closebet', held: true });
  await betButton(page).click();
  await page.goto('/#/CuotaTypePage');
  await expect(page.locator('cuota-type-page')).toBeVisible();
  await operator.release();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  // The result appears over the page with the odds formats and must not navigate away from it.
  // Once it is confirmed, the slip disappears there as well.
  await expect(page.locator('cuota-type-page')).toBeVisible();
  await outcome(page).getByRole('button', { name: 'Ok' }).click();
  await expect(slip(page)).toHaveCount(0);
});

test('the bet slip of a visitor is unchanged after the login', async ({ page, operator }) => {
  await pick(page, 1);
  // For a visitor this click leads to the login and not to a bet. The login must not place the bet
  // on its own, so no request is expected until the button is pressed again.
  await betButton(page).click();
  await logIn(page);
  await closeWelcome(page);
  expect(await operator.requests('closebet')).toHaveLength(0);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
});

test('an expired session shows a message, and the bet can be placed after a new login', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  // This logs out with the cookies of the page but behind its back, so the application still
  // believes in the session until a request fails.
  await page.request.get('/tvexonline/account/logOff');
  const expiredAlert = page.getByRole('alertdialog').filter({ hasText: 'sesión ha caducado' });
  // A background request may report the expired session before the click does.
  await expect(async () => {
    // The visibility is read without waiting, and the click has a short limit. If the message
    // appears in between and covers the button, the click fails quickly and the next try finds the
    // message.
    if (!(await expiredAlert.isVisible())) await betButton(page).click({ timeout: 1000 });
    await expect(expiredAlert).toBeVisible({ timeout: 2000 });
  }).toPass();
  await expiredAlert.getByRole('button').click();
  // The home page is in the DOM twice for a moment, while it is recreated.
  await expect(page.locator('home-page').getByRole('button', { name: 'Entrar' }).last()).toBeVisible();
  // The slip closes with the session, a moment after the top bar has changed.
  await expect(async () => {
    await showSlip(page);
    await betButton(page).click({ timeout: 5000 });
  }).toPass();
  await logIn(page);
  await closeWelcome(page);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
});

test('a free bet is placed with its fixed amount', async ({ page, operator }) => {
  // With this feature the menus load the free bets from another server.
  await operator.patch({ features: { FreebetFraudFix: true } });
  await openSession(page, 'carla');
  await pick(page, 1);
  await page.getByRole('alertdialog', { name: 'Freebets Disponibles' }).getByRole('button').click();
  await slip(page).getByRole('switch').click();
  const picker = page.locator('ticket-freebets-page');
  // An unknown code only produces a message. The picker stays open, so a listed free bet can be
  // chosen next.
  await picker.getByLabel('Código FB').fill('NADA');
  await picker.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await picker.getByRole('button', { name: 'Freebet de fútbol' }).click();
  await expect(picker).toHaveCount(0);
  // The last request counts, because the vouchers may have been asked for earlier. Its path and
  // the names of its parameters are compared, but not their values.
  const voucherRequest = (await operator.requests('GetUserActiveVouchers')).at(-1)!;
  expect([voucherRequest.path, Object.keys(voucherRequest.query)]).toEqual([
    '/tvexonline/orderform/GetUserActiveVouchers',
    ['checkDepositsFB', '_'],
  ]);
  // A free bet fixes the stake, so the field cannot be edited, and the receipt shows the 5€ of the
  // voucher.
  await expect(slip(page).getByRole('button', { name: 'Importe' })).toBeDisabled();
  await betButton(page).click();
  await expect(outcome(page)).toContainText('5€');
});

test('in Colombia a placed bet links to the rules, and can be printed from a new window', async ({
  page,
  operator,
  isMobile,
}) => {
  test.skip(isMobile, 'not on phones');
  await operator.reset({ licence: 'colombia', still: true, now: '2027-03-10T18:00:00Z' });
  await openSession(page, 'lucia');
  await pick(page, 1);
  // The second click hits the place where the buttons below the placed bet appear.
  await betButton(page).dblclick();
  const rules = outcome(page).getByRole('link', { name: 'co.tolvan.example' });
  await expect(rules).toHaveAttribute('href', /\/web\/co\/reglas-de-apuestas$/);
  // The wait for the window begins before the click that opens it. It is not awaited here, as it
  // would block the test before that click.
  const printed = page.waitForEvent('popup');
  await outcome(page).getByRole('button', { name: 'Imprimir' }).click();
  const paper = (await printed).locator('body');
  for (const text of ['AUTORIZA COLJUEGOS', 'Importe apostado', 'Número de boleto', 'Detalle de la apuesta'])
    await expect(paper.getByText(text).first()).toBeVisible();
  // The application and the ticket are the only windows. A third one would mean that the double
  // click has also hit a link or the print button.
  expect(page.context().pages()).toHaveLength(2);
  await (await printed).close();
});

test('a printed ticket says which of several singles were not placed', async ({
  page,
  operator,
  isMobile,
}) => {
  test.skip(isMobile, 'not on phones');
  await operator.reset({ licence: 'colombia', still: true });
  await openSession(page, 'lucia');
  await pick(page, 3);
  const [{ Id }] = (await loadOrderForm(page)).LineItems;
  // Odds of 0 make the first single impossible to place, while the other two go through. The
  // ticket must therefore count two singles and avoid the general message of success.
  await operator.patch({ odds: { [Id]: 0 } });
  await betButton(page).click();
  const printed = page.waitForEvent('popup');
  await outcome(page).getByRole('button', { name: 'Imprimir' }).click();
  const paper = (await printed).locator('body');
  await expect(paper).toContainText('Una o más de las apuestas no han podido realizarse');
  await expect(paper).not.toContainText('ha sido aceptada');
  await expect(paper).toContainText('Simple: 2');
  const rows = ['No realizada', 'Número de boleto', 'Número de boleto'];
  // The rows are compared in order: the first was not placed, the other two have ticket numbers.
  // Only rendered text counts, so hidden text in a row cannot satisfy the check.
  await expect(paper.locator('ticket-selection')).toContainText(rows, { useInnerText: true });
  await (await printed).close();
});

test('another format of the odds applies at once', async ({ page }) => {
  const reported: string[] = [];
  // The function has to exist in the page before it is used as the event tracker there. The
  // navigation afterwards changes only the hash, so the replaced tracker is kept.
  await page.exposeFunction('report', (name: string) => reported.push(name));
  await pick(page, 1);
  await page.evaluate('appInsights = { trackEvent: report }');
  await page.goto('/#/CuotaTypePage');
  await page.getByLabel('Fraccional').check();
  await page.getByLabel('Aceptar cuotas más altas').check();
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.locator('sb-button').first()).toContainText('/');
  await page.goBack();
  // Other events are reported too, so they are filtered by name. Two are expected: one for the
  // first visit and one for the return by back navigation.
  const entries = () => reported.filter((name) => name === 'AccessToOddType');
  await expect.poll(entries).toHaveLength(2);
});

test('the bet slip can be opened again after a click on the page has closed it with its keypad', async ({
  page,
  isMobile,
}) => {
  test.skip(!isMobile, 'the bet slip is beside the page on desktops');
  await page.goto('/#/HomePage');
  const odds = page.locator('highlighted-events sb-event');
  await odds.nth(0).locator('sb-button button').first().click();
  // The locator is evaluated again at each use. It finds one stake now but several after the
  // second selection, which is why last() is needed further down.
  const stake = slip(page).getByRole('button', { name: /^Importe/ });
  await stake.click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await page.keyboard.type('7');
  // This click lies outside of the slip. It closes the slip and its keypad and still selects the
  // odds, so the handle counts two selections.
  await odds.nth(1).locator('sb-button button').first().click();
  await expect(page.locator('slip-handle')).toContainText('2');
  await expect(page.locator('slip-handle button')).toHaveAttribute('aria-expanded', 'false');
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
  await showSlip(page);
  // The 7 was typed but never confirmed with Enter, and it has to be kept all the same.
  await expect(slip(page).locator('ticket-selection').first()).toContainText('7€');
  // A second tap closes the keypad.
  await stake.last().click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await stake.last().click();
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
});

test('the bet slip stays closed while odds are selected, and can be dragged open and closed', async ({
  page,
  isMobile,
}) => {
  test.skip(!isMobile, 'the bet slip is beside the page on desktops');
  await page.goto('/#/HomePage');
  const handle = page.locator('slip-handle button');
  const odds = page.locator('highlighted-events sb-event');
  const first = (index: number) => odds.nth(index).locator('sb-button button').first();
  await first(0).click();
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  // The first selection opens the slip by itself. Once the customer has closed it, further
  // selections raise the count on the handle but must not open it again.
  await handle.click();
  await first(1).click();
  await first(2).click();
  await expect(handle).toContainText('3');
  await expect(handle).toHaveAttribute('aria-expanded', 'false');

  // Drags the handle to a height in the window, from wherever it is now; 20 pixels below its top
  // edge is a point to hold it by. The movement has four steps, so the application sees a drag and
  // not a single jump.
  const drag = async (to: number) => {
    const { y } = (await handle.boundingBox())!;
    await page.mouse.move(200, y + 20);
    await page.mouse.down();
    await page.mouse.move(200, to, { steps: 4 });
    await page.mouse.up();
  };
  // The height is measured from the top of the window, so 200 pulls the slip up and 800 pushes it
  // down. The bet button has to be fully visible after the first drag and out of view after the
  // second.
  await drag(200);
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await expect(betButton(page)).toBeInViewport({ ratio: 1 });
  await drag(800);
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
  await expect(betButton(page)).not.toBeInViewport();
});
