import type { Page } from '@playwright/test';
import { closeWelcome, logIn } from './log-in.ts';
import { expect, test } from './phone.ts';

const pressLogin = (page: Page) => page.locator('home-page').getByRole('button', { name: 'Entrar' }).click();

async function openBets(page: Page): Promise<void> {
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('navigation').getByRole('button', { name: 'Mis apuestas' }).click();
  await expect(page.locator('misApuestas-page')).toContainText('Apuesta Combinada');
}

test.describe('the shell with plugins', () => {
  test('is known although it is late, and keeps the session of who has logged in', async ({
    page,
    phone,
    operator,
  }) => {
    await phone.start();
    await pressLogin(page);
    await logIn(page);
    await closeWelcome(page);
    await openBets(page);
    expect(phone.orders('hideSplashScreen')).toHaveLength(1);
    await expect.poll(() => operator.requests('SaveDeviceId')).toHaveLength(1);
  });

  test('shows that the servers are out of reach', async ({ page, phone, operator }) => {
    await operator.script({ path: 'home/getFeatures', times: 9, status: 500 });
    await phone.start();
    await expect(page.getByRole('alertdialog')).toContainText('Net error');
    expect(phone.orders('hideSplashScreen')).toHaveLength(1);
  });

  test('logs in by fingerprint', async ({ page, phone }) => {
    phone.keychain.set('cordovaTouchKey', '{"username":"lucia","password":"demo1234"}');
    await phone.start();
    await pressLogin(page);
    await closeWelcome(page);
    await openBets(page);
  });

  test('asks who is at work before it opens what a notification names', async ({ page, phone }) => {
    await phone.start();
    await expect.poll(() => phone.orders('register')).toMatchObject([['register', { appKey: 'key' }]]);
    await phone.call('onPushOpened', {
      response: { type: 'present' },
      message: { title: 'Gol', text: '2 < 3', url: 'https://tolvan.test/TodayPage' },
    });
    await expect(page.getByRole('alertdialog')).toContainText('2 < 3');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });

  test('reaches the gateway of a Colombian deposit', async ({ page, phone, operator }) => {
    await operator.reset({ licence: 'colombia' });
    phone.settings.LICENSE_TYPE = 21;
    await phone.openSession('lucia');
    await phone.start('#/CashierPage');
    await page.getByRole('button', { name: 'VISA / Mastercard' }).click();
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Depositar' }).click();
    await expect((await opened).getByRole('button', { name: 'Pagar', exact: true })).toBeVisible();
  });
});

test.describe('the older shell for Android', () => {
  test.use({ shell: 'android' });

  test('is asked for a fingerprint; without one the customer logs in by hand, and stays so', async ({
    page,
    phone,
    operator,
  }) => {
    await operator.patch({ features: { IosTouchIdEnabled: 'true' } });
    phone.answers['checkTouchId'] = () => phone.call('androidExtAccessLoginFromTouchIdn', 'False');
    await phone.start();
    await pressLogin(page);
    await logIn(page);
    await closeWelcome(page);
    await openBets(page);
    expect(phone.orders('checkTouchId')).toEqual([['checkTouchId', 'x28', 'checkTouchIdCallback']]);
  });

  test('reads the number of a paper ticket with its camera, without its letter', async ({ page, phone }) => {
    phone.answers['scanCode'] = (_: unknown, answer: string) => phone.call(answer, 'B100000000004');
    await phone.start('#/CheckTicketPage');
    await page.getByRole('button', { name: 'Escanear' }).click();
    await expect(page.getByLabel('Número de boleto')).toHaveValue('100000000004');
  });

  test('notes where the licence does not hold', async ({ page, phone, operator }) => {
    await operator.script({ path: 'home/GetForbiddenCountry', json: 'FR' });
    await phone.start();
    await expect(page.locator('home-page')).toBeVisible();
    await expect(page).toHaveTitle('Vavidevu en Directo – Lo Mejor de España | Tolvan®');
    expect(await page.evaluate('GLOBALS')).toMatchObject({
      CORDOVA: 1,
      PLATFORM: 'smarthpone',
      HOME_RT: 10_000,
    });
    expect(await page.evaluate(() => localStorage.getItem('countryAvailable'))).toBe('false');
  });
});
