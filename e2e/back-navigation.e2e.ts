/*
 * Checks that the history of the browser, the page stack of the application and the address stay
 * in step, whatever opens or closes a page. Most tests load the home page, open further pages
 * through the root component of the application, go back, and compare the address or the visible
 * page. Addresses carry just the name of a page, so tests that need its parameters read them from
 * the top of the navigation stack. A table of cases covers actions after which the application
 * leaves a page itself, and a seeded random walk at the end mixes the ways to navigate.
 */
import type { Page } from '@playwright/test';
import { Random } from '../sandbox/random.ts';
import { expect, isPhone, openSession, solveCaptcha, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { seeds } from './seeds.ts';

/**
 * The call goes through the same component that the application uses, and evaluate waits for the
 * promise if one is returned. JSON.stringify turns the link into a quoted literal, so quotes in it
 * cannot break the script.
 */
const openLink = (page: Page, link: string) =>
  page.evaluate(`rootComponentRef.component.tryToGoPage(${JSON.stringify(link)})`);

async function start(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
}

/** A link that puts the first result of the home page into the slip. */
async function linkToBet(page: Page): Promise<string> {
  // This request shares the cookies of the page but does not navigate, so it adds nothing to the
  // history under test. The first sport needs at least one event with a game and a result, or the
  // line below throws.
  const response = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await response.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  return `HomePage?addbet=${sport.Events[0].Games[0].Results[0].NodeId}`;
}

test('links open one league after another, and back navigation returns to each', async ({ page }) => {
  // All three leagues have the address #/PaisLigaPage, so only the parameters of the top page tell
  // them apart. The value is undefined on a page without an item, and polling covers the time
  // until the page has opened.
  const shown = () =>
    page.evaluate('rootComponentRef.component.globalVars.gNav.top().trustedParams.item?.NodeId');
  await start(page);
  await openLink(page, 'PaisLigaPage?NodeId=7');
  await expect.poll(shown).toBe('7');
  await openLink(page, 'PaisLigaPage?NodeId=8');
  await expect.poll(shown).toBe('8');
  // The third league is opened by its address instead of a call, so both ways have to leave an
  // entry in the history that can be returned to.
  await page.goto('/#/PaisLigaPage?NodeId=9');
  await expect.poll(shown).toBe('9');
  await page.goBack();
  await expect.poll(shown).toBe('8');
  await page.goBack();
  await expect.poll(shown).toBe('7');
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('back navigations that are faster than pages open end on the last target', async ({ page }) => {
  await start(page);
  for (const name of ['UltimoMinutoPage', 'TodayPage', 'PaisLigaPage?NodeId=7']) {
    await openLink(page, name);
    await expect(page).toHaveURL(new RegExp(`#/${name.split('?')[0]}$`));
  }
  // The source text of this function is sent to the browser, so it may use nothing from the test
  // around it. The listener is added before the navigation, since the event could otherwise pass
  // unnoticed.
  const goBack = () => {
    const navigated = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    history.back();
    return navigated;
  };
  // The loop runs inside the browser and waits only for the event, not for a page to open. Three
  // steps lead from the league over TodayPage and UltimoMinutoPage to the home page.
  await page.evaluate(`(async (goBack) => { for (let i = 0; i < 3; i++) await goBack(); })(${goBack})`);
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
  // Going forward has to open UltimoMinutoPage, the first of the three, which shows that the quick
  // steps have not damaged the history.
  await page.goForward();
  await expect(page.locator('last-minute-page')).toBeVisible();
});

test('back navigation closes the bet slip, and the page below stays open', async ({ page }) => {
  test.skip(!isPhone(page), 'On desktops the bet slip is beside the page.');
  await start(page);
  await openLink(page, 'UltimoMinutoPage');
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);
  // The link opens the home page with the slip expanded. The first step back therefore only
  // collapses the slip, and the second one leaves the home page for UltimoMinutoPage.
  await openLink(page, await linkToBet(page));
  const handle = page.locator('bet-slip slip-handle button');
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await page.goBack();
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);

  // On a page without a bet slip there is nothing to close.
  await openLink(page, await linkToBet(page));
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await openLink(page, 'ContactPage');
  await expect(page).toHaveURL(/#\/ContactPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);

  // The link opens the bet slip after a moment, but not over a page that the customer has opened meanwhile.
  await openLink(page, await linkToBet(page));
  await openLink(page, 'TodayPage');
  // There is no event to wait for when nothing should happen, so a fixed time has to pass before
  // the slip can be said to have stayed closed.
  await page.waitForTimeout(1200);
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
});

test('the back key of a phone navigates back until the home page, and never leaves the application', async ({
  page,
}) => {
  // Cordova reports the back key of a phone as this event on the document, so dispatching it
  // stands for a press.
  const pressBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  // The script runs before those of the page, so the application finds the native shell from its
  // first moment.
  await page.addInitScript('cordova = {}; nativePlatform = { isPluginShell: true };');
  await page.goto('/#/TodayPage');
  await expect(page.locator('page-calendar')).toBeVisible();
  // The menu is opened over the page on phones. The first press may close only the menu, and
  // TodayPage has to stay.
  if (isPhone(page)) {
    await page.getByLabel('Menú').click();
    await expect(page.locator('sports-menu')).toBeVisible();
    await pressBack();
    await expect(page.locator('sports-menu')).toBeHidden();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  }
  await pressBack();
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
  // Repeated presses on the home page must change nothing. The pause gives a late navigation time
  // to show, and the link afterwards proves that the application still reacts.
  for (let times = 0; times < 3; times++) {
    await pressBack();
    await page.waitForTimeout(300);
    await expect(page).toHaveURL(/#\/HomePage$/);
  }
  await openLink(page, 'TodayPage');
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await pressBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('the keyboard has shortcuts to the content, and from selected odds to the bet slip', async ({
  page,
}) => {
  await start(page);
  const oddsButton = page.locator('highlighted-events sb-button button:enabled').first();
  // The odds have to be there before the first Tab, as the focus order is tested on a page that
  // has loaded its content.
  await expect(oddsButton).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Ir al contenido' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('home-page ion-content')).toBeFocused();
  await oddsButton.press('Enter');
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');
  // Selecting odds adds a button right after them in the focus order, so a single Tab is enough to
  // reach the way to the slip.
  await page.keyboard.press('Tab');
  await expect(
    page.locator('highlighted-events').getByRole('button', { name: 'Ir al boleto' }),
  ).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('bet-slip')).toBeFocused();
});

const football = 'PaisLigaPage?NodeId=103843409&SportHandle=soccer';

/**
 * One row of the table below. The page in 'from' is opened on top of the home page, 'run' acts on
 * it, and one step back must lead to 'opens'. Parameters are allowed in 'from', where they are cut
 * off for the comparison, but not in 'opens', which goes into a regular expression as it is.
 */
interface BackCase {
  readonly name: string;
  readonly from: string;
  readonly run: (page: Page) => Promise<unknown>;
  /** The page that the next back navigation opens. */
  readonly opens: string;
  /**
   * The case runs on phones and desktops if this is left out.
   */
  readonly only?: 'phone' | 'desktop';
}

/** Actions after which the application itself leaves a page, followed by a back navigation. */
const backCases: readonly BackCase[] = [
  {
    name: 'leaving leagues by their back buttons',
    from: football,
    // Three matches are opened and left in turn. If any of these rounds left an entry behind, the
    // step back afterwards would show a match or the league again instead of the home page.
    run: async (page) => {
      for (const place of [0, 1, 2]) {
        await page.locator('page-sport sb-prematch-item button:visible').nth(place).click();
        await page.locator('event-page').getByRole('button', { name: 'Volver' }).click();
        await expect(page).toHaveURL(/#\/PaisLigaPage$/);
      }
    },
    opens: 'HomePage',
  },
  {
    name: 'closing the cashier',
    from: 'TodayPage',
    only: 'desktop',
    // On desktops the cashier is a dialog with an address of its own. Closing it has to restore
    // the address of TodayPage and leave no entry, or a single step back would not reach the home
    // page after three rounds.
    run: async (page) => {
      for (const _ of [1, 2, 3]) {
        await page.evaluate(`rootComponentRef.component.openModalOrPage('CashierPage')`);
        await expect(page).toHaveURL(/#\/CashierPage$/);
        await expect(page.locator('ion-modal.show-modal')).toHaveCount(1);
        await page.keyboard.press('Escape');
        await expect(page.locator('ion-modal')).toHaveCount(0);
        await expect(page).toHaveURL(/#\/TodayPage$/);
      }
    },
    opens: 'HomePage',
  },
  {
    name: 'submitting a form',
    from: 'TodayPage',
    // The application goes to the home page once the message is confirmed. The form must not
    // remain in the history, so the step back skips it and opens TodayPage.
    run: async (page) => {
      await openLink(page, 'CallMePage');
      await page.getByLabel('Teléfono').fill('612 345 678');
      await page.getByRole('checkbox').check();
      await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
      await page.getByRole('button', { name: 'Llamadme' }).click();
      await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
      await expect(page).toHaveURL(/#\/HomePage$/);
    },
    opens: 'TodayPage',
  },
  {
    name: 'opening a link that redirects to another page',
    from: 'TodayPage',
    // The typed address is replaced by LimitsPage. If it stayed in the history, going back would
    // open it and redirect the customer forward again.
    run: async (page) => {
      await page.goto('/#/limitsFormulPage');
      await expect(page).toHaveURL(/#\/LimitsPage$/);
    },
    opens: 'TodayPage',
  },
];

for (const { name, from, run, opens, only } of backCases) {
  test(`after ${name} back navigation opens the page before`, async ({ page }) => {
    // A case for desktops on a phone compares true with false and is skipped; on a desktop it
    // compares false with false and runs.
    test.skip(only !== undefined && isPhone(page) !== (only === 'phone'), `for a ${only}`);
    await openSession(page, 'lucia');
    await start(page);
    await openLink(page, from);
    await expect(page).toHaveURL(new RegExp(`#/${from.split('?')[0]}$`));
    await run(page);
    await page.goBack();
    await expect(page).toHaveURL(new RegExp(`#/${opens}$`));
  });
}

test('back navigation from the cashier opens the home page, also after a reload', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  await openLink(page, 'TodayPage');
  // The history now holds the home page twice, with TodayPage in between. After the reload one
  // step back has to reach the second home page, and another one has to leave it.
  await openLink(page, 'HomePage');
  await openLink(page, 'CashierPage');
  await expect(page).toHaveURL(/#\/CashierPage$/);
  await page.reload();
  await expect(page.locator('page-cashier')).toBeVisible();
  await page.goBack();
  await expect(page.locator('page-cashier')).toHaveCount(0);
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).not.toHaveURL(/#\/HomePage$/);
});

/** Lists, the entry to click, and the page that opens with parameters which are not in its address. */
const detailPages = [
  ['DirectosPage', 'page-live sb-event .identity', 'NowLiveDetailPage'],
  [football, 'page-sport sb-prematch-item button:visible', 'EventoPage'],
  ['HorsesPage?SportHandle=greyhound_racing', 'page-race sb-prematch-item button', 'HorsesMarketPage'],
] as const;

test('a reload shows the same match, league or race again, and back navigation returns to the list', async ({
  page,
}) => {
  await start(page);
  // The parameters are turned into text in the browser, so that the values before and after the
  // reload can be compared as plain strings.
  const params = () =>
    page.evaluate('JSON.stringify(rootComponentRef.component.globalVars.gNav.top().trustedParams)');
  // The three lists are visited in one history without returning in between. Only the last detail
  // page is left by going back, hence the check for HorsesPage at the end.
  for (const [list, row, name] of detailPages) {
    await test.step(name, async () => {
      await openLink(page, list);
      await page.locator(row).first().click();
      await expect(page).toHaveURL(new RegExp(`#/${name}$`));
      const before = await params();
      await page.reload();
      // The address is right even while the application still starts, so the loading page has to
      // be gone before the parameters are read.
      await expect(page.locator('loading-page')).toHaveCount(0);
      await expect(page).toHaveURL(new RegExp(`#/${name}$`));
      expect(await params()).toBe(before);
    });
  }
  await page.goBack();
  await expect(page).toHaveURL(/#\/HorsesPage$/);
});

test('back navigation never opens a page of a customer who has logged out', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  // The amount marks the page as belonging to lucia: if 123€ can be seen after mateo has logged
  // in, her data has leaked into his session.
  const payment = { idTransiction: '77', amount: '123', paymentStatus: 'PENDING' };
  await page.evaluate(
    `rootComponentRef.component.gotoPage('DepositPaymentOkPage', ${JSON.stringify(payment)})`,
  );
  await expect(page.getByText('123€')).toBeVisible();
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  // The second customer logs in within the same tab, where the history still holds the entries of
  // the first one. Opening a new page would not test this.
  await page.locator('home-page .btAccess').click();
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page.getByText('123€')).toHaveCount(0);
});

test('back navigation never opens the game of a customer who has logged out', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  // The token in the address of the game identifies its owner. Going back as another customer has
  // to end in the lobby, without any game on the page.
  await page.evaluate(`rootComponentRef.component.openSlotsGame('/provider/none?token=lucia', true)`);
  await expect(page.locator('slotsgame-page iframe')).toHaveAttribute('src', /token=lucia/);
  // With void the script returns nothing, so evaluate does not wait for the logout to end.
  await page.evaluate('void rootComponentRef.component.doLogout()');
  await page.locator('home-page .btAccess').click();
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await page.goBack();
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  await expect(page.locator('slotsgame-page')).toHaveCount(0);
});

test('a reload in a game opens the lobby', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  await page.evaluate(`rootComponentRef.component.openSlotsGame('/provider/none', true)`);
  await expect(page).toHaveURL(/#\/SlotsGamePage$/);
  // The game itself is not restored. The lobby takes its place in the history, and one step back
  // from there leads to the home page.
  await page.reload();
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('back navigation does not leave the site without a confirmation while a slot session is open', async ({
  page,
  operator,
}) => {
  const session = { Active: true, SessionType: 'Slots', BetsValue: 1, WinsValue: 0 };
  await operator.script({ path: 'SlotGames/SessionLimits', json: session, times: 9 });
  await openSession(page, 'lucia');
  await start(page);
  await openLink(page, 'SlotsPage');
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  // The flag is set directly, because no real game is started here.
  await page.evaluate('rootComponentRef.component.globalVars.user.playingSlots = true');
  const confirmation = page.getByRole('alertdialog', { name: '¿Seguro que quieres salir?' });
  // The first step back asks for a confirmation, and the next one closes the question without
  // leaving. The alternation must go on, so a second step back never counts as a yes.
  for (const expectedCount of [1, 0, 1, 0, 1]) {
    await page.goBack();
    await expect(confirmation).toHaveCount(expectedCount);
  }
});

/** Describes the visible page by its name, parameters and number of dialogs; undefined outside of the application. */
async function describeView(page: Page): Promise<string | undefined> {
  // The tab starts with an empty page, so going back from the first page of the application can
  // end there.
  if (page.url() === 'about:blank') return undefined;
  // While a page opens, the address and the current route may differ, and while a document loads,
  // the script fails. Both are reported as a transition, so callers never compare a half-finished
  // state.
  return page
    .evaluate<string>(
      `(() => {
        const { gNav, currentRoute } = rootComponentRef.component.globalVars;
        const dialogs = document.querySelectorAll('ion-modal').length;
        const isNamed = location.hash === '#/' + currentRoute;
        return isNamed ? [gNav.top().name, JSON.stringify(gNav.top().trustedParams), dialogs].join(' ') : 'in transition';
      })()`,
    )
    .catch(() => 'in transition');
}

/** Waits until no page is opening and the view has not changed for 300 ms, and describes it. */
async function settledView(page: Page, actions: readonly string[]): Promise<string | undefined> {
  const pagesSettled = () => page.evaluate('rootComponentRef.component.globalVars.gNav.settled()');
  // Starting with a transition makes the first real view count as a change, which restarts the
  // clock.
  let view: string | undefined = 'in transition';
  let since = Date.now();
  // A view that was first seen at 0 ms is not steady at 250 ms but is at 300 ms, unless it has
  // changed in between. An undefined view can be steady too, as the application may have been left
  // for good.
  const isSteady = async () => {
    // The call fails while the browser loads another page.
    await pagesSettled().catch(() => undefined);
    const now = await describeView(page);
    if (now !== view) since = Date.now();
    view = now;
    return view !== 'in transition' && Date.now() - since >= 300;
  };
  // The list of actions is used only in the message, where it tells how a failing walk got there.
  await expect
    .poll(isSteady, { message: `the address names the page after ${actions.join()}`, intervals: [50] })
    .toBe(true);
  return view;
}

/** Navigates back, and waits until the application has received the event or has been left. */
const goBack = (page: Page) =>
  page
    .evaluate(() => {
      // The event object is dropped, because it has no use in the test. If the step leaves the
      // document, the script is aborted and the rejection is ignored; the caller looks at the view
      // next.
      const received = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
      history.back();
      return received.then(() => undefined);
    })
    .catch(() => undefined);

/**
 * Two leagues and two sections of the cashier differ only in their parameters, so the walk also
 * meets neighbouring entries with the same address but another view.
 */
const links = [
  ...['HomePage', 'TodayPage', 'LanguagePage', 'SlotsPage', 'CasinoPage', 'misApuestasPage', 'ModalBuscador'],
  ...[
    'PaisLigaPage?NodeId=7',
    'PaisLigaPage?NodeId=8',
    'CashierPage',
    'CashierPage?section=history',
    'nowhere',
  ],
];

// The seed determines the choices and is part of the title, so a failing walk can be repeated with
// the same sequence of draws.
for (const seed of seeds([3, 14])) {
  test(`after random navigation, going back always changes the view (${seed})`, async ({ page }) => {
    const random = new Random(seed);
    // Each action takes another route into the history: a link of the application, a typed
    // address, a direct push or pop on the stack, the forward button, or Escape. Some may do
    // nothing, such as going forward at the newest entry.
    const actions = {
      link: () => openLink(page, random.pick(links)),
      typed: () => page.evaluate((link) => location.assign(`#/${link}`), random.pick(links)),
      pushed: () => page.evaluate(`rootComponentRef.component.gotoPage('ContactPage', {}, 'push')`),
      popped: () => page.evaluate('rootComponentRef.component.globalVars.gNav.pop()'),
      forward: () => page.evaluate(() => history.forward()),
      closed: () => page.keyboard.press('Escape'),
    };
    await openSession(page, 'lucia');
    await start(page);
    const log: string[] = [];
    let view = await settledView(page, log);
    while (log.length < 25) {
      // While a dialog covers the page, the walk only closes it, types an address or goes back.
      const isCovered = (await page.locator('ion-modal').count()) > 0;
      const others = isCovered
        ? (['closed', 'typed'] as const)
        : (Object.keys(actions) as (keyof typeof actions)[]);
      // Four in ten steps go back on average, so that the walk returns often and does not merely
      // pile up pages.
      const action = random.next() < 0.4 ? 'back' : random.pick(others);
      log.push(action);
      await (action === 'back' ? goBack(page) : actions[action]());
      const before = view;
      view = await settledView(page, log);
      // Only a step back has to change the view. An entry that shows the same view twice would
      // look to the customer like a button that does nothing.
      if (action === 'back') expect(view, log.join()).not.toBe(before);
      // An undefined view means that the walk has left the application. Going forward brings it
      // back, so that the remaining steps have a page to work on.
      if (view !== undefined) continue;
      await page.goForward();
      await expect(page.locator('loading-page')).toHaveCount(0);
      view = await settledView(page, log);
    }
  });
}
