/*
 * Browser tests of the home page: how it loads, polls, reacts to parameters in its link, and shows
 * shortcuts, banners and a promotion. Most tests prepare the simulated server through `operator`
 * before they open the page, because the page sends its first requests while loading. They then
 * act in the browser and check what it shows, or which requests `operator` has recorded.
 * `openHome` is the usual entry, and returns once live and highlighted events exist in the page.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test, waitUntilClickable } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

async function openHome(page: Page, query = ''): Promise<void> {
  await page.goto(`/#/HomePage${query}`);
  // Live events must be visible, but the highlighted ones need only exist in the document, since
  // they may lie outside the visible part of the page.
  await expect(page.locator('live-events sb-event').first()).toBeVisible();
  await expect(page.locator('highlighted-events sb-event').first()).toBeAttached();
}

/** Loads the ids of three results that can be bet on. */
async function resultIds(page: Page): Promise<string[]> {
  // `page.request` shares the cookies of the page but doesn't need an open page, so tests can call
  // this before the first navigation.
  const response = await page.request.get(
    '/tvexonline/NoSessionTimeout/GetHighlightsEvents?languageCode=es&gametypes=1',
  );
  const [sport] = (await response.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  // Takes the first result of the first game of each event. An event without games would throw
  // here, and fewer than three events give fewer ids.
  return sport.Events.slice(0, 3).map(({ Games }) => Games[0].Results[0].NodeId);
}

for (const cookiesAccepted of [true, false]) {
  test.describe(`with${cookiesAccepted ? 'out' : ''} the cookie notice`, () => {
    test.use({ cookiesAccepted });

    test('the home page has no layout shift while it loads', async ({ page }) => {
      // The script runs before those of the page, and `buffered` also delivers earlier entries, so
      // shifts at the very start count too.
      await page.addInitScript(() => {
        let shift = 0;
        new PerformanceObserver((list) => {
          for (const entry of list.getEntries()) shift += (entry as never as { value: number }).value;
          // `Object.assign` copies the number as it is now, so the sum has to be published again
          // after each batch of entries.
          Object.assign(globalThis, { shift });
        }).observe({ type: 'layout-shift', buffered: true });
      });
      await openHome(page);
      await page.waitForTimeout(1000);
      // Without any shift the observer is never called and the global stays undefined, which
      // counts as 0.
      expect(await page.evaluate('globalThis.shift ?? 0')).toBeLessThan(0.02);
    });
  });
}

test('changed odds are marked, and polling stops while another page is open', async ({ page, operator }) => {
  await operator.reset({ still: true });
  // Intervals of 300 ms let several polls happen within the waits below.
  await operator.patch({ globals: { HOME_RT: 300, HIGHLIGHTS_RT: 300 } });
  await openHome(page);
  const [id] = await resultIds(page);
  const oddsButton = page.locator('highlighted-events sb-button').first();
  // The first patch gives the button a known value. Only the step from 51 to 61 is then sure to
  // happen while the page already shows the odds.
  await operator.patch({ odds: { [id]: 51 } });
  await expect(oddsButton).toContainText('51');
  await operator.patch({ odds: { [id]: 61 } });
  await expect(oddsButton.locator('odds-change')).toBeAttached();
  // The mark is temporary: it has to appear first and then vanish without another change.
  await expect(oddsButton.locator('odds-change')).toHaveCount(0);

  await page.locator('highlighted-events sb-event button').first().click();
  await expect(page).toHaveURL(/#\/MercadosPage$/);
  // A request that was under way during the navigation can still arrive now, before the count is
  // taken.
  await page.waitForTimeout(400);
  const count = async () => (await operator.requests('GetHighlightsEvents')).length;
  const before = await count();
  // At an interval of 300 ms, continued polling would add about three requests in this second.
  await page.waitForTimeout(1000);
  expect(await count()).toBe(before);
  await page.goBack();
  await expect.poll(count).toBeGreaterThan(before);
});

test('the highlights of another sport can be chosen', async ({ page, operator }) => {
  await openHome(page);
  const highlights = page.locator('highlighted-events');
  await highlights.getByRole('button', { name: 'Tenis' }).click();
  await expect(highlights.getByRole('button', { name: 'Tenis' })).toHaveAttribute('aria-pressed', 'true');
  await expect(highlights.locator('sb-event').first().locator('sb-odds').first()).toHaveCSS('--buttons', '2');
  // The latest request counts, as the page has already asked for highlights before the click.
  // Until one is recorded, `?.` yields undefined and the check is repeated.
  await expect
    .poll(async () => (await operator.requests('GetHighlightsEvents')).at(-1)?.query.sporthandle)
    .toBe('tennis');
});

test('polling shows no error while the browser is offline, and continues afterwards', async ({
  page,
  operator,
}) => {
  await operator.patch({ globals: { HOME_RT: 300, HIGHLIGHTS_RT: 300, TK_RT: 300, TK_DESK_RT: 300 } });
  await operator.script({ path: 'GetHomeLiveEvents', lost: true, times: 3 });
  await openHome(page);
  await page.locator('highlighted-events sb-button button:enabled').first().click();
  // The bet slip must have started its own requests, so that going offline affects them as well as
  // the polls for events.
  await expect.poll(async () => (await operator.requests('orderform/update')).length).toBeGreaterThan(0);
  await page.context().setOffline(true);
  // About five polls of 300 ms fall due in this time. The check for no dialog passes at once if
  // there is none, so it would prove nothing without the wait.
  await page.waitForTimeout(1500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  const polls = async () => (await operator.requests('GetHomeLiveEvents')).length;
  const before = await polls();
  await page.context().setOffline(false);
  await expect.poll(polls).toBeGreaterThan(before);
});

test('a link adds bets to the bet slip once, and stores its promotion code', async ({ page, operator }) => {
  const ids = await resultIds(page);
  // Reads the bet slip from the server, with the session of the page, and not from what the page
  // displays.
  const inSlip = async () => {
    const response = await page.request.get('/tvexonline/NoSessionTimeout/getOrder');
    return ((await response.json()) as { LineItems: { Id: unknown }[] }).LineItems.map(({ Id }) =>
      String(Id),
    );
  };
  // Two rounds of opening and reloading load the link repeatedly. If each load added the bets, the
  // slip would no longer equal the three ids.
  for (let visits = 0; visits < 2; visits++) {
    // The code is `AÑO+1` in encoded form. The plus sign is written as `%2B` because a bare one
    // can be read as a space in a query.
    await openHome(page, `?addbet=${ids.join('-')}&codepromotion=A%C3%91O%2B1`);
    await expect.poll(inSlip).toEqual(ids);
    await page.reload();
  }
  // Leaves time for a late, repeated addition to reach the server.
  await page.waitForTimeout(500);
  expect(await inSlip()).toEqual(ids);
  const cookies = await page.context().cookies();
  // A missing cookie becomes an empty string, so the comparison below fails with a readable
  // message instead of an exception.
  const { value = '' } = cookies.find(({ name }) => name === 'tolvan_codepromotion') ?? {};
  expect(decodeURIComponent(value)).toBe('AÑO+1');
  expect(await operator.requests('additembyid')).toHaveLength(ids.length);
});

test('a double click on another site that uncovers the application places no bet', async ({
  page,
  operator,
}) => {
  await operator.reset({ still: true });
  await openSession(page);
  const [id] = await resultIds(page);
  // The tests' browser reports that every page has the focus.
  await page.addInitScript(() => {
    // With this answer the page has to take itself for one that lies behind another window.
    document.hasFocus = () => false;
  });
  await openHome(page, `?addbet=${id}`);
  const place = page.getByRole('button', { name: /^Realizar/ });
  await expect(place).toBeEnabled();
  await page.waitForTimeout(1000);
  // The position is measured in advance because `page.mouse` clicks at once, whereas a click on a
  // locator first waits until the button can receive it. That wait would hide the case under test.
  const { x, y } = (await place.boundingBox())!;
  const click = () => page.mouse.click(x + 20, y + 10);
  const focus = () => page.evaluate(() => dispatchEvent(new Event('focus')));
  // Browsers send `pageshow` with `persisted` when they restore a page from the back/forward
  // cache.
  const goBack = () =>
    page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  for (const open of isPhone(page) ? [goBack] : [focus, goBack]) {
    await open();
    await click();
    // A bet placed by mistake would send its request in this time, before the final check.
    await page.waitForTimeout(300);
    await waitUntilClickable(page);
  }
  expect(await operator.requests('closebet')).toEqual([]);
  // Later changes of the window don't delay the customer.
  await focus();
  // The click follows the focus event without a pause, as in the loop, but now it must place the
  // bet.
  await click();
  await expect.poll(() => operator.requests('closebet')).toHaveLength(1);
});

for (const [param, field] of [
  ['openlogin', 'Contraseña'],
  ['rpassword', 'Usuario o correo electrónico'],
] as const) {
  test(`a link with ${param} opens the login`, async ({ page }) => {
    // The two parameters lead to different forms, which are told apart by a field: the password
    // for `openlogin`, the user name or e-mail address for `rpassword`.
    await page.goto(`/#/HomePage?${param}=1`);
    await expect(page.locator('login-page').getByLabel(field, { exact: true })).toBeVisible();
  });
}

test('the shortcuts lead to their pages', async ({ page }) => {
  await openHome(page, '?openlogin=1');
  // Desktops, which show the sports menu, have the shortcuts only after the login.
  await expect(page.locator('home-shortcuts')).toBeVisible({ visible: isPhone(page) });
  await logIn(page);
  await closeWelcome(page);
  await page.locator('home-shortcuts').getByRole('button', { name: 'Tenis' }).click();
  await expect(page).toHaveURL(/#\/PaisLigaPage$/);
});

test('the shortcuts appear although their first request is lost', async ({ page, operator }) => {
  await openSession(page);
  await operator.script({ path: 'carrousel_1_Nacional.txt', lost: true });
  await openHome(page);
  await expect(page.locator('home-shortcuts').getByRole('button', { name: 'Tenis' })).toBeVisible();
  // Two requests are the lost one and a single repetition.
  expect(await operator.requests('carrousel_')).toHaveLength(2);
});

test('a banner opens a page of the application', async ({ page }) => {
  // Keeps the banners from changing, so that the first slide stays the same until the click.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openHome(page);
  await page.locator('home-banners .slide').first().click();
  await expect(page).toHaveURL(/#\/PromotionsPage$/);
});

test('the site of a banner opens in a new window without access to the application', async ({
  page,
  operator,
}) => {
  const url = `${operator.url}/web/es/blog`;
  const xml = `<banners><banner imagen="/cacheservices/banners/directo.svg" url="${url}" target="_blank"/></banners>`;
  // The answer is a call of a JSONP callback, and `JSON.stringify` turns the XML with its
  // quotation marks into a valid string argument.
  await operator.script({ path: 'GetSliderImages', text: `JSONP_CALLBACK(${JSON.stringify(xml)})` });
  await openHome(page);
  // The wait for the window starts together with the click, as the event could otherwise pass
  // unnoticed.
  const [opened] = await Promise.all([
    page.waitForEvent('popup'),
    page.locator('home-banners .slide').first().click(),
  ]);
  await opened.waitForURL(url);
  expect(await opened.evaluate('opener')).toBeNull();
});

test('an unanswered request for banners ends when the customer leaves the home page', async ({
  page,
  operator,
}) => {
  // Both requests stay unanswered: the first one from the hosting page, and the one sent on the
  // return to the home page.
  await operator.script({ path: 'GetSliderImages', held: true, times: 2 });
  // The hosting page has sent the first request.
  await openHome(page);
  await page.goto('/#/TodayPage');
  await expect(page.locator('home-banners')).toHaveCount(0);
  const sent = page.waitForRequest(/GetSliderImages/);
  await page.goto('/#/HomePage');
  // The listener must exist before the page is left, since a cancelled request reports
  // `requestfailed` just once.
  const cancelled = page.waitForEvent('requestfailed', (request) => /GetSliderImages/.test(request.url()));
  // Leaving before the request is sent would give the page nothing to cancel.
  await sent;
  await page.goto('/#/TodayPage');
  await cancelled;
});

test('customers see the temporary promotion after the login', async ({ page, operator }) => {
  await operator.patch({ features: { TemporaryPromoEnabled: 'true' } });
  await openHome(page);
  const open = page.getByRole('button', { name: 'Abrir promoción' });
  await expect(open).toHaveCount(0);
  await openSession(page);
  // The page was loaded without a session, and takes up the new one when it starts again.
  await page.reload();
  await open.click();
  await expect(page).toHaveURL(/#\/ExternalPage$/);
  // Phones show the promotion as a normal page, wider screens in a modal.
  await expect(page.locator('ion-modal')).toHaveCount(isPhone(page) ? 0 : 1);
});
