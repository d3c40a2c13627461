import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { loadOrderForm, pickWinners } from './order-form.ts';

const slip = (page: Page) => page.locator('bet-slip');
const outcome = (page: Page) => page.locator('ticket-outcome');
const betButton = (page: Page) => slip(page).getByRole('button', { name: /^Realizar/ });

/** Opens the slip where it has only its top line on the screen. */
async function showSlip(page: Page): Promise<void> {
  const handle = page.locator('slip-handle button');
  if ((await handle.count()) && (await handle.getAttribute('aria-expanded')) === 'false')
    await handle.click();
}

/** Puts the winners of so many matches into the slip and opens it. */
async function pick(page: Page, count: number): Promise<void> {
  await pickWinners(page, count);
  await expect(slip(page).locator('ticket-selection')).toHaveCount(count);
  // The link opens it by itself after a while, and a press just then closes it.
  await expect(async () => {
    await showSlip(page);
    await expect(betButton(page)).toBeInViewport({ ratio: 1, timeout: 2000 });
  }).toPass();
}

async function typeStake(page: Page, keys: string): Promise<void> {
  await slip(page).locator('ticket-actions').getByRole('button', { name: 'Importe' }).click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await page.keyboard.type(keys);
  await page.keyboard.press('Enter');
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('a bet is placed once, at the typed stake, however often its button is pressed', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await typeStake(page, '12,5');
  await expect(slip(page)).toContainText('12,50€');
  await betButton(page).dblclick();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('12,50€');
  expect(await operator.requests('closebet')).toHaveLength(1);
  await outcome(page).getByRole('button', { name: 'Ok' }).click();
  await expect(slip(page).locator('ticket-selection')).toHaveCount(0);
});

test('a session that ends by itself leaves no receipt behind', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await operator.script({ path: 'account/refreshbalance', status: 401 });
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(outcome(page)).toHaveCount(0);
  await expect.poll(async () => (await loadOrderForm(page)).LineItems).toEqual([]);
});

test('each of several singles has its own stake', async ({ page }) => {
  await pick(page, 3);
  const rows = slip(page).locator('ticket-selection');
  await rows.nth(0).getByRole('button', { name: 'Importe' }).click();
  await page.locator('cd-keyboard').getByRole('button', { name: '7' }).click();
  // Going on to the next one keeps what was typed.
  await rows.nth(2).getByRole('button', { name: 'Importe' }).click();
  await page.locator('cd-keyboard').getByRole('button', { name: '10€' }).click();
  await expect(slip(page).locator('ticket-actions')).toContainText('18€');
  await page.locator('cd-keyboard').getByRole('button', { name: 'Ok' }).click();
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems.map(({ Amount }) => Amount)).toEqual([7, 1, 10]);
});

test('the selections of a placed accumulator can be bet on again', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 3);
  await slip(page).getByRole('button', { name: 'Combinada' }).click();
  await expect(slip(page).locator('ticket-bonus')).toContainText('3%');
  await betButton(page).click();
  await outcome(page).getByRole('button', { name: 'Mantener selecciones' }).click();
  await expect(outcome(page)).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems).toHaveLength(3);
});

