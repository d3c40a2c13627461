import type { Page } from '@playwright/test';
import { setClocksToNoon, expect, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

async function startAsCustomer(page: Page, address = '/'): Promise<void> {
  await openSession(page);
  await page.goto(address);
  await expect(page.locator('loading-page')).toHaveCount(0);
}

/** Whether the application takes the customer for logged in. */
const logged = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.logged');
const logOut = (page: Page) => page.evaluate('rootComponentRef.component.doLogout()');
const alert = (page: Page) => page.getByRole('alertdialog');

test('a session outlasts a reload, and a logout ends it for good', async ({ page }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await page.reload();
  await expect.poll(() => logged(page)).toBe(true);
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await Promise.all([logOut(page), logOut(page)]);
  await expect(page.locator('home-page')).toBeVisible();
  expect(await logged(page)).toBe(false);
  await page.reload();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await logged(page)).toBe(false);
});

test('a customer whom the server does not name at the start is himself all the same', async ({
  page,
  operator,
}) => {
  await openSession(page);
  await operator.script({ path: 'GetCurrentUser', text: 'null' });
  await operator.script({ path: 'GetCurrentSessionStart', text: 'null' });
  await page.goto('/#/TodayPage');
  await expect(page).toHaveURL(/#\/TodayPage$/);
  expect(await logged(page)).toBe(true);

  await operator.script({ path: 'GetCurrentUser', status: 500 });
  await page.reload();
  await alert(page).getByRole('button').click();
  // The application starts anew.
  await expect.poll(() => logged(page).catch(() => false)).toBe(true);
  await expect(page).toHaveURL(/#\/TodayPage$/);
});

test('an address that is typed before the customer is known opens without another login', async ({
  page,
  operator,
}) => {
  await openSession(page);
  await operator.script({ path: 'GetCurrentUser', held: true });
  await Promise.all([page.waitForRequest(/GetCurrentUser/), page.goto('/')]);
  await page.evaluate(() => location.assign('#/misApuestasPage'));
  await operator.release();
  await expect.poll(() => logged(page)).toBe(true);
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await expect(page.locator('loading-page')).toHaveCount(0);
  await expect(page.locator('login-page')).toHaveCount(0);
});

test('after a logout the way back asks for the login', async ({ page }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await logOut(page);
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page.locator('login-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

for (const NewLoginServices of [true, false]) {
  test(`a logout that fails is told, and made up for (login services: ${NewLoginServices})`, async ({
    page,
    operator,
  }) => {
    await operator.patch({ features: { NewLoginServices } });
    await startAsCustomer(page, '/#/misApuestasPage');
    await operator.script({ path: NewLoginServices ? '/logout' : '/logOff', status: 500 });
    await logOut(page);
    await expect(alert(page)).toContainText('No hemos podido completar la operación');
    await alert(page).getByRole('button').click();
    await expect(page.locator('home-page')).toBeVisible();
    await page.reload();
    await expect(page.locator('home-page')).toBeVisible();
    expect(await logged(page)).toBe(false);
    const session = await page.request.get('/tvexonline/account/GetCurrentUser');
    expect(await session.json()).not.toMatchObject({ status: 'ok' });
  });
}

test('after a logout the home page is built anew once the session has ended, and telemetry forgets the customer', async ({
  page,
  operator,
}) => {
  await operator.script({ path: '/logOff', delay: 1000, keepEffect: true });
  await startAsCustomer(page);
  await page.evaluate(() => {
    const telemetry = { clearAuthenticatedUserContext: () => (document.title = 'forgotten') };
    Object.assign(globalThis, { appInsights: telemetry });
  });
  // For half a second a second wish for the same page counts as the first.
  await page.waitForTimeout(600);
  const former = await page.locator('home-page').elementHandle();
  const traffic: string[] = [];
  page.on('request', (request) => traffic.push(`asks ${request.url()}`));
  page.on('response', (response) => traffic.push(`has ${response.url()}`));
  await logOut(page);
  await expect.poll(() => former!.evaluate((element) => element.isConnected)).toBe(false);
  await expect(page.locator('home-page')).toBeVisible();
  const find = (event: RegExp) => traffic.findIndex((each) => event.test(each));
  await expect.poll(() => find(/asks .*GetHighlightsEvents/)).toBeGreaterThan(0);
  expect(find(/asks .*GetHighlightsEvents/)).toBeGreaterThan(find(/has .*logOff/));
  await expect(page).toHaveTitle('forgotten');
});

test('a logout leaves the next customer neither the licence of the one before nor the page that waited for him', async ({
  page,
  operator,
}) => {
  // The account has moved, though the site is that of Madrid.
  await operator.reset({ licence: 'madrid' });
  await operator.patch({
    customer: { username: 'lucia', region: 0 },
    features: { MadridMigrationEnabled: 'false' },
  });
  const licence = () => page.evaluate('rootComponentRef.component.globalVars.licenseType');
  const enter = async (username: string) => {
    await page.evaluate('rootComponentRef.component.openLogin()');
    await logIn(page, username);
    await closeWelcome(page);
    await expect.poll(() => logged(page)).toBe(true);
  };
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await enter('lucia');
  expect(await licence()).toBe(0);
  await page.evaluate('rootComponentRef.component.tryToGoPage("HelpPage?afterloginurl=LanguagePage")');
  await expect(page).toHaveURL(/#\/HelpPage$/);
  await logOut(page);
  await expect(page).toHaveURL(/#\/HomePage$/);
  expect(await licence()).toBe(1);
  await enter('carla');
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('a late answer to a logout moves nobody', async ({ page, operator }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await operator.script({ path: '/logOff', held: true });
  const [request] = await Promise.all([page.waitForRequest(/logOff/), logOut(page)]);
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(`rootComponentRef.component.globalVars.user.logged = true;
    rootComponentRef.component.tryToGoPage('DirectosPage')`);
  await expect(page).toHaveURL(/#\/DirectosPage$/);
  await operator.release();
  await request.response();
  await page.waitForTimeout(600);
  await expect(page).toHaveURL(/#\/DirectosPage$/);
});

test('a failure leaves the home page as it is, and its lists go on', async ({ page, operator }) => {
  await operator.patch({ globals: { HOME_RT: 500 } });
  await page.goto('/');
  const home = await page.locator('home-page').elementHandle();
  await operator.script({ path: 'GetHomeLiveEvents', status: 500 });
  await alert(page).getByRole('button').click();
  await page.waitForRequest(/GetHomeLiveEvents/);
  expect(await home!.evaluate((element) => element.isConnected)).toBe(true);
});

test('who logs in right after a logout stays logged in', async ({ page }) => {
  await startAsCustomer(page);
  await page.evaluate(`const root = rootComponentRef.component;
    root.globalVars.cuotaAccept = '0';
    root.doLogout();`);
  await expect.poll(() => logged(page)).toBe(false);
  expect(await page.evaluate('rootComponentRef.component.globalVars.cuotaAccept')).toBe('2');
  await page.evaluate('rootComponentRef.component.globalVars.user.logged = true');
  await page.waitForTimeout(1000);
  expect(await logged(page)).toBe(true);
});

test('a lost session is told, and ends on the home page', async ({ page, operator }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await operator.script({ path: 'account/refreshbalance', status: 401 });
  await operator.script({ path: 'account/logOff', status: 401 });
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await expect(alert(page)).toContainText('Tu sesión ha caducado');
  await alert(page).getByRole('button').click();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await logged(page)).toBe(false);
  await expect(alert(page)).toHaveCount(0);
});

test('an expired session is told at the start', async ({ page, operator }) => {
  await operator.script({ path: 'GetCurrentUser', json: { sessionOut: true } });
  await page.goto('/#/TodayPage');
  await expect(alert(page)).toContainText('Tu sesión ha caducado');
  await alert(page).getByRole('button').click();
  await expect(alert(page)).toHaveCount(0);
  await expect(page).toHaveURL(/#\/TodayPage$/);
});

for (const [status, text] of [
  [500, 'No hemos podido completar la operación'],
  [410, 'Estamos haciendo mejoras'],
] as const) {
  test(`an answer ${status} is told, and asked for again where the customer is`, async ({
    page,
    operator,
  }) => {
    await setClocksToNoon(page, operator);
    await operator.script({ path: 'gethighlights', status });
    await page.goto('/#/TodayPage');
    await expect(alert(page)).toContainText(text);
    await expect(page.locator('calendar-league')).toHaveCount(0);
    await alert(page).getByRole('button').click();
    await expect(page.locator('calendar-league').first()).toBeVisible();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });
}

test('a page whose files are out of reach is told, and opens later', async ({ page, errors }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // By then the application has what it takes to tell that the network is gone.
  await page.waitForLoadState('networkidle');
  await page.route(/chunk-.*\.js$/, (route) => route.abort());
  const openLanguages = () => page.evaluate(`rootComponentRef.component.tryToGoPage('LanguagePage')`);
  await openLanguages();
  await expect(alert(page)).toContainText('No hemos podido completar la operación');
  await page.unroute(/chunk-.*\.js$/);
  await Promise.all([page.waitForEvent('load'), alert(page).getByRole('button').click()]);
  await expect(page.locator('home-page')).toBeVisible();
  await openLanguages();
  await expect(page).toHaveURL(/#\/LanguagePage$/);
  // The screen framework may have asked for some of its own meanwhile.
  errors.length = 0;
});

test('a logout ends a running game and tells what was played', async ({ page, operator }) => {
  await startAsCustomer(page);
  await operator.script({
    path: 'SlotGames/SessionLimits',
    json: { Active: true, BetsValue: 12.5, WinsValue: 3 },
  });
  await logOut(page);
  await expect(alert(page)).toContainText('Apostado: 12,50€');
  await expect(alert(page)).toContainText('Premios: 3€');
  await alert(page).getByRole('button').click();
  await expect.poll(() => logged(page)).toBe(false);
  expect(await operator.requests('SlotsGames/closeSession')).toHaveLength(1);
});

test('the shell with plugins logs the customer in again', async ({ page, operator }) => {
  const credentials = { user: 'mateo', password: 'demo1234' };
  const answer = await page.request.post('/tvexonline/NativeApps/NewLogin', { form: credentials });
  const { encryptedPassword } = (await answer.json()) as { encryptedPassword: string };
  await page.context().clearCookies({ name: /session/i });
  await page.addInitScript((passNative) => {
    Object.assign(localStorage, { userNative: 'mateo', passNative });
    const told: string[] = [];
    const tell = (name: string) => () => void told.push(name);
    const shell = { isPluginShell: true, hideSplashScreen: tell('splash'), showStatusBar: tell('bar') };
    Object.assign(globalThis, { nativePlatform: shell, told });
  }, encryptedPassword);
  await page.goto('/');
  await expect.poll(() => logged(page)).toBe(true);
  await expect(page.locator('home-page')).toBeVisible();
  expect(await page.evaluate('told')).toEqual(['bar', 'splash']);
  await expect.poll(async () => (await operator.requests('/home/index')).length).toBe(1);
});
