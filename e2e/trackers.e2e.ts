/*
 * These tests check which trackers learn about a login, depending on the consent, and that the
 * application works without them. The operator collects the events it receives, and `loadEvents`
 * reads them back by tracker. Consent has to be in place before the page loads, and
 * `waitForLibrary` must succeed before a test calls the library. Events arrive some time after the
 * action, so expected ones are polled.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import type { Operator } from './fixtures.ts';

/** Loads the events that the trackers have received, by tracker. */
const loadEvents = async (operator: Operator) =>
  (await (await fetch(`${operator.url}/sandbox/trackers`)).json()) as Record<string, unknown[]>;

const logIn = async (page: Page) => {
  await page.evaluate('rootComponentRef.component.openLogin()');
  await page.getByLabel('Usuario').fill('lucia');
  await page.getByLabel('Contraseña', { exact: true }).fill('demo1234');
  await page.keyboard.press('Enter');
  await expect(page.locator('login-page')).toHaveCount(0);
};

/**
 * `typeof` gives `undefined` for a missing global and does not throw, so it can be polled while
 * the library is still loading.
 */
const waitForLibrary = (page: Page) =>
  expect.poll(() => page.evaluate('typeof customInsights')).toBe('object');

const analytics = ['dynamicYield', 'googleAnalytics'];
const advertising = ['adform', 'facebook', 'twitter'];

// With both kinds of consent the receivers are more than the sum of the two lists: `googleAds`
// appears only in the last row.
for (const { analyticsOK, advertismentOK, receivers } of [
  { analyticsOK: false, advertismentOK: false, receivers: [] },
  { analyticsOK: true, advertismentOK: false, receivers: analytics },
  { analyticsOK: false, advertismentOK: true, receivers: advertising },
  { analyticsOK: true, advertismentOK: true, receivers: [...analytics, ...advertising, 'googleAds'] },
]) {
  test(`a login with analytics ${analyticsOK} and advertising ${advertismentOK} is reported to ${receivers.join(', ') || 'no tracker'}`, async ({
    page,
    operator,
  }) => {
    const consent = JSON.stringify({ customOK: true, analyticsOK, advertismentOK });
    // The function runs in the browser and cannot see `consent`, so the value is passed as an
    // argument.
    await page.addInitScript((value) => localStorage.setItem('cookieConsent', value), consent);
    await page.goto('/');
    await waitForLibrary(page);
    await page.evaluate('customInsights.trackEvent(1)');
    await logIn(page);
    // Both lists are sorted because the order in which the trackers report does not matter.
    await expect
      .poll(async () => Object.keys(await loadEvents(operator)).sort())
      .toEqual([...receivers].sort());
    // `logIn` has typed this password into the form, and it may not turn up in any event.
    expect(JSON.stringify(await loadEvents(operator))).not.toContain('demo1234');
  });
}

test('the shared library publishes the functions that other pages of the operator use', async ({
  page,
  operator,
}) => {
  await page.goto('/');
  await waitForLibrary(page);
  // The promise is resolved by either callback. On success it gives the body, on failure the
  // status, so the expected 404 also proves that the error callback was called.
  const send = (method: string) =>
    page.evaluate(
      `new Promise((done) => tolvanSharedJS.ajax.${method}('/shared/${method}', 'a=1', done, (text, status) => done(status)))`,
    );
  for (const method of ['post', 'put']) {
    expect(await send(method)).toBe(404);
    expect(await operator.requests(`shared/${method}`)).toMatchObject([{ method: method.toUpperCase() }]);
  }
  expect(
    await page.evaluate(
      `[Object.keys(tolvanSharedJS.constants), tolvanSharedJS.constants.countryISOCodes.Panama, tolvanSharedJS.solitics.trackPageView('/')]`,
    ),
  ).toEqual([['countryISOCodes', 'qaServers', 'sendTracesToInsight'], 'PA', false]);
  // The third argument becomes the `id` of the script element, which the next line looks for.
  await page.evaluate(`new Promise((done) => customInsights.loadScript('/list-reader.js', done, 'reader'))`);
  await expect(page.locator('script#reader')).toHaveCount(1);
});

test.describe('before the customer has accepted cookies', () => {
  test.use({ cookiesAccepted: false });

  test('no tracker receives an event, and afterwards the accepted ones do', async ({ page, operator }) => {
    await page.goto('/');
    const agree = page.getByRole('alertdialog').getByRole('button', { name: 'ACEPTAR' });
    await expect(agree).toBeVisible();
    // Without the library no event could be sent at all, so the empty result below means something
    // only after this wait.
    await waitForLibrary(page);
    expect(await loadEvents(operator)).toEqual({});
    await agree.click();
    // The trackers report one after another, so the poll looks for one of them and not for a
    // complete list.
    await expect.poll(async () => Object.keys(await loadEvents(operator))).toContain('adform');
  });
});

for (const [what, fail] of [
  ['fails', (page: Page) => page.route(/trackers\//, (route) => route.abort())],
  ['never answers', (page: Page) => page.route(/trackers\//, () => undefined)],
  [
    'is blocked with the library',
    (page: Page) => page.route(/trackers\/|customInsights/, (route) => route.abort()),
  ],
] as const) {
  test(`the application works when every tracker ${what}`, async ({ page, operator }) => {
    await operator.reset({ licence: 'mexico' });
    await fail(page);
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();
    // When the library itself is blocked, its global never appears and this wait would time out.
    // The login and the change of page below must work even then.
    if (!what.includes('library')) await waitForLibrary(page);
    await logIn(page);
    await page.evaluate('rootComponentRef.component.gotoPage("TodayPage")');
    await expect(page).toHaveURL(/#\/TodayPage$/);
  });
}