test('odds that changed wait for the customer', async ({ page, operator }) => {
  await operator.patch({ globals: { TK_RT: 300, TK_DESK_RT: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  const [{ Id }] = (await loadOrderForm(page)).LineItems;
  await operator.patch({ odds: { [Id]: 1.2 } });
  await expect(slip(page).getByRole('img', { name: 'baja' })).toBeVisible();
  await expect(betButton(page)).toHaveCount(0);
  await slip(page).getByRole('button', { name: 'Aceptar cuotas' }).click();
  await expect(betButton(page)).toContainText('1,20€');
});

test('a lower stake that the traders offer is the one that is bet', async ({ page, operator }) => {
  await operator.patch({ traders: ['offer'], globals: { TK_CLOSE: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  await typeStake(page, '40');
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  await operator.patch({ now: Date.now() + 60_000 });
  await expect(outcome(page)).toContainText('20€');
  await expect(outcome(page)).toContainText('La oferta expira en');
  await page.evaluate(() => history.back());
  await page.waitForTimeout(700);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('20€');
});

test('an offer of the traders that was declined stays so, also when the page is loaded anew', async ({
  page,
  operator,
  isMobile,
}) => {
  test.skip(!isMobile, 'the column is emptied with it');
  await operator.patch({ traders: ['offer'], globals: { TK_CLOSE: 300 } });
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  await operator.patch({ now: Date.now() + 60_000 });
  await outcome(page).getByRole('button', { name: 'Cancelar' }).click();
  await expect(outcome(page)).toContainText('HAS RECHAZADO LA OFERTA');
  await page.reload();
  await expect(outcome(page)).toContainText('HAS RECHAZADO LA OFERTA');
  await outcome(page).getByRole('button', { name: 'Mantener selecciones' }).click();
  await expect(outcome(page)).toHaveCount(0);
  expect((await loadOrderForm(page)).LineItems).toHaveLength(1);
});

test('an impatient customer agrees to nothing that he has not read', async ({ page, operator }) => {
  /** Presses a button of the slip in the moment in which it appears. */
  const pressNew = (name: string) =>
    page.evaluate((text) => {
      const slip = document.querySelector('bet-slip')!;
      const find = () =>
        [...slip.querySelectorAll('button')].find((button) => button.innerText.includes(text));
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
  await Promise.all([pressNew('Realizar apuesta'), accept.click()]);
  expect(await operator.requests('closebet')).toHaveLength(0);

  await betButton(page).click();
  await expect(outcome(page)).toContainText('Aprobación Requerida');
  await Promise.all([pressNew('Realizar apuesta'), operator.patch({ now: Date.now() + 60_000 })]);
  await Promise.all([pressNew('Ok'), betButton(page).click()]);
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(outcome(page)).toContainText('20€');
});

test('a bet whose answer was lost shows as placed, and is not placed again', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await operator.script({ path: 'closebet', lost: true, keepEffect: true });
  await betButton(page).dblclick();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  expect(await operator.requests('closebet')).toHaveLength(1);
});

test('the receipt of a bet is still there when the page is loaded anew', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  let starts = 0;
  page.on('load', () => (starts += 1));
  await page.reload();
  await showSlip(page);
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(page.getByText('249€').filter({ visible: true }).first()).toBeVisible();
  expect(starts).toBe(1);
});

test('what became of a bet reaches the customer on whatever page he is by then', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await operator.script({ path: 'closebet', held: true });
  await betButton(page).click();
  await page.goto('/#/CuotaTypePage');
  await expect(page.locator('cuota-type-page')).toBeVisible();
  await operator.release();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(page.locator('cuota-type-page')).toBeVisible();
  await outcome(page).getByRole('button', { name: 'Ok' }).click();
  await expect(slip(page)).toHaveCount(0);
});

test('a guest logs in and finds the slip as it was', async ({ page, operator }) => {
  await pick(page, 1);
  await betButton(page).click();
  await logIn(page);
  await closeWelcome(page);
  expect(await operator.requests('closebet')).toHaveLength(0);
  await betButton(page).click();
  await expect(outcome(page)).toContainText('Tu apuesta ha sido aceptada.');
});

test('a customer whose session has ended is told so, and bets after a new login', async ({ page }) => {
  await openSession(page, 'lucia');
  await pick(page, 1);
  await page.request.get('/tvexonline/account/logOff');
  const told = page.getByRole('alertdialog').filter({ hasText: 'sesión ha caducado' });
  // What asks by itself may hear of it before the press.
  await expect(async () => {
    if (!(await told.isVisible())) await betButton(page).click({ timeout: 1000 });
    await expect(told).toBeVisible({ timeout: 2000 });
  }).toPass();
  await told.getByRole('button').click();
  // For a moment the home page stands twice, when it is built anew.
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

test('a free bet is staked as it is', async ({ page, operator }) => {
  // The menus then ask another server for the free bets.
  await operator.patch({ features: { FreebetFraudFix: true } });
  await openSession(page, 'carla');
  await pick(page, 1);
  await page.getByRole('alertdialog', { name: 'Freebets Disponibles' }).getByRole('button').click();
  await slip(page).getByRole('switch').click();
  const picker = page.locator('ticket-freebets-page');
  await picker.getByLabel('Código FB').fill('NADA');
  await picker.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await picker.getByRole('button', { name: 'Freebet de fútbol' }).click();
  await expect(picker).toHaveCount(0);
  const asked = (await operator.requests('GetUserActiveVouchers')).at(-1)!;
  expect([asked.path, Object.keys(asked.query)]).toEqual([
    '/tvexonline/orderform/GetUserActiveVouchers',
    ['checkDepositsFB', '_'],
  ]);
  await expect(slip(page).getByRole('button', { name: 'Importe' })).toBeDisabled();
  await betButton(page).click();
  await expect(outcome(page)).toContainText('5€');
});

test('customers in Colombia read the rules of a placed bet and print it beside the page', async ({
  page,
  operator,
  isMobile,
}) => {
  test.skip(isMobile, 'not on phones');
  await operator.reset({ licence: 'colombia', still: true, now: '2027-03-10T18:00:00Z' });
  await openSession(page, 'lucia');
  await pick(page, 1);
  // The second click lands where the buttons under the placed bet appear.
  await betButton(page).dblclick();
  const rules = outcome(page).getByRole('link', { name: 'co.tolvan.example' });
  await expect(rules).toHaveAttribute('href', /\/web\/co\/reglas-de-apuestas$/);
  const printed = page.waitForEvent('popup');
  await outcome(page).getByRole('button', { name: 'Imprimir' }).click();
  const paper = (await printed).locator('body');
  for (const text of ['AUTORIZA COLJUEGOS', 'Importe apostado', 'Número de boleto', 'Detalle de la apuesta'])
    await expect(paper.getByText(text).first()).toBeVisible();
  expect(page.context().pages()).toHaveLength(2);
  await (await printed).close();
});

test('odds are written as the customer chooses, at once', async ({ page }) => {
  const reported: string[] = [];
  await page.exposeFunction('report', (name: string) => reported.push(name));
  await pick(page, 1);
  await page.evaluate('appInsights = { trackEvent: report }');
  await page.goto('/#/CuotaTypePage');
  await page.getByLabel('Fraccional').check();
  await page.getByLabel('Aceptar cuotas más altas').check();
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.locator('sb-button').first()).toContainText('/');
  await page.goBack();
  const entries = () => reported.filter((name) => name === 'AccessToOddType');
  await expect.poll(entries).toHaveLength(2);
});

test('the slip opens again after its keypad was left for the page', async ({ page, isMobile }) => {
  test.skip(!isMobile, 'beside the page on desktops');
  await page.goto('/#/HomePage');
  const odds = page.locator('highlighted-events sb-event');
  await odds.nth(0).locator('sb-button button').first().click();
  const stake = slip(page).getByRole('button', { name: /^Importe/ });
  await stake.click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await page.keyboard.type('7');
  await odds.nth(1).locator('sb-button button').first().click();
  await expect(page.locator('slip-handle')).toContainText('2');
  await expect(page.locator('slip-handle button')).toHaveAttribute('aria-expanded', 'false');
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
  await showSlip(page);
  await expect(slip(page).locator('ticket-selection').first()).toContainText('7€');
  // A second tap closes the keypad.
  await stake.last().click();
  await expect(page.locator('cd-keyboard')).toBeVisible();
  await stake.last().click();
  await expect(page.locator('cd-keyboard')).toHaveCount(0);
});

test('the slip gives way to the page, and follows the finger', async ({ page, isMobile }) => {
  test.skip(!isMobile, 'beside the page on desktops');
  await page.goto('/#/HomePage');
  const handle = page.locator('slip-handle button');
  const odds = page.locator('highlighted-events sb-event');
  const first = (index: number) => odds.nth(index).locator('sb-button button').first();
  await first(0).click();
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await handle.click();
  await first(1).click();
  await first(2).click();
  await expect(handle).toContainText('3');
  await expect(handle).toHaveAttribute('aria-expanded', 'false');

  const drag = async (to: number) => {
    const { y } = (await handle.boundingBox())!;
    await page.mouse.move(200, y + 20);
    await page.mouse.down();
    await page.mouse.move(200, to, { steps: 4 });
    await page.mouse.up();
  };
  await drag(200);
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await expect(betButton(page)).toBeInViewport({ ratio: 1 });
  await drag(800);
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
  await expect(betButton(page)).not.toBeInViewport();
});
