/*
 * Checks the list of a customer's bets, cash-outs, paper tickets and the code of a shop terminal.
 * `betsOf` reads the operator's own data, so a test can find a bet and then change its odds or its
 * state. `openCashOut` resets the time, opens a session and stops at the confirmation dialog; each
 * cash-out test then decides how to go on. The result is checked on both sides: in the requests
 * that the operator received, and in the page or the balance that the application holds.
 */
import type { Page } from '@playwright/test';
import type { Operator } from './fixtures.ts';
import { expect, openSession, solveCaptcha, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

const bets = (page: Page) => page.locator('my-bet-ticket');
/** The topmost dialog: another one may still be closing. */
const dialog = (page: Page) => page.getByRole('alertdialog').last();
const balance = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.balance');

interface Bet {
  readonly ticket: string;
  readonly shop?: true;
  readonly state: string;
  readonly legs: readonly { readonly id: number }[];
}

async function betsOf(operator: Operator, username: string): Promise<readonly Bet[]> {
  // A patch without changes returns the operator's current state, which makes it a way to read the
  // data.
  const { customers } = (await operator.patch({})) as { customers: { username: string; bets: Bet[] }[] };
  return customers.find((customer) => customer.username === username)!.bets;
}

/** Opens the customer's latest bet and clicks its cash-out button, at a time of day when its matches accept bets. */
async function openCashOut(page: Page, operator: Operator): Promise<void> {
  await operator.reset({ still: true, now: '2027-03-10T18:00:00Z' });
  await openSession(page, 'lucia');
  await page.goto('/#/misApuestasPage');
  await bets(page).first().locator('.summary').click();
  // The name is matched by its beginning, since the amount follows it. The double click must still
  // open only one dialog, which a test below checks.
  await bets(page)
    .first()
    .getByRole('button', { name: /^¡Cobrar ya/ })
    .dblclick();
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('a cash-out uses the current value of the bet, also when it has risen since the bet was opened', async ({
  page,
  operator,
}) => {
  await openCashOut(page, operator);
  const first = await dialog(page).textContent();
  await dialog(page).getByRole('button', { name: 'Cancelar' }).click();
  // The operator's list ends with the latest bet, while the page shows that one first. Bets from a
  // shop are skipped, so both sides mean the same bet.
  const open = (await betsOf(operator, 'lucia')).findLast(({ state, shop }) => state === 'open' && !shop)!;
  // Odds near 1 make the selection almost certain, so the open bet is worth more than when the
  // first dialog was shown.
  await operator.patch({ odds: { [open.legs[0].id]: 1.01 } });
  await page.getByRole('button', { name: /^¡Cobrar ya/ }).click();
  await expect(dialog(page)).toContainText('Número de boleto');
  // Takes the number directly before the euro sign and turns the decimal comma into a point:
  // "12,34€" becomes 12.34.
  const amount = (text: string | null) => Number(/([\d,]+)€/.exec(text!)![1].replace(',', '.'));
  const now = amount(await dialog(page).textContent());
  expect(now).toBeGreaterThan(amount(first));
  await dialog(page).getByRole('button', { name: 'Aceptar' }).click();
  await expect(dialog(page)).toContainText('tu apuesta está cerrada');
  expect(await balance(page)).toBeCloseTo(250 + now, 2);
});

test('an open bet is cashed out for the amount on its button', async ({ page, operator }) => {
  await openCashOut(page, operator);
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
  await dialog(page).getByRole('button', { name: 'Aceptar' }).dblclick();
  await expect(dialog(page)).toContainText('tu apuesta está cerrada');
  await dialog(page).getByRole('button').click();
  // Exactly one payout may arrive despite the double click; everything after the first request
  // lands in `others`, which must be empty.
  const [{ query }, ...others] = await operator.requests('payoutbetticket');
  expect(others).toEqual([]);
  await expect(bets(page).first().locator('bet-state').first()).toHaveText('Cobrada');
  await expect(page.getByRole('button', { name: /^¡Cobrar ya/ })).toHaveCount(0);
  // The request carries the amount in cents: 1234 adds 12.34 to the balance of 250.
  expect(await balance(page)).toBeCloseTo(250 + Number(query.amount) / 100, 2);
});

test('a refused cash-out shows the reason and the current value of the bet', async ({ page, operator }) => {
  await openCashOut(page, operator);
  const open = (await betsOf(operator, 'lucia')).findLast(({ state, shop }) => state === 'open' && !shop)!;
  // The odds change while the dialog is open, so "Aceptar" sends an amount that is out of date.
  // High odds make the selection unlikely and lower the value of the bet.
  await operator.patch({ odds: { [open.legs[0].id]: 50 } });
  const button = bets(page)
    .first()
    .getByRole('button', { name: /^¡Cobrar ya/ });
  const before = await button.textContent();
  await dialog(page).getByRole('button', { name: 'Aceptar' }).click();
  await expect(dialog(page)).toContainText('Las cuotas han cambiado');
  await dialog(page).getByRole('button').click();
  await expect(button).not.toHaveText(before!);
  expect(await balance(page)).toBe(250);
});

const alreadyPaid = { success: false, status: 'Esta apuesta ya se ha cobrado', statuscode: 4 };
// In both cases the operator pays the bet, but the browser gets an error. The application has to
// find out that the bet is closed instead of reporting a failure.
for (const [what, response] of [
  ['whose reply is lost', { status: 500 }],
  ['that the browser has sent twice', { json: alreadyPaid }],
] as const)
  test(`a cash-out ${what} is shown as successful`, async ({ page, operator }) => {
    await openCashOut(page, operator);
    await operator.script({ path: 'payoutbetticket', keepEffect: true, ...response });
    await dialog(page).getByRole('button', { name: 'Aceptar' }).click();
    await expect(dialog(page)).toContainText('tu apuesta está cerrada');
    await dialog(page).getByRole('button').click();
    await expect(bets(page).first().locator('bet-state').first()).toHaveText('Cobrada');
    await expect(page).toHaveURL(/misApuestasPage$/);
  });

test('a bet placed in another tab appears without a reload', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/misApuestasPage');
  await expect(bets(page)).not.toHaveCount(0);
  // `count` does not wait, so the line before makes sure that the list has loaded.
  const count = await bets(page).count();
  // These requests share the cookies of the page, so they use the same session, but the
  // application does not see them.
  const response = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await response.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  const [{ NodeId }] = sport.Events[0].Games[0].Results;
  await page.request.get(`/tvexonline/orderform/additembyid?itemid=${NodeId}`);
  await page.request.get('/tvexonline/orderform/closebet');
  // Plays the part of the other tab: the message reaches the other channels with this name on the
  // same origin, including the one of this page.
  await page.evaluate(() => new BroadcastChannel('tolvan').postMessage(['slip:changed']));
  await expect(bets(page)).toHaveCount(count + 1);
});

test('the bets can be filtered by state and period', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/misApuestasPage');
  await page.getByLabel('Periodo').selectOption('Últimos 7 días');
  await expect(bets(page)).toHaveCount(5);
  const lost = bets(page).filter({ hasText: 'Perdida' }).first();
  await lost.locator('.summary').click();
  await expect(lost.locator('bet-sheet')).toBeVisible();
  await expect(lost.locator('bet-sheet')).toContainText('Posibles ganancias');
  await page.getByLabel('Estado').selectOption('Abiertas');
  // The filters work together: of the five bets in the period, one is open.
  await expect(bets(page)).toHaveCount(1);
  await expect(bets(page)).toContainText('Posibles ganancias');
  await page.getByLabel('Estado').selectOption('Otras');
  await expect(page.getByText('No hay apuestas')).toBeVisible();
});

