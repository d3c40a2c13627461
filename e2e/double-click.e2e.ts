/*
 * Clicks repeatedly on controls that open something under the pointer, and checks that the surplus
 * clicks do nothing. To make a stray click certain to hit, several tests stretch the newly opened
 * button over the whole window with `fillWindow`. They first show that the effect is absent, then
 * pass `waitUntilClickable` and act once more on purpose, which proves that the button was live.
 * The last two tests guard the other side: scrolling and menu clicks must work without such a
 * pause.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, openSession, solveCaptcha, test, waitUntilClickable } from './fixtures.ts';
import type { Operator } from './fixtures.ts';

test.use({ viewport: { width: 1366, height: 657 } });

/**
 * Scrolls first, because the mouse takes coordinates relative to the window. A box at x = 100 with
 * a width of 40 gives 120. The result is a snapshot and does not follow the element if it moves or
 * disappears.
 */
async function middle(element: Locator): Promise<[x: number, y: number]> {
  await element.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await element.boundingBox())!;
  return [x + width / 2, y + height / 2];
}

const confirmation = (page: Page) => page.getByRole('alertdialog');

/** Style sheet that makes a button fill the window, so that it appears under the mouse pointer. */
const fillWindow = (button: string) =>
  `${button} { position: fixed !important; inset: 0; max-width: none !important; max-height: none !important }`;

/** Clicks every 200 ms, as in a double click. Later clicks hit what the first one has opened. */
async function clickRepeatedly(page: Page, name: string | RegExp): Promise<void> {
  // The delay applies both to holding the button down and to the pause before the next click: 5
  // presses and 4 pauses of 100 ms make 900 ms. The position is computed once, so the later clicks
  // do not look for the named button again.
  await page.getByRole('button', { name }).click({ clickCount: 5, delay: 100 });
}

// `operation` is the part of the request path that tells whether the action was confirmed, and
// `prepare` brings the page to the point where `button` can be clicked.
for (const { what, address, operation, prepare, button } of [
  {
    what: 'a self-exclusion',
    address: '/#/SelfExclusion',
    operation: 'CreateSelfExclusion',
    prepare: async (page: Page) => {
      // March has 31 days, so the date exists in whatever year the third select yields.
      await page.getByLabel('Día').selectOption('31');
      await page.getByLabel('Mes').selectOption('Marzo');
      await page.getByLabel('Año').selectOption({ index: 3 });
    },
    button: 'Enviar',
  },
  {
    what: 'a cash-out',
    address: '/#/misApuestasPage',
    operation: 'payoutbetticket',
    prepare: (page: Page) => page.locator('my-bet-ticket .summary').first().click(),
    button: /^¡Cobrar ya/,
  },
])
  test(`a double click does not confirm ${what}, and a later Enter does`, async ({ page, operator }) => {
    await operator.reset({ still: true, now: '2027-03-10T18:00:00Z' });
    await openSession(page, 'lucia');
    await page.goto(address);
    await prepare(page);
    // Added before the clicks, so that the dialog is stretched from its first moment. The last
    // button is the one that confirms, as the end of this test shows.
    const style = await page.addStyleTag({ content: fillWindow('.alert-wrapper, .alert-button:last-child') });
    await clickRepeatedly(page, button);
    await expect(confirmation(page)).toBeVisible();
    // The key is pressed without waiting, while the page should still ignore input. The list of
    // requests is read only after that period, so that a late effect would be noticed.
    await page.keyboard.press('Enter');
    await waitUntilClickable(page);
    expect(await operator.requests(operation)).toEqual([]);
    await style.evaluate((element) => (element as HTMLElement).remove());
    // Shows that the dialog has survived the clicks and still works. Exactly one request must
    // result.
    await confirmation(page).getByRole('button').last().press('Enter');
    await expect.poll(() => operator.requests(operation)).toHaveLength(1);
  });

