/*
 * Checks in a real browser what the hosting page does before, without and around the application.
 * Tests prepare the server through `operator` (settings, scripted replies) or intercept requests
 * with routes, then navigate, because the page reads its configuration while it loads. Results are
 * read from the DOM, from globals of the page and from the requests that the server has recorded.
 * Where the application would disturb the outcome, its bundles are blocked, so that what remains
 * comes from the hosting page itself.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

/** Opens the hosting page alone, as if the network had failed before the application was loaded. */
async function openWithoutApplication(page: Page, address = '/') {
  // The pattern covers the bundles but not scripts such as boot.js and config.js, which still run.
  // The route has to exist before the navigation, and it stays in force for later reloads of the
  // same page.
  await page.route(/(main|chunk)-.*\.js$/, (route) => route.abort());
  await page.goto(address);
}

/**
 * The result is a serialized copy of the settings at this moment, so it has to be fetched again
 * after a reload.
 */
const settings = (page: Page) => page.evaluate(() => (globalThis as { GLOBALS?: object }).GLOBALS);

test('the latest request for a token wins, also when the reply to an earlier one arrives last', async ({
  page,
  operator,
}) => {
  await openWithoutApplication(page);
  const field = page.locator('#formToken input[name=__RequestVerificationToken]');
  // Waits until the page has its first token, so that the initial loading does not mix with the
  // two requests below.
  await expect(field).toHaveValue(/^\w+/);
  const path = 'account/newAntiForgeryPartial';
  const token = (value: string) => `<input name="__RequestVerificationToken" type="hidden" value="${value}">`;
  await operator.script({ path, text: token('late'), delay: 300 });
  await operator.script({ path, text: token('latest') });
  // The requests start at about 0 and 50 ms. With a delay of 300 ms on the first reply, 'latest'
  // arrives at about 50 ms and 'late' at about 300 ms, in reverse order.
  await page.evaluate('void getToken(); setTimeout(getToken, 50)');
  // Outlasts the delayed reply. Without this pause the field would be checked while it still holds
  // 'latest', before 'late' could overwrite it.
  await page.waitForTimeout(600);
  await expect(field).toHaveValue('latest');
  // The reply is a whole input element, so it must take the place of the old one instead of being
  // added beside it.
  await expect(field).toHaveCount(1);
});

test('the hosting page requests texts and features before the application loads, which does not repeat that', async ({
  page,
  operator,
}) => {
  // Starts listening before the navigation, during which the request is already sent.
  const application = page.waitForRequest(/main-.*js/);
  // Holds back the main bundle until the server has seen both requests. If they depended on the
  // application, the polls would time out.
  await page.route(/main-.*js/, async (route) => {
    await expect.poll(() => operator.requests('GetResources')).toHaveLength(1);
    await expect.poll(() => operator.requests('home/getFeatures')).toHaveLength(1);
    await route.continue();
  });
  await page.goto('/');
  await application;
  await page.locator('home-page').waitFor();
  expect(await operator.requests('GetResources')).toHaveLength(1);
  expect(await operator.requests('home/getFeatures')).toHaveLength(1);
});

test('visitors are redirected to the site of their country, also when the trackers do not load', async ({
  page,
  operator,
}) => {
  const countryService = `${operator.url}/trackers/country`;
  const countrySites = { MX: `${operator.url}/provider/counter` };
  await operator.patch({ globals: { TRACKERS: { countryService, countrySites } } });
  // This reply selects the entry `MX` of `countrySites`, whose address is on the same server, so
  // the redirect does not leave the test environment.
  await operator.script({ path: 'currentRequestCountryIsoCode', text: 'MX' });
  await page.route('**/customInsights*', (route) => route.abort());
  await page.goto('/');
  await page.waitForURL('**/provider/counter');
});

