/*
 * Plays a customer who uses the application inside a simulated native shell, and checks three
 * sides of each story: what the page shows, which functions of the shell it has called, and which
 * requests have reached the simulated operator. A test first prepares the phone's keychain, the
 * session, the scripted answers and the shell's handlers, and then starts the page, because much
 * of this is read during the start. Logins, payments and logouts follow through shared helpers,
 * which take a page as their argument because a payment continues in a popup in one shell and in
 * the same window in the other. Restarts and expired sessions then show which login the
 * application has kept.
 */
import type { Page } from '@playwright/test';
import { closeWelcome, logIn } from './log-in.ts';
import { expect, test } from './native-shell.ts';

/**
 * What follows the click depends on the phone: with stored credentials the page asks for the
 * fingerprint and logs in by itself, otherwise the test has to fill in the form with logIn.
 */
const clickLogin = (page: Page) => page.locator('home-page').getByRole('button', { name: 'Entrar' }).click();

/**
 * Also serves as proof of a working login, since it waits for a bet of the customer and not just
 * for the page.
 */
async function openBets(page: Page): Promise<void> {
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('navigation').getByRole('button', { name: 'Mis apuestas' }).click();
  await expect(page.locator('misApuestas-page')).toContainText('Apuesta Combinada');
}

/**
 * Expects the cashier to be open and does not wait for the provider. Where the payment opens a
 * popup, the caller must begin to wait for it before this call, or the event can be missed.
 */
async function startBizumPayment(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Bizum' }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
}

/** Pays on the page of the provider, which then leads to the operator's site. */
async function payAtProvider(page: Page): Promise<void> {
  // Without exact, Playwright would accept every button whose name contains this word, in upper or
  // lower case.
  await page.getByRole('button', { name: 'Pagar', exact: true }).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
}

/**
 * Works only from the home page, where payAtProvider ends. The wait at the end lets the logout
 * take effect before a caller closes the window or restarts the phone.
 */
async function logOut(page: Page): Promise<void> {
  await page.locator('home-page').getByLabel('Mi cuenta').click();
  await page.getByRole('navigation').getByRole('button', { name: 'Cerrar sesión' }).click();
  // The home page opens anew, and for a moment the former one is still there.
  await expect(page.locator('home-page').getByRole('button', { name: 'Entrar' })).toHaveCount(1);
}

/** Ends the session as the server does after some time, so that the next start needs the stored login. */
const expireSession = (page: Page) => page.context().clearCookies({ name: /session/ });