test('the prize of a paper ticket can be paid into the balance once', async ({ page, operator }) => {
  const bought = await betsOf(operator, 'lucia');
  const { ticket } = bought.find(({ shop }) => shop)!;
  // Turns the paper ticket into a winner with a prize of 20 and leaves the other bets as they are.
  const won = bought.map((bet) => (bet.ticket === ticket ? { ...bet, state: 'won', paid: 20 } : bet));
  await operator.patch({ customer: { username: 'lucia', bets: won } });

  await page.goto('/#/CheckTicketPage');
  // The number is entered with a letter before it and a group after it; another test enters the
  // bare number.
  await page.getByLabel('Número de boleto').fill(`B${ticket}-12345`);
  await page.getByLabel('Comunidad autónoma del local').selectOption('Galicia');
  const check = page.getByRole('button', { name: 'Comprobar' });
  await page.getByLabel('Números de la imagen').fill('1');
  await check.click();
  await expect(page.getByText('Las cifras no son las de la imagen.')).toBeVisible();

  await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
  await check.click();
  const pay = page.getByRole('button', { name: 'Ingresar el premio' });
  await expect(page.locator('legal-notes')).toContainText('normativa de juego');
  await pay.click();
  // Without a session, the payment asks for a login first. The customer here is not the one who
  // holds the ticket in the operator's data, and has to press the button again afterwards.
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await pay.click();
  await dialog(page).getByRole('button', { name: 'OK' }).click();
  await expect(dialog(page)).toContainText('El premio ya está en tu saldo.');
  await dialog(page).getByRole('button').click();
  await expect(pay).toHaveCount(0);
  // The prize of 20 is included, so the customer had 4.5 before.
  await expect.poll(() => balance(page)).toBe(24.5);

  await page.getByRole('button', { name: 'Comprobar otro boleto' }).click();
  // The previous page may still be in the DOM, so the last field is the one of the new page.
  await expect(page.getByLabel('Número de boleto').last()).toBeVisible();
  await expect(page.getByLabel('Número de boleto').last()).toHaveValue('');
});