test("a double click has no effect on a provider's page, which can be used while an image of it still loads", async ({
  page,
  operator,
}) => {
  // Shared by the style sheet, the injected script and the locator, so that all three mean the
  // same button.
  const payNow = '[data-result=pay]:not([data-wait])';
  // The request stays pending, which holds back the `load` event of the frame. The frame must
  // become usable nevertheless.
  await page.route('**/provider/slow.png', () => undefined);
  // The pattern does not catch the image above: `slow.png` contains a dot, which `\w+$` does not
  // match.
  await page.route(/\/provider\/\w+$|GetPaymentCard/, async (route) => {
    const response = await route.fetch();
    // The payment button fills the frame and has the focus, so both a stray click and a stray
    // Enter would pay.
    const more = `<style>${fillWindow(payNow)}</style>
      <script>document.querySelector('${payNow}').focus()</script><img src="/provider/slow.png" alt="">`;
    return route.fulfill({ response, body: (await response.text()) + more });
  });
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?dmt=EPG');
  await clickRepeatedly(page, 'Depositar');
  await expect(page.locator('site-frame iframe')).toHaveCSS('opacity', '1');
  const pay = page.frameLocator('site-frame iframe').locator(payNow);
  await expect(pay).toBeVisible();
  await page.keyboard.press('Enter');
  await waitUntilClickable(page);
  // Only a POST counts as a payment, since opening the provider's page may cause other requests.
  // As a function it can be polled for fresh values.
  const payments = async () =>
    (await operator.requests('/provider/')).filter(({ method }) => method === 'POST');
  expect(await payments()).toEqual([]);
  await pay.click();
  await expect.poll(payments).toHaveLength(1);
});

test('a double click on a deposit method starts no payment', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await expect(page.getByRole('button', { name: 'VISA/Mastercard' })).toBeVisible();
  await page.addStyleTag({ content: fillWindow('page-cashier-deposit .button--main') });
  await page.getByRole('button', { name: 'VISA/Mastercard' }).dblclick({ delay: 100 });
  await expect(page.getByRole('button', { name: 'Depositar' })).toBeVisible();
  // Nothing on the page tells that no request will follow, so a late one gets some time to show
  // up.
  await page.waitForTimeout(300);
  expect(await operator.requests('GetEpgPaymentCard')).toEqual([]);
});

test('the login can be filled in at once, and a double click does not close it', async ({ page }) => {
  // At this size the close button of the dialog appears under the mouse pointer.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/');
  const opener = page.getByRole('button', { name: 'Entrar' }).first();
  await expect(opener).toBeVisible();
  // Kept as numbers, since the second click must hit the same point, whatever lies there by then.
  const opened = await middle(opener);
  await page.mouse.click(...opened);
  const password = page.locator('login-page [autocomplete=current-password]');
  await expect(password).toBeVisible();
  await page.mouse.click(...opened);
  // Comes without a pause on purpose: the focus proves both that the dialog is still open and that
  // it already accepts input.
  await page.mouse.click(...(await middle(password)));
  await expect(password).toBeFocused();
});

/**
 * Takes the page only to have the same parameters as the other values of `read`.
 */
const countBets = async (_: Page, operator: Operator) =>
  (await operator.requests('orderform/additembyid')).length;
/**
 * An input has its number in `value`; other elements have none, so their text is used. `parseInt`
 * stops at the first character that is no digit: "20 €" gives 20.
 */
const amount = (page: Page) =>
  page
    .locator('cs-calculator .amount, amount-field input')
    .evaluate((field) => parseInt((field as HTMLInputElement).value || field.textContent));

async function fillInTicket(page: Page, operator: Operator): Promise<void> {
  // An empty patch changes nothing and serves to read the operator's state.
  const { customers } = (await operator.patch({})) as {
    customers: { username: string; bets: { shop?: unknown; ticket: string }[] }[];
  };
  const { bets } = customers.find(({ username }) => username === 'lucia')!;
  // Takes the first bet that has a `shop`. The test fails here if the customer has none.
  await page.getByLabel('Número de boleto').fill(bets.find(({ shop }) => shop)!.ticket);
  await page.getByLabel('Comunidad autónoma del local').selectOption('Galicia');
  await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
}

