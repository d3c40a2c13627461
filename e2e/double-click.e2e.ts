import type { Locator, Page } from '@playwright/test';
import { expect, openSession, test, waitUntilClickable } from './fixtures.ts';

test.use({ viewport: { width: 1366, height: 657 } });

const confirmation = (page: Page) => page.getByRole('alertdialog');

/** Style sheet that makes a button fill the window, so that it appears under the mouse pointer. */
const fillWindow = (button: string) =>
  `${button} { position: fixed !important; inset: 0; max-width: none !important; max-height: none !important }`;

/** Clicks every 200 ms, as in a double click. Later clicks hit what the first one has opened. */
async function clickRepeatedly(page: Page, name: string | RegExp): Promise<void> {
  await page.getByRole('button', { name }).click({ clickCount: 5, delay: 100 });
}

for (const { what, address, operation, prepare, button } of [
  {
    what: 'a self-exclusion',
    address: '/#/SelfExclusion',
    operation: 'CreateSelfExclusion',
    prepare: async (page: Page) => {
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
    const style = await page.addStyleTag({ content: fillWindow('.alert-wrapper, .alert-button:last-child') });
    await clickRepeatedly(page, button);
    await expect(confirmation(page)).toBeVisible();
    await page.keyboard.press('Enter');
    await waitUntilClickable(page);
    expect(await operator.requests(operation)).toEqual([]);
    await style.evaluate((element) => (element as HTMLElement).remove());
    await confirmation(page).getByRole('button').last().press('Enter');
    await expect.poll(() => operator.requests(operation)).toHaveLength(1);
  });

test("a double click has no effect on a provider's page, which can be used while an image of it still loads", async ({
  page,
  operator,
}) => {
  const payNow = '[data-result=pay]:not([data-wait])';
  await page.route('**/provider/slow.png', () => undefined);
  await page.route(/\/provider\/\w+$|GetPaymentCard/, async (route) => {
    const response = await route.fetch();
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
  await clickRepeatedly(page, 'VISA/Mastercard');
  await expect(page.getByRole('button', { name: 'Depositar' })).toBeVisible();
  await page.waitForTimeout(300);
  expect(await operator.requests('GetEpgPaymentCard')).toEqual([]);
});

test('the login can be filled in at once, and a double click does not close it', async ({ page }) => {
  // At this size the close button of the dialog appears under the mouse pointer.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/');
  const middle = async (element: Locator) => {
    const { x, y, width, height } = (await element.boundingBox())!;
    return [x + width / 2, y + height / 2] as const;
  };
  const opener = page.getByRole('button', { name: 'Entrar' }).first();
  await expect(opener).toBeVisible();
  const opened = await middle(opener);
  await page.mouse.click(...opened);
  const password = page.locator('login-page [autocomplete=current-password]');
  await expect(password).toBeVisible();
  await page.mouse.click(...opened);
  await page.mouse.click(...(await middle(password)));
  await expect(password).toBeFocused();
});
