import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

/** The hosting page alone, as a customer has it whose network lost the application. */
async function openWithoutApplication(page: Page, address = '/') {
  await page.route(/(main|chunk)-.*\.js$/, (route) => route.abort());
  await page.goto(address);
}

const settings = (page: Page) => page.evaluate(() => (globalThis as { GLOBALS?: object }).GLOBALS);

test('a refreshed token replaces the old one, whichever answer comes last', async ({ page, operator }) => {
  await openWithoutApplication(page);
  const field = page.locator('#formToken input[name=__RequestVerificationToken]');
  await expect(field).toHaveValue(/^\w+/);
  const path = 'account/newAntiForgeryPartial';
  const token = (value: string) => `<input name="__RequestVerificationToken" type="hidden" value="${value}">`;
  await operator.script({ path, text: token('late'), delay: 300 });
  await operator.script({ path, text: token('latest') });
  await page.evaluate('void getToken(); setTimeout(getToken, 50)');
  await page.waitForTimeout(600);
  await expect(field).toHaveValue('latest');
  await expect(field).toHaveCount(1);
});

test('the first answers are on their way before the application, which asks no second time', async ({
  page,
  operator,
}) => {
  const application = page.waitForRequest(/main-.*js/);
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

test('visitors whose country has a site of its own are led there, whether or not the trackers load', async ({
  page,
  operator,
}) => {
  const countryService = `${operator.url}/trackers/country`;
  const countrySites = { MX: `${operator.url}/provider/counter` };
  await operator.patch({ globals: { TRACKERS: { countryService, countrySites } } });
  await operator.script({ path: 'currentRequestCountryIsoCode', text: 'MX' });
  await page.route('**/customInsights*', (route) => route.abort());
  await page.goto('/');
  await page.waitForURL('**/provider/counter');
});

test('visitors from a forbidden country are sent away, others are asked only once', async ({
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
  expect(await page.evaluate(() => document.cookie)).not.toContain('TolvanAcceptCountries');

  await operator.patch({ features: { IndexForbiddenCountries: null } });
  await page.goto('/');
  await expect.poll(() => page.evaluate(() => document.cookie)).toContain('TolvanAcceptCountries=yes');
  await page.reload();
  await expect.poll(() => operator.requests('home/getFeatures')).toHaveLength(3);
  expect(await operator.requests(path)).toHaveLength(2);
});

test('only the customer of the Spanish licence chooses cookies', async ({ page, operator }) => {
  const all = (choice: boolean) => ({ customOK: true, analyticsOK: choice, advertismentOK: choice });
  await openWithoutApplication(page);
  expect(await settings(page)).toMatchObject({ cookies: all(false) });
  for (const [stored, cookies] of [
    ['{"customOK":false,"analyticsOK":true}', { ...all(false), analyticsOK: true }],
    ['no JSON', all(false)],
  ] as const) {
    await page.evaluate((text) => localStorage.setItem('cookieConsent', text), stored);
    await page.reload();
    expect(await settings(page)).toMatchObject({ cookies });
  }
  await operator.reset({ licence: 'colombia' });
  await page.reload();
  expect(await settings(page)).toMatchObject({ cookies: all(true) });
});

test('outside kits load from their settings, and the application starts without their answer', async ({
  page,
  operator,
}) => {
  const asked: string[] = [];
  await page.route('https://kits.example/**', (route) => {
    asked.push(new URL(route.request().url()).pathname);
    return route.abort();
  });
  await operator.patch({
    globals: {
      DEVICE_DETECTION_URL: 'https://kits.example/device.js',
      TELEMETRY_URL: 'https://kits.example/telemetry.js',
      ADVERTISING_TAG_URL: 'https://kits.example/tag.js',
    },
  });
  await page.goto('/?x=%zz&mobile=true');
  await expect(page.locator('home-page')).toBeVisible();
  expect(await settings(page)).toMatchObject({ PLATFORM: 'smartphone' });
  expect(asked.sort()).toEqual(['/device.js', '/telemetry.js']);
});

test('only its own site shows the application in a frame', async ({ page, operator }) => {
  const body = `<html lang="es"><title>Site</title><iframe title="Game" src="${operator.url}"></iframe>`;
  await page.route('**/around', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.goto(`${operator.url}/around`);
  await expect(page.frameLocator('iframe').locator('my-app')).toBeAttached();
  await page.goto(`${operator.url.replace('127.0.0.1', 'localhost')}/around`);
  await expect.poll(() => page.frames()[1]?.url()).toContain('chrome-error:');
});

test('telemetry keeps what happens before its kit has loaded', async ({ page, operator, errors }) => {
  await operator.patch({
    features: { appInsightsId: 'key' },
    globals: { TELEMETRY_URL: 'https://kits.example/telemetry.js' },
  });
  // As the kit does it: it puts its own methods into the handle, and then runs what has waited there.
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
  const sent = ['key', 'trackPageView', 'trackPageView', 'googleanalytics', 'checkCountryByServer'];
  await expect.poll(() => page.evaluate('globalThis.sent')).toEqual(sent);
  await page.evaluate(`setTimeout(() => { throw 'nobody caught this'; })`);
  await expect.poll(() => page.evaluate('globalThis.sent')).toEqual([...sent, 'Uncaught nobody caught this']);
  errors.length = 0;
});

test('the application starts without the scripts that a blocker keeps away', async ({ page, operator }) => {
  for (const script of ['boot.js', 'config.js']) {
    await page.route(`**/${script}`, (route) => route.abort());
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();
  }
  expect(await settings(page)).toMatchObject({ DOMAIN: operator.url, LICENSE_TYPE: 0 });
});

test('a first visit to the home page loads at most 300 kB of scripts and styles', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.waitForLoadState('networkidle');
  const loaded = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .map(({ name, encodedBodySize }) => ({ name, size: encodedBodySize })),
  );
  const total = loaded.reduce((sum, { size }) => sum + size, 0);
  expect(loaded.length).toBeGreaterThan(5);
  expect(total, JSON.stringify(loaded, null, 1)).toBeLessThan(300_000);
});

test('the Android shell is recognised late, for good, and reaches the root', async ({ page }) => {
  await openWithoutApplication(page);
  const deviceType = () => page.evaluate('updateNative(), GLOBALS.DEVICE_TYPE');
  expect(await deviceType()).toBe('web');
  await page.evaluate(`calls = [];
    androidExtTryToGoPage('before the root exists');
    appComponentRef = { component: { doLoginFromTouchId: (...values) => calls.push(values) } };
    androidExtDoLoginFromTouchId('lucia', 'secret');
    TolvanNativeAppAndroid = { activateUrlChanger: () => calls.push('changer') };`);
  expect(await deviceType()).toBe('ANDROID');
  expect(await page.evaluate('activateUrlChangerClick(), calls')).toEqual([['lucia', 'secret'], 'changer']);
  await page.reload();
  expect(await deviceType()).toBe('ANDROID');
});

test('a browser that keeps nothing starts the application, and ends a session in it', async ({
  page,
  operator,
}) => {
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage'])
      Object.defineProperty(globalThis, name, {
        get: () => {
          throw new DOMException('Access is denied', 'SecurityError');
        },
      });
  });
  await openSession(page);
  await page.goto('/');
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  // For a moment the home page stands twice, when it is built anew.
  const login = page.getByRole('banner').getByRole('button', { name: 'Entrar' }).last();
  await expect(login).toBeVisible();
  await expect.poll(() => operator.requests('logOff')).toHaveLength(1);
  await page.reload();
  await expect(login).toBeVisible();
});