// Runs with the default of the shell option. The interface appears 600 ms after the document is
// loaded and each reply takes at least 100 ms more, so effects without a visible sign are polled.
test.describe('the shell with plugins', () => {
  test('is detected although it starts late, and stores the credentials of a new login', async ({
    page,
    phone,
    operator,
  }) => {
    phone.storeCredentials('carla');
    // The phone's receive method turns the rejection into a failure value, and the init script
    // throws it again in the page. The login by fingerprint thus fails, and the customer has to
    // use the form.
    phone.handlers['readSecret'] = () => Promise.reject(new Error('the fingerprints have changed'));
    await phone.start();
    await clickLogin(page);
    await logIn(page);
    await closeWelcome(page);
    await openBets(page);
    expect(phone.callsOf('hideSplashScreen')).toHaveLength(1);
    await expect.poll(() => operator.requests('SaveDeviceId')).toHaveLength(1);
    // The entry of the other customer has been replaced. The comparison is by text, so the order
    // of the two properties counts as well.
    expect(phone.keychain.get('cordovaTouchKey')).toBe('{"username":"lucia","password":"demo1234"}');
  });

  test('shows an error when the servers cannot be reached', async ({ page, phone, operator }) => {
    // A script without a number of times serves one request, as the login tests below show. Nine
    // times keeps a repeated request from succeeding.
    await operator.script({ path: 'home/getFeatures', times: 9, status: 500 });
    await phone.start();
    await expect(page.getByRole('alertdialog')).toContainText('Net error');
    // The splash screen has to go after a failed start too, or it would cover the error.
    expect(phone.callsOf('hideSplashScreen')).toHaveLength(1);
  });

  test('stays on its first page, and opens the clicked game after a login by fingerprint', async ({
    page,
    phone,
  }) => {
    phone.storeCredentials('lucia');
    await phone.start('#/CasinoPage');
    await page.getByRole('searchbox').fill('bacara');
    // The reply to readSecret takes at least 100 ms, so the second click arrives while the first
    // login is still under way. It must not ask for the fingerprint again.
    await page.getByRole('button', { name: 'Bacará' }).dblclick();
    await closeWelcome(page);
    expect(phone.callsOf('readSecret')).toHaveLength(1);
    await expect(page.frameLocator('slotsgame-page iframe').getByRole('heading')).toHaveText('Bacará');
  });

  test('stores a password only after a successful login, and logs in with it at the next start', async ({
    page,
    phone,
    operator,
  }) => {
    await operator.script({ path: '/loginjson', json: { success: false, status: 'ko', errorCode: 705 } });
    await phone.start();
    await clickLogin(page);
    await logIn(page, 'Elena');
    await page.getByRole('button', { name: 'OK', exact: true }).click();
    // The refusal must leave no trace, neither in the keychain nor as a login registered with the
    // server.
    expect(phone.keychain).toEqual(new Map());
    expect(await operator.requests('/NewLogin')).toEqual([]);

    // The scripted refusal is used up, so the same form now reaches the normal login.
    await logIn(page, 'Elena');
    await closeWelcome(page);
    await expect.poll(() => operator.requests('/NewLogin')).toHaveLength(1);
    // The keychain belongs to the phone object and outlasts the reload, but the session does not.
    // The account button can therefore only come from the stored login.
    await expireSession(page);
    await page.reload();
    await expect(page.getByLabel('Mi cuenta')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });

  test('deletes the stored credentials only when the server refuses them, and shows the reason above the login', async ({
    page,
    phone,
    operator,
  }) => {
    phone.storeCredentials('lucia');
    // The two scripted answers are used in order, one for each login. The first is a server
    // failure that says nothing about the credentials, so they stay; the second refuses them, so
    // they go.
    await operator.script({ path: '/loginjson', status: 502, json: {} });
    await operator.script({ path: '/loginjson', json: { success: false, status: 'ko', errorCode: 705 } });
    await phone.start();
    await clickLogin(page);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    expect(phone.keychain.size).toBe(1);
    await clickLogin(page);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(page.locator('login-page')).toBeVisible();
    expect(phone.keychain).toEqual(new Map());
  });

  test('opens the page of the notification that has started it, without another login', async ({
    page,
    phone,
    operator,
  }) => {
    await phone.openSession('lucia');
    // Holds back the answer about the session, so that the notification arrives while the page
    // does not yet know that the customer is logged in. Taking this for a missing session would
    // open the login page.
    await operator.script({ path: 'GetCurrentUser', delay: 1200, keepEffect: true });
    // The notification arrives as soon as the page registers for them, as it does when it has
    // started the application. Its action asks for a login, which the open session makes needless.
    phone.handlers['register'] = () =>
      phone.call('onPushOpened', { message: { url: 'a/misApuestasPage', data: { action: 'openlogin' } } });
    await phone.start();
    await expect(page.locator('misApuestas-page')).toContainText('Apuesta Combinada');
    await expect(page.locator('login-page')).toHaveCount(0);
  });

  test('shows its status bar and upright pages again after a notification has ended a game', async ({
    page,
    phone,
  }) => {
    // Lists the names of the calls about the status bar and the orientation in their order,
    // without others such as hideSplashScreen.
    const look = () =>
      phone.calls.map(([name]) => name).filter((name) => /StatusBar|Orientation/.test(`${name}`));
    await phone.openSession('lucia');
    await phone.start('#/CasinoPage?playgame=sg%20ruleta%20europea');
    await expect(page.locator('slotsgame-page')).toBeVisible();
    // Only the last two calls describe the present look. They are sorted because either may come
    // first: unlockOrientation before hideStatusBar gives the same result as the reverse.
    await expect.poll(() => look().slice(-2).sort()).toEqual(['hideStatusBar', 'unlockOrientation']);
    await phone.call('onPushOpened', { message: { url: 'a/TodayPage' } });
    await expect(page.locator('page-calendar')).toBeVisible();
    await expect.poll(() => look().slice(-2).sort()).toEqual(['lockOrientation', 'showStatusBar']);
  });

  test('asks the customer before it opens the page of a notification', async ({ page, phone }) => {
    await phone.start();
    // Waits for the registration, since a notification sent earlier could find the page
    // unprepared. The key comes from the phone's settings.
    await expect.poll(() => phone.callsOf('register')).toMatchObject([['register', { appKey: 'key' }]]);
    await phone.call('onPushOpened', {
      response: { type: 'present' },
      message: { title: 'Gol', text: '2 < 3', url: 'https://tolvan.test/TodayPage' },
    });
    // The text has to appear exactly as sent, with its sign neither lost nor turned into an
    // entity.
    await expect(page.getByRole('alertdialog')).toContainText('2 < 3');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });

  test('shows the new balance after a payment in another window, and is not updated before the cashier is closed', async ({
    page,
    phone,
  }) => {
    await phone.openSession('lucia');
    await phone.start('#/CashierPage');
    await page.getByRole('button', { name: 'Bizum' }).click();
    // The wait starts before the click, because the popup may open before the click has returned.
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Depositar' }).click();
    const provider = await opened;
    await provider.getByRole('button', { name: 'Pagar', exact: true }).click();
    // The payment must be complete before the page is told to resume, or it would fetch the old
    // balance.
    await provider.waitForURL(/result=success/);
    await page.evaluate(`localStorage.setItem('updateAvailable', '1')`);
    await phone.resume();
    await provider.close();
    await expect(page.getByText('270€').filter({ visible: true }).first()).toBeVisible();
    await expect(page.getByRole('button', { name: 'Depositar' })).toBeHidden();
    // The new balance proves that the page has handled the resume, so an update would have been
    // requested by now if the open cashier did not prevent it.
    expect(phone.callsOf('installUpdate')).toEqual([]);
    await page.getByRole('button', { name: 'Volver' }).click();
    // The cashier has to be gone before the next resume, which would otherwise still find it open.
    await expect(page.locator('page-cashier')).toHaveCount(0);
    await phone.resume();
    await expect.poll(() => phone.callsOf('installUpdate')).toHaveLength(1);
  });

  test('requires the fingerprint after a logout in the window of a payment', async ({
    page,
    phone,
    operator,
  }) => {
    await phone.start('#/CashierPage');
    await logIn(page);
    await closeWelcome(page);
    const opened = page.waitForEvent('popup');
    await startBizumPayment(page);
    const provider = await opened;
    await payAtProvider(provider);
    await logOut(provider);
    await provider.close();
    // The popup shares its cookies with the application, so the logout has ended the session for
    // both. The restart also clears the session storage, but not the keychain.
    await phone.restart();
    await clickLogin(page);
    // The successful click on the login button shows that the start has ended without a login, so
    // this empty list is not just read too early.
    expect(await operator.requests('AutoLogin')).toEqual([]);
    await closeWelcome(page);
    expect(phone.callsOf('readSecret'), 'checks of the fingerprint').toHaveLength(1);
    // The login by fingerprint allows automatic logins again: the next start without a session
    // uses one and leaves the count of readSecret alone.
    await expireSession(page);
    await phone.restart();
    await expect(page.getByLabel('Mi cuenta')).toBeVisible();
    expect(await operator.requests('AutoLogin')).toHaveLength(1);
  });

  test('shows why a provider has refused a payment', async ({ page, phone }) => {
    await phone.openSession('lucia');
    await phone.start('#/CashierPage');
    await page.getByRole('button', { name: 'Neteller' }).click();
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Depositar' }).click();
    const provider = await opened;
    // The popup remains the same page object when the provider leads it to the operator's site, so
    // the reason is looked up there and not in the application's window.
    await provider.getByRole('button', { name: 'Pago rechazado por falta de documentos' }).click();
    const failure = provider.locator('cashier-request-info-ko');
    await expect(failure).toContainText('Antes de continuar tienes que verificar tu identidad.');
    await failure.getByRole('button', { name: 'verificación de documentos' }).click();
    await expect(provider.locator('page-cashier-documents')).toBeVisible();
  });

  test('keeps its splash screen until a pending update is installed', async ({ page, phone }) => {
    // Before the first start there is no page whose storage could be written, so an init script
    // sets the mark. It does so again at every load.
    await page.addInitScript(`localStorage.setItem('updateAvailable', '1')`);
    // Keeps the reply to installUpdate open until the test calls resolve, so that the moment
    // before the end of the installation can be observed.
    const { promise, resolve } = Promise.withResolvers<void>();
    phone.handlers['installUpdate'] = () => promise;
    await phone.start();
    await expect(page.locator('home-page')).toBeVisible();
    // That something does not happen cannot be polled for, so the test gives the splash screen a
    // fixed time in which it could wrongly disappear.
    await page.waitForTimeout(500);
    expect(phone.callsOf('hideSplashScreen')).toEqual([]);
    resolve();
    await expect.poll(() => phone.callsOf('hideSplashScreen')).not.toEqual([]);
  });

  test('opens the gateway of a Colombian deposit', async ({ page, phone, operator }) => {
    await operator.reset({ licence: 'colombia' });
    // The settings are written into config.js at each request, so a change has to come before the
    // start.
    phone.settings.LICENSE_TYPE = 21;
    await phone.openSession('lucia');
    await phone.start('#/CashierPage');
    await page.getByRole('button', { name: 'VISA / Mastercard' }).click();
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Depositar' }).click();
    await expect((await opened).getByRole('button', { name: 'Pagar', exact: true })).toBeVisible();
  });
});

// Safari on an iPad presents itself as a Macintosh by default, so the user agent alone does not
// reveal a mobile device.
test.describe('the shell with plugins on an iPad', () => {
  test.use({
    userAgent: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)',
  });

  test('photographs identity documents', async ({ page, phone }) => {
    await phone.openSession('lucia');
    await phone.start('#/CashierPage?section=documents');
    await page.getByRole('button', { name: 'Iniciar Verificación' }).click();
    await expect.poll(() => phone.callsOf('captureDocument')).toHaveLength(1);
  });
});