test('visitors from a forbidden country are redirected, and the country of others is checked only once', async ({
  page,
  operator,
}) => {
  const path = 'home/GetForbiddenCountry';
  await operator.script({ path, json: 'FR' });
  await operator.script({
    path: 'home/NotAllowedCountry',
    text: '<html lang="es"><title>No</title><p>No</p>',
  });
  await page.goto('/');
  await page.waitForURL('**/home/NotAllowedCountry');
  // A refused visitor gets no cookie, so the next visit checks the country again.
  expect(await page.evaluate(() => document.cookie)).not.toContain('TolvanAcceptCountries');

  await operator.patch({ features: { IndexForbiddenCountries: null } });
  await page.goto('/');
  await expect.poll(() => page.evaluate(() => document.cookie)).toContain('TolvanAcceptCountries=yes');
  await page.reload();
  // Three page loads make three requests for features. Waiting for the third ensures that the
  // reload has got that far before the country checks are counted.
  await expect.poll(() => operator.requests('home/getFeatures')).toHaveLength(3);
  // One check belongs to the refused visit and one to the accepted visit. The reload adds none,
  // because the cookie exists by then.
  expect(await operator.requests(path)).toHaveLength(2);
});

test('only customers of the Spanish licence can choose cookies', async ({ page, operator }) => {
  // `customOK` stays true whatever the choice is; the other two follow it.
  const all = (choice: boolean) => ({ customOK: true, analyticsOK: choice, advertismentOK: choice });
  await openWithoutApplication(page);
  expect(await settings(page)).toMatchObject({ cookies: all(false) });
  // A stored refusal of `customOK` is ignored, a missing choice counts as false, and text that
  // cannot be parsed gives the defaults.
  for (const [stored, cookies] of [
    ['{"customOK":false,"analyticsOK":true}', { ...all(false), analyticsOK: true }],
    ['no JSON', all(false)],
  ] as const) {
    await page.evaluate((text) => localStorage.setItem('cookieConsent', text), stored);
    await page.reload();
    expect(await settings(page)).toMatchObject({ cookies });
  }
  // The unreadable choice is still in the storage of the browser, but under this licence both
  // optional kinds of cookies are on regardless.
  await operator.reset({ licence: 'colombia' });
  await page.reload();
  expect(await settings(page)).toMatchObject({ cookies: all(true) });
});

test('external scripts load from the configured addresses, and the application starts without them', async ({
  page,
  operator,
}) => {
  const requested: string[] = [];
  await page.route('https://kits.example/**', (route) => {
    requested.push(new URL(route.request().url()).pathname);
    return route.abort();
  });
  await operator.patch({
    globals: {
      DEVICE_DETECTION_URL: 'https://kits.example/device.js',
      TELEMETRY_URL: 'https://kits.example/telemetry.js',
      ADVERTISING_TAG_URL: 'https://kits.example/tag.js',
    },
  });
  // `%zz` is not a valid escape sequence, and decodeURIComponent throws on it. The parameter after
  // it must still be read, which gives the platform 'smartphone'.
  await page.goto('/?x=%zz&mobile=true');
  await expect(page.locator('home-page')).toBeVisible();
  expect(await settings(page)).toMatchObject({ PLATFORM: 'smartphone' });
  // Sorted because the order of arrival is not fixed. The advertising tag is configured as well,
  // but this visit does not request it.
  expect(requested.sort()).toEqual(['/device.js', '/telemetry.js']);
});