/** `below` is what appears under the pointer. A click on it changes the value of `read`. */
for (const { what, licence, opener, address, prepare, below, read, expected } of [
  {
    what: 'a match',
    opener: 'highlighted-events button.identity',
    address: '/',
    below: 'page-market sb-button button:enabled',
    read: countBets,
    expected: 0,
  },
  {
    what: 'a payment method',
    opener: 'cs-transaction-item:has-text("MuchBetter") button',
    address: '/#/CashierPage',
    below: '.quick .button',
    read: amount,
    expected: 20,
  },
  {
    what: 'a method of the older withdrawals',
    opener: 'cs-transaction-item:has-text("Neteller") button',
    address: '/#/ChargeOnlinePage',
    below: 'amount-field button',
    read: amount,
    expected: 20,
  },
  {
    what: 'the button for a voucher in the older deposits',
    licence: 'colombia',
    opener: 'deposit-online-page form .button--main',
    address: '/#/DepositOnlinePage?name=Efecty',
    // Waits until the button accepts clicks.
    prepare: (page: Page) => page.getByRole('button', { name: 'Continuar' }).click({ trial: true }),
    below: 'cs-voucher .button',
    // The voucher must survive the second click. The last click of the test makes this number
    // change.
    read: (page: Page) => page.locator('cs-voucher').count(),
    expected: 1,
  },
  {
    what: 'the check of a paper ticket',
    opener: 'ticket-form .button--main',
    address: '/#/CheckTicketPage',
    prepare: fillInTicket,
    below: 'check-ticket-step-2-page .actions .button',
    read: (page: Page) => page.locator('check-ticket-page').count(),
    expected: 1,
  },
  {
    what: 'the list of all games',
    opener: 'lb-header button',
    address: '/#/SlotsPage',
    below: '.grid casino-card button',
    // Stays 0 until a game card accepts a click.
    read: (page: Page) => page.locator('slots-config-page').count(),
    expected: 0,
  },
])
  test(`a double click on ${what} does not act on what it opens`, async ({ page, operator, isMobile }) => {
    // An undefined `licence` is dropped when the options are turned into JSON, so the operator's
    // default remains.
    await operator.reset({ still: true, licence });
    await openSession(page, 'lucia');
    await page.goto(address);
    await prepare?.(page, operator);
    // Measured after `prepare`, which may move or enable the button.
    const [x, y] = await middle(page.locator(opener).first());
    // Uses bare coordinates, since clicks through a locator would wait until the page accepts them
    // and so hide the fault.
    const click = () => (isMobile ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
    await page.addStyleTag({ content: fillWindow(below) });
    await click();
    // The gap between the two clicks of a double click.
    await page.waitForTimeout(200);
    await click();
    await expect(page.locator(below).last()).toBeVisible();
    await waitUntilClickable(page);
    expect(await read(page, operator)).toBe(expected);
    // The same point, now with an effect: without this step the test would also pass if the button
    // had never been under the pointer.
    await click();
    await expect.poll(() => read(page, operator)).not.toBe(expected);
  });

test('a page can be scrolled at once by the finger that has opened it', async ({ page, isMobile }) => {
  test.skip(!isMobile, 'needs a touch screen');
  await page.goto('/');
  const [x, y] = await middle(page.locator('highlighted-events button.identity').first());
  await page.touchscreen.tap(x, y);
  const content = page.locator('page-market sb-market').first();
  await expect(content).toBeVisible();
  // Relative to the window, so the value falls as the content scrolls up.
  const top = async () => (await content.boundingBox())!.y;
  const before = await top();
  // Playwright's touchscreen only offers taps, so the drag is sent as raw touch events.
  const touch = await page.context().newCDPSession(page);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  // Ten steps of 10 pixels move the finger up by 100. Half of that is enough for the check below,
  // since a browser may not scroll by the full distance.
  for (let moved = 10; moved <= 100; moved += 10)
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: y - moved }] });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(top).toBeLessThan(before - 50);
});

test('the next row of a menu works right after a page has opened', async ({ page, isMobile }) => {
  test.skip(isMobile, 'the menu closes when a page opens');
  await page.goto('/');
  const row = page.locator('sports-menu button', { hasText: 'Velmora' });
  const [x, y] = await middle(row);
  // The lower edge of the row. With a middle at 300 and a height of 40 it is 320, so the clicks go
  // to 310, in this row, and 330, in the next one.
  const end = y + (await row.boundingBox())!.height / 2;
  await page.mouse.click(x, end - 10);
  await expect(page.getByText('Próximos partidos')).toBeVisible();
  await expect(page.locator('loading-layer')).toHaveCount(0);
  // There is no `waitUntilClickable` before this click, since the menu did not open under the
  // pointer and must react at once.
  await page.mouse.click(x, end + 10);
  await expect(page).toHaveURL(/Vantorel$/);
});
