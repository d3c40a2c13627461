/*
 * Follows a customer's session through start, reload, login, logout and expiry, and checks that
 * the page and the server agree on its state. Much of it goes through the global
 * `rootComponentRef`, which lets a test log out or change the login state at a precise moment
 * without clicking. Replies are failed, delayed or held to force an awkward order of events. Where
 * nothing should happen, a test waits for a fixed time first, since an early check would pass too
 * soon.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, setClocksToNoon, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

/**
 * Opens the session before the first page is loaded, so the application starts with a customer,
 * and returns once the loading page is gone.
 */
async function startAsCustomer(page: Page, address = '/'): Promise<void> {
  await openSession(page);
  await page.goto(address);
  await expect(page.locator('loading-page')).toHaveCount(0);
}

/** Whether the application considers the customer as logged in. */
const isLoggedIn = (page: Page) => page.evaluate('rootComponentRef.component.globalVars.user.logged');
/**
 * Evaluated in the page; if the expression yields a promise, Playwright waits for it.
 */
const logOut = (page: Page) => page.evaluate('rootComponentRef.component.doLogout()');
const alert = (page: Page) => page.getByRole('alertdialog');

test('a session survives a reload, and a logout ends it', async ({ page }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await page.reload();
  await expect.poll(() => isLoggedIn(page)).toBe(true);
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  // Two logouts at once must end like a single one, without an error.
  await Promise.all([logOut(page), logOut(page)]);
  await expect(page.locator('home-page')).toBeVisible();
  expect(await isLoggedIn(page)).toBe(false);
  // The state in memory is lost here, so the check below shows that the application doesn't find a
  // session again.
  await page.reload();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await isLoggedIn(page)).toBe(false);
});