test('only pages of the same site can show the application in a frame', async ({ page, operator }) => {
  const body = `<html lang="es"><title>Site</title><iframe title="Game" src="${operator.url}"></iframe>`;
  await page.route('**/around', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.goto(`${operator.url}/around`);
  await expect(page.frameLocator('iframe').locator('my-app')).toBeAttached();
  // The same server under another host name is another origin, so the browser refuses to show the
  // frame and puts its own error page there. Entry 0 of `frames()` is the page itself, entry 1 the
  // iframe.
  await page.goto(`${operator.url.replace('127.0.0.1', 'localhost')}/around`);
  await expect.poll(() => page.frames()[1]?.url()).toContain('chrome-error:');
});

test('a site that has opened the application in a window cannot replace it by another page', async ({
  page,
  operator,
}) => {
  const body = '<html lang="es"><title>Site</title><p>Site</p>';
  await page.route('**/site', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.goto(`${operator.url.replace('127.0.0.1', 'localhost')}/site`);
  const popup = page.waitForEvent('popup');
  // Keeps the handle of the new window in a global for the check below. The expression ends in
  // undefined, so that evaluate does not have to serialize a window.
  await page.evaluate((address) => Object.assign(self, { opened: open(address) }) && undefined, operator.url);
  await expect((await popup).locator('home-page')).toBeVisible();
  // The window is visibly open, yet its opener sees it as closed: the browser has cut the link
  // between them, and the opener cannot navigate it through this handle.
  expect(await page.evaluate('opened.closed')).toBe(true);
});

test('telemetry events are queued until the SDK has loaded', async ({ page, operator, errors }) => {
  await operator.patch({
    features: { appInsightsId: 'key' },
    globals: { TELEMETRY_URL: 'https://kits.example/telemetry.js' },
  });
  // The SDK replaces the methods of `appInsights`, and then runs the queued calls.
  await page.route('https://kits.example/**', (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `globalThis.sent = [appInsights.config.instrumentationKey];
        for (const name of ['trackPageView', 'trackEvent', '_onerror'])
          appInsights[name] = (first) => sent.push(first ?? name);
        for (const call of appInsights.queue) call();`,
    }),
  );
  await openWithoutApplication(page);
  // The key comes first. The other entries are the first argument of a queued call, or the name of
  // the method if there is none, in the order of the queue.
  const sent = ['key', 'trackPageView', 'trackPageView', 'googleanalytics', 'checkCountryByServer'];
  await expect.poll(() => page.evaluate('globalThis.sent')).toEqual(sent);
  // The timer lets the exception reach the error handler of the window; thrown directly, it would
  // reject evaluate instead.
  await page.evaluate(`setTimeout(() => { throw 'nobody caught this'; })`);
  await expect.poll(() => page.evaluate('globalThis.sent')).toEqual([...sent, 'Uncaught nobody caught this']);
  // This error was provoked on purpose, so it is taken out of the collected ones.
  errors.length = 0;
});

test('faults of the application reach telemetry, without the data in their messages', async ({
  page,
  operator,
  errors,
}) => {
  await operator.patch({ globals: { TELEMETRY_URL: 'https://kits.example/telemetry.js' } });
  // A fault adds two entries, the message (argument 0) and the stack of the error object (argument
  // 4). Two faults therefore make four entries.
  const body = `sent = []; appInsights._onerror = (...values) => sent.push(values[0], values[4].stack);`;
  await page.route('https://kits.example/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body }),
  );
  await page.goto('/');
  // An empty array, unlike undefined, shows that the script has run and replaced the handler, so
  // the faults below cannot come too early.
  await expect.poll(() => page.evaluate('globalThis.sent')).toEqual([]);
  const clickFault = 'no address at /api/login?user=secret for "secret"';
  await page.evaluate((message) => {
    const { component } = (globalThis as never as { rootComponentRef: { component: object } })
      .rootComponentRef;
    // The name of this function appears in the stack, where the test looks for it. Assigned to the
    // instance, it hides the method of the class.
    const openLogin = () => {
      throw new TypeError(message);
    };
    Object.assign(component, { openLogin });
  }, clickFault);
  await page.getByRole('button', { name: 'Entrar' }).click();
  const sent = () => page.evaluate<string[]>('sent');
  await expect.poll(sent).toHaveLength(2);
  // `void` keeps evaluate from waiting for the promise, so the rejection remains unhandled. The
  // browser quotes the parsed text in the message of the SyntaxError, which puts the word 'secret'
  // into it.
  await page.evaluate(`void Promise.resolve('{"password": secret}').then((text) => JSON.parse(text))`);
  await expect.poll(sent).toHaveLength(4);
  const [click, clickStack, rejection, rejectionStack] = await sent();
  // The query of the address is gone and the quoted text is replaced by an ellipsis, while the
  // rest of the message stays useful.
  expect(click).toBe('Uncaught TypeError: no address at /api/login for "…"');
  expect(clickStack).toMatch(/^TypeError: no address.*\n +at .*openLogin/);
  expect(rejection).toContain('Uncaught (in promise) SyntaxError');
  expect(clickStack + rejection + rejectionStack).not.toContain('secret');
  // The errors seen in the browser keep their full text; the data is removed just from what goes
  // to telemetry.
  expect(errors).toEqual([`TypeError: ${clickFault}`, expect.stringContaining('SyntaxError')]);
  errors.length = 0;
});

test('the application starts when a blocker stops scripts of the hosting page', async ({
  page,
  operator,
}) => {
  for (const script of ['boot.js', 'config.js']) {
    await page.route(`**/${script}`, (route) => route.abort());
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();
  }
  // Routes accumulate, so both scripts are blocked in the second round, and these values have to
  // exist without either of them.
  expect(await settings(page)).toMatchObject({ DOMAIN: operator.url, LICENSE_TYPE: 0 });
});

test('a first visit to the home page loads at most 300 kB of scripts and styles', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // Waits for chunks that are requested after the page has appeared, since they count as well.
  await page.waitForLoadState('networkidle');
  const loaded = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .map(({ name, encodedBodySize }) => ({ name, size: encodedBodySize })),
  );
  const total = loaded.reduce((sum, { size }) => sum + size, 0);
  // Guards the limit below, which an empty or nearly empty list would meet trivially.
  expect(loaded.length).toBeGreaterThan(5);
  expect(total, JSON.stringify(loaded, null, 1)).toBeLessThan(300_000);
});

