/*
 * These browser tests check how the application starts and how its history behaves: which page an
 * address opens, what happens when texts, scripts or the version get in the way, and how the
 * cookie notice lies over the start. Replies are scripted through `operator` and cookies or
 * storage are set before `page.goto`, because the start already depends on them. Several tests
 * then drive the running application through the global `rootComponentRef.component`, so they
 * first wait for a page element that shows the start is over.
 */
import { expect, isPhone, openSession, test, waitUntilClickable } from './fixtures.ts';

/** The page that each address opens at the start, and the dialog over it. */
const addresses = [
  { address: '/', opens: 'HomePage' },
  { address: '/#/TodayPage', opens: 'TodayPage' },
  { address: '/#/Nowhere', opens: 'HomePage' },
  { address: '/#/LoadingPage', opens: 'HomePage' },
  { address: '/#/MercadosPage', opens: 'HomePage' },
  { address: '/#/MercadosPage?NodeId=7', opens: 'MercadosPage' },
  { address: '/#/misApuestasPage', opens: 'HomePage', login: true },
  { address: '/#/BetDetailPage?id=7', opens: 'HomePage', login: true },
  { address: '/#/misApuestasPage', customer: true, opens: 'misApuestasPage' },
  { address: '/#/BetDetailPage?ticket=7', customer: true, opens: 'BetDetailPage' },
  { address: '/#/BetDetailPage?id=7', customer: true, opens: 'misApuestasPage' },
  { address: '/#/CashierPage', customer: true, opens: 'CashierPage', overHome: true },
  { address: '/#/HomePage?dmt=100%', customer: true, opens: 'CashierPage', overHome: true },
];

// Each row becomes its own test. The expected address ends right after the page name, so
// parameters must be gone after the start: `/#/MercadosPage?NodeId=7` has to end as
// `#/MercadosPage`.
for (const { address, customer, opens, login, overHome } of addresses) {
  test(`${address} opens ${opens} for ${customer ? 'a customer' : 'a visitor'}`, async ({ page }) => {
    // The session has to exist before the first load, because it decides the outcome:
    // `/#/misApuestasPage` leads a visitor to the home page with the login over it, and a customer
    // to the page itself.
    if (customer) await openSession(page);
    await page.goto(address);
    await expect(page).toHaveURL(new RegExp(`#/${opens}$`));
    // Waiting for the loading page to go comes first. While it is still shown, a count of 0 for
    // the login would hold without proving anything.
    await expect(page.locator('loading-page')).toHaveCount(0);
    await expect(page.locator('login-page')).toHaveCount(login ? 1 : 0);
    if (!overHome) return;
    await expect(page.locator('home-page')).toHaveCount(1);
    // The cashier changes the address but leaves the home page in the document. It is expected in
    // a modal, except on a phone.
    await expect(page.locator('ion-modal')).toHaveCount(isPhone(page) ? 0 : 1);
  });
}