// This shell's object exists before the page's own scripts run, and its replies are calls of
// global functions. Payments stay in the same window, so the helpers receive the application's
// page itself.
test.describe('the older shell for Android', () => {
  test.use({ shell: 'android' });

  test('is asked for a fingerprint; a customer without one logs in by password, and stays logged in', async ({
    page,
    phone,
    operator,
  }) => {
    await operator.patch({ features: { IosTouchIdEnabled: 'true' } });
    phone.handlers['checkTouchId'] = () => phone.call('androidExtAccessLoginFromTouchIdn', 'False');
    await phone.start();
    await clickLogin(page);
    await logIn(page);
    await closeWelcome(page);
    // A late reply with the credentials of another customer must not replace the present login.
    // The single login request below proves that it is ignored.
    await phone.call('androidExtDoLoginFromTouchId', 'carla', 'demo1234');
    await openBets(page);
    expect(await operator.requests('/loginjson')).toHaveLength(1);
    expect(phone.callsOf('checkTouchId')).toEqual([['checkTouchId', 'x28', 'checkTouchIdCallback']]);
  });

  test('logs in automatically after a payment, but not after a logout on the site to which the payment has led', async ({
    page,
    phone,
    operator,
  }) => {
    // A locator is resolved anew at each use, so it stays valid over the restarts.
    const account = page.getByLabel('Mi cuenta');
    await phone.start('#/CashierPage');
    await logIn(page);
    await closeWelcome(page);
    await startBizumPayment(page);
    await payAtProvider(page);
    // The session still exists at this start, so no automatic login is needed. Only the next
    // start, after the session has expired, raises the count from 0 to 1.
    await phone.restart();
    await expect(account).toBeVisible();
    await expireSession(page);
    await phone.restart();
    await expect(account).toBeVisible();
    expect(await operator.requests('AutoLogin')).toHaveLength(1);

    await phone.start('#/CashierPage');
    await startBizumPayment(page);
    await payAtProvider(page);
    await logOut(page);
    // Without an answer about the session, the stored login is neither used nor deleted.
    await operator.script({ path: 'GetCurrentUser', text: 'null', times: 2 });
    // The first start keeps the stored login, so the form still shows its username. By the second,
    // the session is known to be closed and the field is empty.
    for (const username of ['lucia', '']) {
      await phone.restart();
      await clickLogin(page);
      await expect(page.getByLabel('Usuario')).toHaveValue(username);
    }
    expect(await operator.requests('AutoLogin')).toHaveLength(1);

    // A new login by password makes automatic logins possible again after the logout.
    await logIn(page);
    await closeWelcome(page);
    await expireSession(page);
    await phone.restart();
    await expect(account).toBeVisible();
  });

  test('does not log in automatically after a logout on the site to which a provider in a frame has led', async ({
    page,
    phone,
    operator,
  }) => {
    await phone.start('#/CashierPage');
    await logIn(page);
    await closeWelcome(page);
    await page.getByRole('button', { name: 'VISA/Mastercard' }).click();
    await page.getByRole('button', { name: 'Depositar' }).click();
    // The provider has to be open in its frame before the window moves on, or the test would not
    // cover a payment that has begun.
    await expect(page.locator('site-frame')).toBeVisible();
    // The page in the frame changes the address of the whole window.
    await page.goto(`${operator.url}/#/HomePage`);
    await logOut(page);
    await phone.restart();
    await clickLogin(page);
    expect(await operator.requests('AutoLogin')).toEqual([]);
  });

  test('logs in automatically only from its own files, and not on the site to which a payment has led', async ({
    page,
    phone,
    operator,
  }) => {
    // The shell also adds its object to the operator's site, so the object alone does not tell the
    // page that it runs from the application's own files.
    await page.goto(operator.url);
    await clickLogin(page);
    await logIn(page, 'carla');
    await closeWelcome(page);
    expect(await operator.requests('NewLogin')).toEqual([]);
    // An earlier version has stored the password.
    await page.evaluate(() => localStorage.setItem('passNative', 'carla-encrypted'));
    await expireSession(page);
    await page.reload();
    await expect(page.locator('home-page').getByRole('button', { name: 'Entrar' })).toBeVisible();
    expect(await operator.requests('AutoLogin')).toEqual([]);

    await phone.start();
    await clickLogin(page);
    await logIn(page);
    await closeWelcome(page);
    await expireSession(page);
    await phone.restart();
    await expect(page.getByLabel('Mi cuenta')).toBeVisible();
    // The list covers the whole test, so the one request belongs to the last restart and none to
    // the operator's site.
    expect(await operator.requests('AutoLogin')).toHaveLength(1);
  });

  test('stays on the home page on "back" after a payment, and does not return to the provider', async ({
    page,
    phone,
  }) => {
    await phone.openSession('lucia');
    await phone.start('#/CashierPage');
    await startBizumPayment(page);
    await payAtProvider(page);
    await expect(page.locator('home-page')).toBeVisible();
    // One step back could still be caught by a single extra history entry. The second shows that
    // the provider stays out of reach.
    for (let times = 0; times < 2; times += 1) {
      await page.evaluate(() => {
        // Listens before going back and waits for the event. As popstate fires only within one
        // document, a return to the provider would break off the evaluation and fail the test.
        const left = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
        history.back();
        return left;
      });
      await expect(page).toHaveURL(/#\/HomePage$/);
    }
  });

  test('returns to the help on "back" from a page that a link of the help has opened', async ({
    page,
    phone,
    operator,
  }) => {
    await phone.start('#/HelpPage');
    const help = page.frameLocator('ayuda-page iframe');
    await help.getByRole('button', { name: 'Cómo y dónde apostar' }).click();
    await page.waitForURL(`${operator.url}/**`);
    await expect(page.locator('information-page')).toBeVisible();
    // This step leaves the document, so there is no popstate to wait for as in the test above. The
    // check of the help page does the waiting.
    await page.evaluate(() => history.back());
    await expect(page.locator('ayuda-page')).toBeVisible();
  });

  test('reads the number of a paper ticket with its camera, without its letter', async ({ page, phone }) => {
    // The second argument is the name of the global function that expects the result, so the reply
    // calls that function. The page has to cut B100000000004 down to 100000000004.
    phone.handlers['scanCode'] = (_: unknown, callback: string) => phone.call(callback, 'B100000000004');
    await phone.start('#/CheckTicketPage');
    await page.getByRole('button', { name: 'Escanear' }).click();
    await expect(page.getByLabel('Número de boleto')).toHaveValue('100000000004');
  });

  test('stores that the country of the customer is not available', async ({ page, phone, operator }) => {
    await operator.script({ path: 'home/GetForbiddenCountry', json: 'FR' });
    await phone.start();
    await expect(page.locator('home-page')).toBeVisible();
    await expect(page).toHaveTitle('Vavidevu en Directo – Lo Mejor de España | Tolvan®');
    // None of these three values is in the phone's settings, so the application must have added
    // them to the content of config.js.
    expect(await page.evaluate('GLOBALS')).toMatchObject({
      CORDOVA: 1,
      PLATFORM: 'smarthpone',
      HOME_RT: 10_000,
    });
    // The local storage holds only strings, hence the comparison with a text and not with a
    // boolean.
    expect(await page.evaluate(() => localStorage.getItem('countryAvailable'))).toBe('false');
  });
});