test('a code from the terminal of a shop starts a session there', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/PlaySstPage');
  const [code, accept] = [
    page.getByLabel('Código del terminal'),
    page.getByRole('button', { name: 'Aceptar' }),
  ];
  await accept.click();
  await expect(page.getByText('Escribe el código.')).toBeVisible();
  await code.fill('12');
  await accept.click();
  await dialog(page).getByRole('button').click();
  await code.fill('123456');
  await accept.click();
  await expect(dialog(page)).toContainText('Conexión Correcta');
  await dialog(page).getByRole('button').click();
  await expect(page.getByText('Disfrute de la experiencia')).toBeVisible();
});

test('back navigation cancels the confirmation of a cash-out, and the page stays open', async ({
  page,
  operator,
}) => {
  await openCashOut(page, operator);
  await expect(dialog(page)).toContainText('cerrar');
  // Going back must close only the dialog: the address stays the same and no payout is requested.
  await page.goBack();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(page).toHaveURL(/misApuestasPage$/);
  await expect(bets(page).first()).toBeVisible();
  expect(await operator.requests('payoutbetticket')).toEqual([]);
});

test('a ticket that loads late does not open after the customer has left the page', async ({
  page,
  operator,
}) => {
  const { ticket } = (await betsOf(operator, 'lucia')).find(({ shop }) => shop)!;
  await page.goto('/#/CheckTicketPage');
  await page.getByLabel('Número de boleto').fill(ticket);
  await page.getByLabel('Comunidad autónoma del local').selectOption('Galicia');
  await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
  // The reply is held until `release`, so the test decides that the customer leaves before it
  // arrives.
  await operator.script({ path: 'viewticket/getticket', held: true, keepEffect: true });
  const check = page.getByRole('button', { name: 'Comprobar' });
  // Waiting and clicking start together; a wait that began after the click could miss the request.
  const [request] = await Promise.all([page.waitForRequest(/viewticket\/getticket/), check.click()]);
  // Only the hash changes, so the application keeps running and still receives the late ticket.
  await page.goto('/#/UltimoMinutoPage');
  await expect(page.locator('last-minute-page')).toBeVisible();
  await operator.release();
  // Waits for the reply, and then a little longer for a reaction to it. Without both, the address
  // would be checked before the ticket could open.
  await request.response();
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/UltimoMinutoPage$/);
});