test('a customer stays logged in when the first request for the user fails', async ({ page, operator }) => {
  await openSession(page);
  // This and the next reply are valid JSON but contain no user; the customer must still reach the
  // page logged in.
  await operator.script({ path: 'GetCurrentUser', text: 'null' });
  await operator.script({ path: 'GetCurrentSessionStart', text: 'null' });
  await page.goto('/#/TodayPage');
  await expect(page).toHaveURL(/#\/TodayPage$/);
  expect(await isLoggedIn(page)).toBe(true);

  await operator.script({ path: 'GetCurrentUser', status: 500 });
  await page.reload();
  // Unlike the empty reply, the status 500 is reported, and closing its message starts the
  // application again.
  await alert(page).getByRole('button').click();
  // The application restarts.
  await expect.poll(() => isLoggedIn(page).catch(() => false)).toBe(true);
  await expect(page).toHaveURL(/#\/TodayPage$/);
});

test('an address that is entered while the session still loads opens without another login', async ({
  page,
  operator,
}) => {
  await openSession(page);
  await operator.script({ path: 'GetCurrentUser', held: true });
  // The test goes on when the page has loaded and the user is requested but still unknown, which
  // is the moment when a private page could wrongly ask for a login.
  await Promise.all([page.waitForRequest(/GetCurrentUser/), page.goto('/')]);
  await page.evaluate(() => location.assign('#/misApuestasPage'));
  await operator.release();
  await expect.poll(() => isLoggedIn(page)).toBe(true);
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await expect(page.locator('loading-page')).toHaveCount(0);
  await expect(page.locator('login-page')).toHaveCount(0);
});

test('after a logout back navigation to a private page opens the login', async ({ page }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await logOut(page);
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page.locator('login-page')).toBeVisible();
  // The login opens above the home page, and the address of the private page does not come back.
  await expect(page).toHaveURL(/#\/HomePage$/);
});

for (const NewLoginServices of [true, false]) {
  test(`a failed logout is reported, and repeated at the next start (login services: ${NewLoginServices})`, async ({
    page,
    operator,
  }) => {
    await operator.patch({ features: { NewLoginServices } });
    await startAsCustomer(page, '/#/misApuestasPage');
    // The feature decides which address a logout uses, so the failure is scripted for that one.
    await operator.script({ path: NewLoginServices ? '/logout' : '/logOff', status: 500 });
    await logOut(page);
    await expect(alert(page)).toContainText('No hemos podido completar la operación');
    await alert(page).getByRole('button').click();
    await expect(page.locator('home-page')).toBeVisible();
    // The server still has the session after the failed request. The restarted application has to
    // end it instead of logging the customer in again.
    await page.reload();
    await expect(page.locator('home-page')).toBeVisible();
    expect(await isLoggedIn(page)).toBe(false);
    // `page.request` shares the cookies of the page, so the server answers for the very session
    // that the browser holds.
    const session = await page.request.get('/tvexonline/account/GetCurrentUser');
    expect(await session.json()).not.toMatchObject({ status: 'ok' });
  });
}

test('after a logout the home page is recreated when the session has ended, and telemetry forgets the customer', async ({
  page,
  operator,
}) => {
  // The late reply makes the order visible: a home page that doesn't wait for it would send its
  // requests a second earlier.
  await operator.script({ path: '/logOff', delay: 1000, keepEffect: true });
  await startAsCustomer(page);
  await page.evaluate(() => {
    const telemetry = { clearAuthenticatedUserContext: () => (document.title = 'forgotten') };
    Object.assign(globalThis, { appInsights: telemetry });
  });
  // Within half a second another request to open the same page is ignored.
  await page.waitForTimeout(600);
  // This handle keeps pointing to the old element. When it is no longer connected, the home page
  // has really been built anew and not just shown again.
  const former = await page.locator('home-page').elementHandle();
  // Requests and responses go into one list in the order of their events, so positions can be
  // compared. It starts after the first home page has loaded, whose earlier requests would spoil
  // the comparison.
  const traffic: string[] = [];
  page.on('request', (request) => traffic.push(`request ${request.url()}`));
  page.on('response', (response) => traffic.push(`response ${response.url()}`));
  await logOut(page);
  await expect.poll(() => former!.evaluate((element) => element.isConnected)).toBe(false);
  await expect(page.locator('home-page')).toBeVisible();
  const find = (event: RegExp) => traffic.findIndex((each) => event.test(each));
  // `findIndex` gives -1 until the request has been made, so the poll waits for it.
  await expect.poll(() => find(/request .*GetHighlightsEvents/)).toBeGreaterThan(0);
  expect(find(/request .*GetHighlightsEvents/)).toBeGreaterThan(find(/response .*logOff/));
  await expect(page).toHaveTitle('forgotten');
});

test('a logout resets the licence of the customer and the page to open after the login', async ({
  page,
  operator,
}) => {
  // The account has moved to the national licence, but the site is that of Madrid.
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
    await expect.poll(() => isLoggedIn(page)).toBe(true);
  };
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await enter('lucia');
  // The licence now follows the customer's region, 0, and no longer the site. After the logout it
  // has to be back at 1.
  expect(await licence()).toBe(0);
  // The address asks for a page to open after the next login. That wish belongs to the first
  // customer and must be gone when another one logs in.
  await page.evaluate('rootComponentRef.component.tryToGoPage("HelpPage?afterloginurl=LanguagePage")');
  await expect(page).toHaveURL(/#\/HelpPage$/);
  await logOut(page);
  await expect(page).toHaveURL(/#\/HomePage$/);
  expect(await licence()).toBe(1);
  await enter('carla');
  // Time for a remembered page to open; without it the address would still be that of the home
  // page.
  await page.waitForTimeout(500);
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('a late reply to a logout does not leave the open page', async ({ page, operator }) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await operator.script({ path: '/logOff', held: true });
  const [request] = await Promise.all([page.waitForRequest(/logOff/), logOut(page)]);
  await expect(page.locator('home-page')).toBeVisible();
  // Imitates a new login and a page opened by it while the reply to the logout is still held.
  await page.evaluate(`rootComponentRef.component.globalVars.user.logged = true;
    rootComponentRef.component.tryToGoPage('DirectosPage')`);
  await expect(page).toHaveURL(/#\/DirectosPage$/);
  await operator.release();
  await request.response();
  // The late reply would lead back to the home page, so it gets time to do so.
  await page.waitForTimeout(600);
  await expect(page).toHaveURL(/#\/DirectosPage$/);
});

test('a failed request does not recreate the home page, and polling continues', async ({
  page,
  operator,
}) => {
  await operator.patch({ globals: { HOME_RT: 500 } });
  await page.goto('/');
  const home = await page.locator('home-page').elementHandle();
  await operator.script({ path: 'GetHomeLiveEvents', status: 500 });
  // Closing the message lets the polling go on, which the next request proves.
  await alert(page).getByRole('button').click();
  await page.waitForRequest(/GetHomeLiveEvents/);
  // The element found before the failure is still in the document, so the home page was not
  // replaced.
  expect(await home!.evaluate((element) => element.isConnected)).toBe(true);
});

test('a login right after a logout stays valid', async ({ page }) => {
  await startAsCustomer(page);
  await page.evaluate(`const root = rootComponentRef.component;
    root.globalVars.cuotaAccept = '0';
    root.doLogout();`);
  await expect.poll(() => isLoggedIn(page)).toBe(false);
  // The logout also puts back this setting, which was "0" a moment ago.
  expect(await page.evaluate('rootComponentRef.component.globalVars.cuotaAccept')).toBe('2');
  // A login straight after the logout. A step of the logout that runs late would reset this value
  // within the following second.
  await page.evaluate('rootComponentRef.component.globalVars.user.logged = true');
  await page.waitForTimeout(1000);
  expect(await isLoggedIn(page)).toBe(true);
});

test('a session that has ended on the server shows a message, and then the home page', async ({
  page,
  operator,
}) => {
  await startAsCustomer(page, '/#/misApuestasPage');
  await operator.script({ path: 'account/refreshbalance', status: 401 });
  // The logout that follows an expired session is refused for the same reason. It must not bring
  // up a second message, as the last check confirms.
  await operator.script({ path: 'account/logOff', status: 401 });
  await page.evaluate('rootComponentRef.component.refreshBalance()');
  await expect(alert(page)).toContainText('Tu sesión ha caducado');
  await alert(page).getByRole('button').click();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await isLoggedIn(page)).toBe(false);
  await expect(alert(page)).toHaveCount(0);
});

test('an expired session is reported at the start', async ({ page, operator }) => {
  // Here the server itself reports the expiry, in a successful reply. After the message the public
  // page stays open.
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
  test(`the status ${status} shows a message, and the request is repeated on the same page`, async ({
    page,
    operator,
  }) => {
    await setClocksToNoon(page, operator);
    await operator.script({ path: 'gethighlights', status });
    await page.goto('/#/TodayPage');
    await expect(alert(page)).toContainText(text);
    // The request has failed, so the page has no leagues until the message is closed and the
    // request is sent again.
    await expect(page.locator('calendar-league')).toHaveCount(0);
    await alert(page).getByRole('button').click();
    await expect(page.locator('calendar-league').first()).toBeVisible();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });
}

test('a page whose scripts cannot be loaded shows a message, and opens later', async ({ page, errors }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // By then the application has loaded what it needs to report a network error.
  await page.waitForLoadState('networkidle');
  // Scripts loaded from now on fail, among them that of the page to open. What the home page
  // needed is already there.
  await page.route(/chunk-.*\.js$/, (route) => route.abort());
  const openLanguages = () => page.evaluate(`rootComponentRef.component.tryToGoPage('LanguagePage')`);
  await openLanguages();
  await expect(alert(page)).toContainText('No hemos podido completar la operación');
  // Must precede the click: closing the message reloads the application, which needs its scripts
  // again.
  await page.unroute(/chunk-.*\.js$/);
  // The wait for the load event starts before the click, so a quick reload isn't missed.
  await Promise.all([page.waitForEvent('load'), alert(page).getByRole('button').click()]);
  await expect(page.locator('home-page')).toBeVisible();
  await openLanguages();
  await expect(page).toHaveURL(/#\/LanguagePage$/);
  // The UI framework may have tried to load scripts of its own meanwhile.
  errors.length = 0;
});

test('a logout ends the session without a click in the summary of the game, which another customer does not see', async ({
  page,
  operator,
}) => {
  await startAsCustomer(page);
  // An active game session makes the logout show a summary of bets and winnings. The amounts also
  // check the format: 12.5 becomes 12,50€, but 3 stays without decimals.
  await operator.script({
    path: 'SlotGames/SessionLimits',
    json: { Active: true, BetsValue: 12.5, WinsValue: 3 },
  });
  await operator.script({ path: '/logOff', status: 500 });
  await logOut(page);
  await expect(alert(page)).toContainText('Apostado: 12,50€');
  await expect(alert(page)).toContainText('Premios: 3€');
  // The summary is still open, so the logout did not wait for a click on it.
  await expect.poll(() => isLoggedIn(page)).toBe(false);
  const paths = (await operator.requests()).map(({ path }) => path);
  const closing = paths.findIndex((path) => path.includes('SlotsGames/closeSession'));
  expect(paths.findIndex((path) => path.includes('/logOff'))).toBeGreaterThan(closing);
  // A request that was not found has the index -1, and any position would be greater than that.
  // This line makes the comparison above meaningful.
  expect(closing).toBeGreaterThan(0);
  // Another customer is now logged in, and the summary has to give way to the next message, which
  // contains no data of the former one.
  await page.evaluate('rootComponentRef.component.globalVars.user.logged = true');
  await expect(alert(page), 'the message about the failed logout').toContainText('No hemos podido completar');
});

// Each entry is an action that runs while the request to clear the bet slip hangs; its key
// completes the title of the test.
for (const [next, act] of Object.entries({
  'the customer waits': async () => undefined,
  'the page is reloaded': (page) => page.reload(),
} satisfies Record<string, (page: Page) => Promise<unknown>>)) {
  test(`a logout ends the session while the bet slip cannot be cleared, and ${next}`, async ({
    page,
    operator,
  }) => {
    await startAsCustomer(page);
    // Two replies are held, so that a second attempt after the reload hangs as well.
    await operator.script({ path: 'Clearorder', held: true, times: 2 });
    await Promise.all([page.waitForRequest(/Clearorder/), logOut(page)]);
    await act(page);
    await expect(page.locator('home-page').getByRole('button', { name: 'Entrar' })).toBeVisible();
    // Asked before the release: the session has to be over on the server although the bet slip has
    // not been cleared.
    const session = await page.request.get('/tvexonline/account/GetCurrentUser');
    expect(await session.json()).not.toMatchObject({ status: 'ok' });
    await operator.release();
  });
}

test('the shell with plugins logs the customer in again', async ({ page, operator }) => {
  await operator.patch({ globals: { CORDOVA: 1 } });
  const credentials = { user: 'mateo', password: 'demo1234' };
  // The application keeps the password in the encrypted form that the server returns, so the test
  // fetches it with a login of its own.
  const response = await page.request.post('/tvexonline/NativeApps/NewLogin', { form: credentials });
  const { encryptedPassword } = (await response.json()) as { encryptedPassword: string };
  // That login has also set cookies. Without removing them the customer would be logged in by the
  // session and not by the stored credentials.
  await page.context().clearCookies({ name: /session/i });
  // Runs before the scripts of the page, so the application finds the credentials and the shell at
  // its start.
  await page.addInitScript((passNative) => {
    Object.assign(localStorage, { userNative: 'mateo', passNative });
    const calls: string[] = [];
    // Returns a function that notes its name when called, which leaves the order of the calls in
    // one list.
    const record = (name: string) => () => void calls.push(name);
    const shell = { isPluginShell: true, hideSplashScreen: record('splash'), showStatusBar: record('bar') };
    Object.assign(globalThis, { nativePlatform: shell, calls });
  }, encryptedPassword);
  await page.goto('/');
  await expect.poll(() => isLoggedIn(page)).toBe(true);
  await expect(page.locator('home-page')).toBeVisible();
  // The status bar has to appear before the splash screen goes, and both calls are made once.
  expect(await page.evaluate('calls')).toEqual(['bar', 'splash']);
  await expect.poll(async () => (await operator.requests('/home/index')).length).toBe(1);
});
