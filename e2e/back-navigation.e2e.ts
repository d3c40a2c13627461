import type { Page } from '@playwright/test';
import { Random } from '../sandbox/random.ts';
import { expect, isPhone, solveCaptcha, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { seeds } from './seeds.ts';

const follow = (page: Page, link: string) =>
  page.evaluate(`rootComponentRef.component.tryToGoPage(${JSON.stringify(link)})`);

async function start(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
}

/** A link that puts the first result of the home page into the slip. */
async function linkToBet(page: Page): Promise<string> {
  const answer = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await answer.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  return `HomePage?addbet=${sport.Events[0].Games[0].Results[0].NodeId}`;
}

test('links lead from one league to another, and the way back as well', async ({ page }) => {
  const shown = () => page.evaluate('rootComponentRef.component.globalVars.gNav.top().params.item?.NodeId');
  await start(page);
  await follow(page, 'PaisLigaPage?NodeId=7');
  await expect.poll(shown).toBe('7');
  await follow(page, 'PaisLigaPage?NodeId=8');
  await expect.poll(shown).toBe('8');
  await page.goto('/#/PaisLigaPage?NodeId=9');
  await expect.poll(shown).toBe('9');
  await page.goBack();
  await expect.poll(shown).toBe('8');
  await page.goBack();
  await expect.poll(shown).toBe('7');
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('steps back that are faster than pages open end where the last one leads', async ({ page }) => {
  await start(page);
  for (const name of ['UltimoMinutoPage', 'TodayPage', 'PaisLigaPage?NodeId=7']) {
    await follow(page, name);
    await expect(page).toHaveURL(new RegExp(`#/${name.split('?')[0]}$`));
  }
  const step = () => {
    const taken = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    history.back();
    return taken;
  };
  await page.evaluate(`(async (step) => { for (let i = 0; i < 3; i++) await step(); })(${step})`);
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goForward();
  await expect(page.locator('last-minute-page')).toBeVisible();
});

test('a step back closes the slip over the page, and the page stays', async ({ page }) => {
  test.skip(!isPhone(page), 'Elsewhere the slip stands beside the page.');
  await start(page);
  await follow(page, 'UltimoMinutoPage');
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);
  await follow(page, await linkToBet(page));
  const handle = page.locator('bet-slip slip-handle button');
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await page.goBack();
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);

  // On a page without a slip nothing is left to close.
  await follow(page, await linkToBet(page));
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  await follow(page, 'ContactPage');
  await expect(page).toHaveURL(/#\/ContactPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);

  // A link opens it a moment later, but not over the page to which the customer has gone on.
  await follow(page, await linkToBet(page));
  await follow(page, 'TodayPage');
  await page.waitForTimeout(1200);
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
});

test('the back key of a phone takes a step back, at last to the home page, and never leaves that', async ({
  page,
}) => {
  const pressBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await page.addInitScript('cordova = {}; nativePlatform = { isPluginShell: true };');
  await page.goto('/#/TodayPage');
  await expect(page.locator('page-calendar')).toBeVisible();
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
  for (let times = 0; times < 3; times++) {
    await pressBack();
    await page.waitForTimeout(300);
    await expect(page).toHaveURL(/#\/HomePage$/);
  }
  await follow(page, 'TodayPage');
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await pressBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('the keyboard gets to the content and from an odd to the slip at once', async ({ page }) => {
  await start(page);
  const odd = page.locator('highlighted-events sb-button button:enabled').first();
  await expect(odd).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Ir al contenido' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('home-page ion-content')).toBeFocused();
  await odd.press('Enter');
  await expect(odd).toHaveAttribute('aria-pressed', 'true');
  await page.keyboard.press('Tab');
  await expect(
    page.locator('highlighted-events').getByRole('button', { name: 'Ir al boleto' }),
  ).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('bet-slip')).toBeFocused();
});

const football = 'PaisLigaPage?NodeId=103843409&SportHandle=soccer';

interface WayBack {
  readonly name: string;
  readonly from: string;
  readonly go: (page: Page) => Promise<unknown>;
  /** Where the next step back leads. */
  readonly leadsTo: string;
  readonly only?: 'phone' | 'desktop';
}

/** Customers come back by the application's own ways, and then take a step back. */
const waysBack: readonly WayBack[] = [
  {
    name: 'leaving leagues by their arrows',
    from: football,
    go: async (page) => {
      for (const place of [0, 1, 2]) {
        await page.locator('page-sport sb-prematch-item button:visible').nth(place).click();
        await page.locator('event-page').getByRole('button', { name: 'Volver' }).click();
        await expect(page).toHaveURL(/#\/PaisLigaPage$/);
      }
    },
    leadsTo: 'HomePage',
  },
  {
    name: 'closing the cashier',
    from: 'TodayPage',
    only: 'desktop',
    go: async (page) => {
      for (const _ of [1, 2, 3]) {
        await page.evaluate(`rootComponentRef.component.openModalOrPage('CashierPage')`);
        await expect(page).toHaveURL(/#\/CashierPage$/);
        await expect(page.locator('ion-modal.show-modal')).toHaveCount(1);
        await page.keyboard.press('Escape');
        await expect(page.locator('ion-modal')).toHaveCount(0);
        await expect(page).toHaveURL(/#\/TodayPage$/);
      }
    },
    leadsTo: 'HomePage',
  },
  {
    name: 'a form that has done its work',
    from: 'TodayPage',
    go: async (page) => {
      await follow(page, 'CallMePage');
      await page.getByLabel('Teléfono').fill('612 345 678');
      await page.getByRole('checkbox').check();
      await page.getByLabel('Números de la imagen').fill(await solveCaptcha(page));
      await page.getByRole('button', { name: 'Llamadme' }).click();
      await page.getByRole('alertdialog', { name: 'Info' }).getByRole('button').click();
      await expect(page).toHaveURL(/#\/HomePage$/);
    },
    leadsTo: 'TodayPage',
  },
  {
    name: 'a link to a page that only another one can open',
    from: 'TodayPage',
    go: async (page) => {
      await page.goto('/#/limitsFormulPage');
      await expect(page).toHaveURL(/#\/LimitsPage$/);
    },
    leadsTo: 'TodayPage',
  },
];

for (const { name, from, go, leadsTo, only } of waysBack) {
  test(`after ${name} one step back leads to the page before`, async ({ page }) => {
    test.skip(only !== undefined && isPhone(page) !== (only === 'phone'), `for a ${only}`);
    await openSession(page, 'lucia');
    await start(page);
    await follow(page, from);
    await expect(page).toHaveURL(new RegExp(`#/${from.split('?')[0]}$`));
    await go(page);
    await page.goBack();
    await expect(page).toHaveURL(new RegExp(`#/${leadsTo}$`));
  });
}

test('a page over the home page has it one step before, also after a reload', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  await follow(page, 'TodayPage');
  await follow(page, 'HomePage');
  await follow(page, 'CashierPage');
  await expect(page).toHaveURL(/#\/CashierPage$/);
  await page.reload();
  await expect(page.locator('page-cashier')).toBeVisible();
  await page.goBack();
  await expect(page.locator('page-cashier')).toHaveCount(0);
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).not.toHaveURL(/#\/HomePage$/);
});

/** Pages that were opened with more than their address tells, by what was pressed for them. */
const opened = [
  ['DirectosPage', 'page-live sb-event .identity', 'NowLiveDetailPage'],
  [football, 'page-sport sb-prematch-item button:visible', 'EventoPage'],
  ['HorsesPage?SportHandle=greyhound_racing', 'page-race sb-prematch-item button', 'HorsesMarketPage'],
] as const;

test('a reload shows the same match, league or race again, and so does the way back', async ({ page }) => {
  await start(page);
  const params = () =>
    page.evaluate('JSON.stringify(rootComponentRef.component.globalVars.gNav.top().params)');
  for (const [list, row, name] of opened) {
    await test.step(name, async () => {
      await follow(page, list);
      await page.locator(row).first().click();
      await expect(page).toHaveURL(new RegExp(`#/${name}$`));
      const before = await params();
      await page.reload();
      await expect(page.locator('loading-page')).toHaveCount(0);
      await expect(page).toHaveURL(new RegExp(`#/${name}$`));
      expect(await params()).toBe(before);
    });
  }
  await page.goBack();
  await expect(page).toHaveURL(/#\/HorsesPage$/);
});

test('a step back never opens a page of a customer who has logged out', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  const payment = { idTransiction: '77', amount: '123', paymentStatus: 'PENDING' };
  await page.evaluate(
    `rootComponentRef.component.gotoPage('DepositPaymentOkPage', ${JSON.stringify(payment)})`,
  );
  await expect(page.getByText('123€')).toBeVisible();
  await page.getByLabel('Mi cuenta').click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.locator('home-page .btAccess').click();
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page.getByText('123€')).toHaveCount(0);
});

test('a step back never opens the game of a customer who has logged out', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  await page.evaluate(`rootComponentRef.component.openSlotsGame('/provider/none?token=lucia', true)`);
  await expect(page.locator('slotsgame-page iframe')).toHaveAttribute('src', /token=lucia/);
  await page.evaluate('void rootComponentRef.component.doLogout()');
  await page.locator('home-page .btAccess').click();
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await page.goBack();
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  await expect(page.locator('slotsgame-page')).toHaveCount(0);
});

test('a reload in a game leads to the lobby', async ({ page }) => {
  await openSession(page, 'lucia');
  await start(page);
  await page.evaluate(`rootComponentRef.component.openSlotsGame('/provider/none', true)`);
  await expect(page).toHaveURL(/#\/SlotsGamePage$/);
  await page.reload();
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('quick steps back never leave the site with a slot session open', async ({ page, operator }) => {
  const session = { Active: true, SessionType: 'Slots', BetsValue: 1, WinsValue: 0 };
  await operator.script({ path: 'SlotGames/SessionLimits', json: session, times: 9 });
  await openSession(page, 'lucia');
  await start(page);
  await follow(page, 'SlotsPage');
  await expect(page).toHaveURL(/#\/SlotsPage$/);
  await page.evaluate('rootComponentRef.component.globalVars.user.playingSlots = true');
  const question = page.getByRole('alertdialog', { name: '¿Seguro que quieres salir?' });
  for (const isAsked of [1, 0, 1, 0, 1]) {
    await page.goBack();
    await expect(question).toHaveCount(isAsked);
  }
});

/** The page that the customer sees, what it was opened with, and how many dialogs cover it; nothing once he has left. */
async function inView(page: Page): Promise<string | undefined> {
  if (page.url() === 'about:blank') return undefined;
  return page
    .evaluate<string>(
      `(() => {
        const { gNav, currentRoute } = rootComponentRef.component.globalVars;
        const dialogs = document.querySelectorAll('ion-modal').length;
        const isNamed = location.hash === '#/' + currentRoute;
        return isNamed ? [gNav.top().name, JSON.stringify(gNav.top().params), dialogs].join(' ') : 'in between';
      })()`,
    )
    .catch(() => 'in between');
}

/** The same once no page is on its way and nothing has changed for a moment. */
async function settled(page: Page, taken: readonly string[]): Promise<string | undefined> {
  const pagesSettled = () => page.evaluate('rootComponentRef.component.globalVars.gNav.settled()');
  let seen: string | undefined = 'in between';
  let since = Date.now();
  const isSteady = async () => {
    // The page may be another one by now, or none of the application.
    await pagesSettled().catch(() => undefined);
    const now = await inView(page);
    if (now !== seen) since = Date.now();
    seen = now;
    return seen !== 'in between' && Date.now() - since >= 300;
  };
  await expect
    .poll(isSteady, { message: `the address names the page after ${taken.join()}`, intervals: [50] })
    .toBe(true);
  return seen;
}

/** Takes a step back, and waits until the application has heard of it or has been left. */
const stepBack = (page: Page) =>
  page
    .evaluate(() => {
      const heard = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
      history.back();
      return heard.then(() => undefined);
    })
    .catch(() => undefined);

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

for (const seed of seeds([3, 14])) {
  test(`wherever customers have been, a step back changes what they see (${seed})`, async ({ page }) => {
    const random = new Random(seed);
    const ways = {
      link: () => follow(page, random.pick(links)),
      typed: () => page.evaluate((link) => location.assign(`#/${link}`), random.pick(links)),
      pushed: () => page.evaluate(`rootComponentRef.component.gotoPage('ContactPage', {}, 'push')`),
      popped: () => page.evaluate('rootComponentRef.component.globalVars.gNav.pop()'),
      forward: () => page.evaluate(() => history.forward()),
      closed: () => page.keyboard.press('Escape'),
    };
    await openSession(page, 'lucia');
    await start(page);
    const taken: string[] = [];
    let seen = await settled(page, taken);
    while (taken.length < 25) {
      const isCovered = (await page.locator('ion-modal').count()) > 0;
      const others = isCovered
        ? (['closed', 'typed'] as const)
        : (Object.keys(ways) as (keyof typeof ways)[]);
      const way = random.next() < 0.4 ? 'back' : random.pick(others);
      taken.push(way);
      await (way === 'back' ? stepBack(page) : ways[way]());
      const before = seen;
      seen = await settled(page, taken);
      if (way === 'back') expect(seen, taken.join()).not.toBe(before);
      if (seen !== undefined) continue;
      await page.goForward();
      await expect(page.locator('loading-page')).toHaveCount(0);
      seen = await settled(page, taken);
    }
  });
}