test('a private page opens once after the login', async ({ page }) => {
  await page.goto('/#/misApuestasPage');
  // The text below is typed into whatever has the focus, so the user name must have it before the
  // first key.
  await expect(page.getByLabel('Usuario')).toBeFocused();
  await page.keyboard.type('mateo');
  await page.getByLabel('Contraseña', { exact: true }).fill('demo1234');
  await page.keyboard.press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  // The session now exists, so the private page must open from its address without a login. The
  // address already matches before the start has finished, hence the wait for the loading page
  // before it is checked.
  await page.reload();
  await expect(page.locator('loading-page')).toHaveCount(0);
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
  await page.evaluate('rootComponentRef.component.tryToGoPage("HomePage")');
  await expect(page.locator('home-page')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/#\/misApuestasPage$/);
});

test('the page that the hosted sign-up has stored opens, also when its parameters are invalid', async ({
  page,
}) => {
  await openSession(page);
  await page.addInitScript(() => {
    // An init script runs again with each document. The check keeps it from storing the values a
    // second time once the storage holds something.
    if (sessionStorage.length) return;
    sessionStorage.setItem('afterLoginUrl', 'CashierPage');
    // The JSON is cut off, so parsing it throws. The stored page must open all the same, and the
    // entry must be removed.
    sessionStorage.setItem('afterLoginParams', '{"name":');
  });
  await page.goto('/');
  await expect(page).toHaveURL(/#\/CashierPage$/);
  expect(await page.evaluate(() => sessionStorage.getItem('afterLoginParams'))).toBeNull();
});

test('a customer with a casino promotion starts on the home page', async ({ page, operator }) => {
  await openSession(page);
  // With this cookie neither the requested page nor `dmt` takes effect, although the table above
  // has a `dmt` address that opens the cashier for a customer.
  await page.context().addCookies([{ name: 'ifr_bns', value: 'x', url: operator.url }]);
  await page.goto('/#/TodayPage?dmt=Visa');
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test.describe('without the texts', () => {
  for (const [what, reply] of [
    ['no network', { lost: true }],
    ['a failing server', { status: 500 }],
  ] as const) {
    test(`the start can be repeated after ${what}`, async ({ page, operator }) => {
      // The hosting page sends this request first, and then the application.
      await operator.script({ path: 'SetLanguageAndGetResources', ...reply, times: 2 });
      await page.goto('/');
      await expect(page.getByRole('alertdialog')).toContainText('Net error');
      // Both scripted replies have been used up by now, so the request that this click triggers
      // gets a regular answer.
      await page.getByRole('alertdialog').getByRole('button').click();
      await expect(page.locator('home-page')).toBeVisible();
    });
  }

  test('a network error is reported, although scripts could not be loaded either', async ({
    page,
    errors,
  }) => {
    // The route handler reads this flag at each request. Setting it to false lets later requests
    // through while the route stays in place.
    let isOffline = true;
    await page.route(/SetLanguageAndGetResources|chunk-/, (route) =>
      isOffline ? route.abort() : route.continue(),
    );
    await page.goto('/');
    await expect(page.getByRole('alertdialog')).toContainText('Net error');
    isOffline = false;
    await page.getByRole('alertdialog').getByRole('button').click();
    await expect(page.locator('home-page')).toBeVisible();
    // Empties the array of the fixture in place, because a new array would not reach the fixture.
    // The aborted requests of this test can have left entries in it.
    errors.length = 0;
  });
});

test('the licence sets the default language and format of the odds', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  const [{ query }] = await operator.requests('SetLanguageAndGetResources');
  expect(query).toEqual({ languageCode: 'es-mx' });
  const cookies = Object.fromEntries(
    (await page.context().cookies()).map(({ name, value }) => [name, value]),
  );
  expect(cookies).toMatchObject({ idioma: 'es-mx', cuota: 'ame' });
  // A stored language must win over the default of the licence, so the next start has to ask for
  // `en` and not for `es-mx`.
  await page.context().addCookies([{ name: 'idioma', value: 'en', url: page.url() }]);
  await page.reload();
  // The log still holds the `es-mx` request of the first load. The last entry is polled until the
  // request after the reload has arrived.
  await expect
    .poll(async () => (await operator.requests('SetLanguageAndGetResources')).at(-1)?.query)
    .toEqual({ languageCode: 'en' });
});

test('a version below the minimum reloads itself once', async ({ page, operator }) => {
  // The minimum stays too high after the reload as well, so an application that reloads at each
  // mismatch would go on and send a third request.
  await operator.script({ path: 'minimumRequiredVersion', json: '9999.01.01', times: 9 });
  await page.goto('/');
  await expect.poll(async () => (await operator.requests('minimumRequiredVersion')).length).toBe(2);
  // The poll ends as soon as the second request is there. This pause gives a third one time to
  // show up before the count is checked again.
  await page.waitForTimeout(1500);
  expect(await operator.requests('minimumRequiredVersion')).toHaveLength(2);
  await expect(page.locator('home-page')).toBeVisible();
});

test.describe('the cookie notice', () => {
  test.use({ cookiesAccepted: false });

  for (const [licence, button] of [
    ['nacional', 'ACEPTAR'],
    ['colombia', 'OK'],
  ] as const) {
    test(`stays until a customer of the licence ${licence} accepts`, async ({ page, operator }) => {
      await operator.reset({ licence });
      await page.addInitScript(() => {
        // Records, at the moment the home page enters the document, whether the notice was already
        // there. A check from the test would come too late to tell the order. The observer watches
        // `document` itself because the init script runs before the page has content.
        new MutationObserver((_changes, observer) => {
          if (!document.querySelector('home-page')) return;
          observer.disconnect();
          Object.assign(globalThis, { noticeFirst: document.querySelector('.cookie-notice') !== null });
        }).observe(document, { childList: true, subtree: true });
      });
      await page.goto('/');
      const notice = page.getByRole('alertdialog');
      const policy = await notice.getByRole('link', { name: 'política de cookies' }).getAttribute('href');
      expect((await page.request.get(policy!)).ok()).toBe(true);
      await expect(page.locator('home-page')).toBeAttached();
      expect(await page.evaluate('noticeFirst')).toBe(true);
      await notice.getByRole('button', { name: button }).click();
      // Accepting must outlast the page, so the notice may not return after a reload. The home
      // page is awaited first, since a count of 0 proves nothing while the page is still loading.
      await page.reload();
      await expect(page.locator('home-page')).toBeVisible();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
    });
  }

  test('appears as soon as the texts have loaded, and does not block the start before', async ({
    page,
    operator,
  }) => {
    // Neither reply contains texts: `null` is valid JSON without an object, and the HTML is no
    // JSON at all. The dialog about the failure comes first, and the notice follows once the
    // repeated request has brought the texts.
    for (const text of ['null', '<html lang="es"><title>Mantenimiento</title>']) {
      await operator.script({ path: 'SetLanguageAndGetResources', text });
      await page.goto('/');
      await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
      await expect(page.locator('home-page')).toBeAttached();
      await expect(page.getByRole('alertdialog')).toContainText('cookies');
    }
  });

  test('disappears when cookies have been accepted in another tab', async ({ page, operator }) => {
    // Holds the main script back until the notice is visible, then sets the cookie as another tab
    // would. The application thus starts with a notice on the screen that is already out of date,
    // and has to remove it.
    await page.route(/main-.*js/, async (route) => {
      await page.locator('.cookie-notice').waitFor();
      await page.context().addCookies([{ name: 'tolvan_cookie', value: 'accepted', url: operator.url }]);
      await route.continue();
    });
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });

  test('opens the choice of cookies', async ({ page }) => {
    await page.goto('/');
    await expect(page.locator('home-page')).toBeAttached();
    await waitUntilClickable(page);
    await page.locator('a.footer-link').press('Enter');
    await expect(page).toHaveURL(/#\/CookiesConsentPage$/);
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });

  test('keeps the requested page while the customer chooses cookies, also before the application has loaded', async ({
    page,
  }) => {
    // The link is clicked while the main script is still held back, so the click must be
    // remembered until the application can open the choice of cookies.
    await page.route(/main-.*js/, async (route) => {
      await page.locator('a.footer-link').click();
      await route.continue();
    });
    await page.goto('/#/RegistroPage?codepromotion=ABC');
    await page.locator('cookies-consent-page').getByRole('button', { name: 'Aceptar' }).click();
    await expect(page.locator('cookies-consent-page')).toHaveCount(0);
    await expect(page).toHaveURL(/#\/RegistroPage$/);
    // The address no longer shows the promotion code, so the cookie proves that the parameter
    // survived the detour.
    expect(await page.evaluate(() => document.cookie)).toContain('tolvan_codepromotion=ABC');
  });
});

test('back and forward navigation restore the parameters of a page', async ({ page }) => {
  // `call` is pasted into the expression as source code, so page names need quotes of their own
  // inside the string.
  const open = (call: string) => page.evaluate(`rootComponentRef.component.gotoPage(${call})`);
  const params = () => page.evaluate('rootComponentRef.component.globalVars.gNav.top().trustedParams');
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await open(`'PaisLigaPage', { item: { NodeId: 7 } }`);
  await expect(page).toHaveURL(/#\/PaisLigaPage$/);
  await open(`'EventoPage', { league: { NodeId: 8 } }`);
  await expect(page).toHaveURL(/#\/EventoPage$/);
  await page.goBack();
  // The address has no parameters, so it cannot show whether they came back. The top of the
  // navigation stack can.
  await expect.poll(params).toEqual({ item: { NodeId: 7 } });
  await page.goForward();
  await expect.poll(params).toEqual({ league: { NodeId: 8 } });
  // Two steps lead from `EventoPage` over `PaisLigaPage` to the home page.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('back navigation closes an overlay, and leaves the page below open', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(`rootComponentRef.component.gotoPage('PaisLigaPage', { item: { NodeId: 7 } })`);
  await expect(page).toHaveURL(/#\/PaisLigaPage$/);
  await page.evaluate('rootComponentRef.component.openLogin()');
  await expect(page.locator('login-page')).toBeVisible();
  // With the login open, this step is spent on closing it, and the league page below must stay
  // where it is.
  await page.goBack();
  await expect(page.locator('login-page')).toHaveCount(0);
  if (isPhone(page)) {
    await page.getByLabel('Menú').click();
    await page.goBack();
    await expect(page.locator('sports-menu')).toBeHidden();
  }
  await expect(page).toHaveURL(/#\/PaisLigaPage$/);
  // The closed overlays may leave no entries behind. From here the steps back must be exactly
  // `TodayPage`, `PaisLigaPage`, `HomePage` and then `about:blank`, the entry of the tab before
  // the first load.
  await page.evaluate(`rootComponentRef.component.tryToGoPage('TodayPage')`);
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/PaisLigaPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
  await page.goForward();
  await expect(page.locator('home-page')).toBeVisible();
});

test('back navigation from the first page leaves the application', async ({ page }) => {
  await page.goto('/#/TodayPage');
  await expect(page.locator('loading-page')).toHaveCount(0);
  // A page opened by its address gets no home page below it, so a single step already leaves the
  // application.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
  await page.goForward();
  await expect(page.locator('loading-page')).toHaveCount(0);
});

test('back navigation closes the login that a link has opened', async ({ page }) => {
  await page.goto('/#/misApuestasPage');
  await expect(page.locator('login-page')).toBeVisible();
  // The login was opened by the start and not by a click, yet it must take a step of its own,
  // which ends on the home page and not outside the application.
  await page.goBack();
  await expect(page.locator('login-page')).toHaveCount(0);
  await expect(page).toHaveURL(/#\/HomePage$/);
});
