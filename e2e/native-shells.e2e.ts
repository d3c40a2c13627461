import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Mobile Safari/537.36' });

test.beforeEach(async ({ page, operator }) => {
  await operator.patch({
    features: { IosTouchIdEnabled: 'true' },
    globals: { XTREME_PUSH_APPKEY: 'key' },
  });
  await page.addInitScript(`told = [];
    TolvanNativeAppAndroid = new Proxy({}, { get: (_, name) => (...values) => told.push([name, ...values]) });`);
});

async function start(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
}

const told = (page: Page) => page.evaluate('told');
const openLogin = (page: Page) => page.evaluate('rootComponentRef.component.openLogin()');

test('the Android shell is asked for a fingerprint, and without one the customer logs in by hand', async ({
  page,
}) => {
  await start(page);
  await openLogin(page);
  expect(await told(page)).toContainEqual(['checkTouchId', 'x28', 'checkTouchIdCallback']);
  await expect(page.locator('login-page')).toHaveCount(0);
  await page.evaluate(`androidExtAccessLoginFromTouchIdn('False')`);
  await expect(page.locator('login-page')).toBeVisible();
});

test.describe('the shell with plugins', () => {
  test.beforeEach(async ({ page }) => {
    await page.addInitScript(`nativePlatform = {
      isPluginShell: true,
      hasSecret: async () => true,
      readSecret: async () => JSON.stringify({ username: 'lucia', password: 'demo1234' }),
      push: {
        register: ({ appKey }) => told.push(['register', appKey]),
        requestPermission() {},
        setExternalId() {},
        getDeviceInformation: (answer) => answer({ deviceToken: 'device-1' }),
      },
    };`);
    await start(page);
  });

  test('logs in by fingerprint, and registers the device for notifications', async ({ page, operator }) => {
    await openLogin(page);
    await page.getByRole('alertdialog', { name: 'Bienvenido' }).getByRole('button', { name: 'OK' }).click();
    await expect.poll(() => operator.requests('SaveDeviceId')).toHaveLength(1);
  });

  test('asks who is at work before it opens what a notification names', async ({ page }) => {
    await expect.poll(() => told(page)).toContainEqual(['register', 'key']);
    await page.evaluate(`onPushOpened({
      response: { type: 'present' },
      message: { title: 'Gol', text: '2 < 3', url: 'https://tolvan.test/TodayPage' },
    })`);
    await expect(page.getByRole('alertdialog')).toContainText('2 < 3');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });
});

test('the camera of the shell reads the number of a paper ticket, without its letter', async ({ page }) => {
  await page.goto('/#/CheckTicketPage');
  await page.getByRole('button', { name: 'Escanear' }).click();
  expect(await told(page)).toContainEqual(['scanCode', 'x28', 'ReadBarCode']);
  await page.evaluate(`ReadBarCode('B100000000004')`);
  await expect(page.getByLabel('Número de boleto')).toHaveValue('100000000004');
});