test('the Android shell is detected after the start and remembered, and can call the root component', async ({
  page,
}) => {
  await openWithoutApplication(page);
  // Repeats the detection and then returns its result, by means of the comma operator.
  const deviceType = () => page.evaluate('updateNative(), GLOBALS.DEVICE_TYPE');
  expect(await deviceType()).toBe('web');
  // The first call comes before there is a root component and must be ignored without an
  // exception, which would make evaluate fail. The second one has to pass both values on.
  await page.evaluate(`calls = [];
    androidExtTryToGoPage('before the root exists');
    appComponentRef = { component: { doLoginFromTouchId: (...values) => calls.push(values) } };
    androidExtDoLoginFromTouchId('lucia', 'secret');
    TolvanNativeAppAndroid = { activateUrlChanger: () => calls.push('changer') };`);
  expect(await deviceType()).toBe('ANDROID');
  expect(await page.evaluate('activateUrlChangerClick(), calls')).toEqual([['lucia', 'secret'], 'changer']);
  // The reload discards the object of the shell, so the second 'ANDROID' has to come from what the
  // page has remembered.
  await page.reload();
  expect(await deviceType()).toBe('ANDROID');
});

test('the application starts, and a customer can log out, when the browser blocks its storage', async ({
  page,
  operator,
}) => {
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage'])
      Object.defineProperty(globalThis, name, {
        // The getter throws on mere access to the property, as browsers do when storage is
        // blocked, so a check whether it exists fails too. The init script runs again after the
        // reload below.
        get: () => {
          throw new DOMException('Access is denied', 'SecurityError');
        },
      });
  });
  await openSession(page);
  await page.goto('/');
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  // The home page is in the DOM twice for a moment, while it is recreated.
  const login = page.getByRole('banner').getByRole('button', { name: 'Entrar' }).last();
  await expect(login).toBeVisible();
  await expect.poll(() => operator.requests('logOff')).toHaveLength(1);
  // Shows that the session has really ended, and that it was not just the screen that changed.
  await page.reload();
  await expect(login).toBeVisible();
});
