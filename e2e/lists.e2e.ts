/*
 * Drives the pages that list sports, leagues and events, and checks what a customer sees there.
 * `open` loads the home page first and then hands over to `show`, which calls the application's
 * own `gotoPage` inside the browser with a page name and a parameter object. The `operator`
 * fixture patches settings, scripts replies by path and reports the received requests, so a test
 * prepares it before the action that sends the request. Tests about a change of day or a late
 * reply also set the clocks. The loop at the end repeats one layout-shift check for several pages.
 */
import type { Page } from '@playwright/test';
import { expect, setClocksToNoon, test } from './fixtures.ts';

interface RootScope {
  gotoPage(page: string, params?: object): void;
}

/**
 * The visible home page shows that the application has started; before that, `show` could find no
 * `rootComponentRef` to call.
 */
async function open(page: Page, name: string, params: object = {}): Promise<void> {
  await page.goto('/');
  await page.locator('home-page').waitFor();
  await show(page, name, params);
}

/** Opens a page as the menus do. */
async function show(page: Page, name: string, params: object): Promise<void> {
  // The callback runs in the browser and cannot see the variables of this module, so both values
  // travel as one serialised argument. `as const` makes it a tuple, which gives `target` and
  // `values` their own types.
  await page.evaluate(
    ([target, values]) => {
      const { rootComponentRef } = globalThis as never as { rootComponentRef: { component: RootScope } };
      rootComponentRef.component.gotoPage(target, values);
    },
    [name, params] as const,
  );
}

const football = { Name: 'Fútbol', NodeId: '103843409', SportHandle: 'soccer' };
/**
 * Without `exact`, Playwright accepts a part of the name in any case, so a short name could match
 * several buttons and fail the strict locator.
 */
const button = (page: Page, within: string, name: string) =>
  page.locator(within).getByRole('button', { name, exact: true });

test('a customer finds a league by its country, selects odds and returns to the list', async ({ page }) => {
  await open(page, 'PaisLigaPage', { item: football });
  await expect(button(page, 'page-sport', 'Liga de Oro')).toBeVisible();
  await button(page, 'page-sport', 'Países').click();
  await expect(page.locator('page-sport sb-dropdown [aria-expanded=true]')).toHaveCount(1);
  await button(page, 'page-sport', 'Francia').click();
  await button(page, 'page-sport', 'Ligue Lumière').click();

  const league = page.locator('event-page');
  await expect(league.getByRole('heading', { level: 1 })).toHaveText('Fútbol / Ligue Lumière');
  const oddsButton = league.locator('sb-button button').first();
  await oddsButton.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');

  await league.getByLabel('Volver').click();
  // The league is visible without opening "Países" and "Francia" again, so the list has kept its
  // expanded sections.
  await expect(button(page, 'page-sport', 'Ligue Lumière')).toBeVisible();
});

test('a sport without highlights shows all its countries at once', async ({ page, operator }) => {
  await operator.script({ path: 'gethighlights', json: [], times: 9 });
  await open(page, 'PaisLigaPage', { item: football });
  await expect(button(page, 'page-sport', 'España')).toBeVisible();
  await expect(button(page, 'page-sport', 'Países')).toBeHidden();
});

test('the calendar refreshes the events of open leagues, and keeps the chosen day', async ({
  page,
  operator,
}) => {
  await operator.patch({ globals: { HOME_RT: 200 }, features: { ForbiddenSports: 'tennis, beach_soccer' } });
  await open(page, 'TodayPage');
  const calendar = page.locator('page-calendar');
  await expect(button(page, 'page-calendar', 'Baloncesto')).toBeVisible();
  await expect(button(page, 'page-calendar', 'Tenis')).toBeHidden();
  await calendar.getByRole('button', { name: 'HOY' }).click();
  await expect(button(page, 'page-calendar', 'Fútbol')).toHaveAttribute('aria-pressed', 'true');

  const tomorrow = calendar.locator('.day').nth(1);
  await tomorrow.click();
  await calendar.locator('sb-dropdown button').first().click();
  // The pattern takes the first number and the word after it, so a label such as "HOY 10 mar"
  // gives "10 mar". The events must carry the date of the chosen day.
  await expect(calendar.locator('sb-event').first()).toContainText(
    (await tomorrow.textContent())!.match(/\d+ \w+/)![0],
  );
  const refreshes = () => operator.requests('GetEventsByDate').then(({ length }) => length);
  // One request only shows that an open league was loaded. At least three show that its events are
  // requested again while it stays open.
  await expect.poll(refreshes).toBeGreaterThan(2);

  await calendar.locator('sb-event .identity').first().click();
  await page.locator('page-market').getByLabel('Volver').click();
  // The leagues are folded again after the return, so no event is left; only the chosen day is
  // kept.
  await expect(calendar.locator('sb-event')).toHaveCount(0);
  await expect(tomorrow).toHaveAttribute('aria-pressed', 'true');

  await operator.script({ path: 'GetCountriesByDate', json: [], times: 2 });
  await calendar.locator('.day').nth(3).click();
  await expect(calendar).toContainText('No hay ningún evento de este tipo para el día seleccionado');
});

test('the calendar shows the day that was chosen last, also when the reply for an earlier one arrives later', async ({
  page,
  operator,
}) => {
  await setClocksToNoon(page, operator);
  await open(page, 'TodayPage');
  const calendar = page.locator('page-calendar');
  await expect(calendar.locator('sb-dropdown').first()).toBeVisible();
  // Only the reply for the fourth day is held back, by 700 ms, and it is empty. If the page
  // accepted it after the reply for the second day, the leagues would disappear.
  await page.route(/GetCountriesByDate.*dayDifference=3/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 700));
    await route.fulfill({ json: [] });
  });
  // A pending request blocks taps, but not the keyboard.
  await calendar.locator('.day').nth(3).press('Enter');
  await calendar.locator('.day').nth(1).press('Enter');
  // Longer than the delay of 700 ms, so the late reply has arrived before the check. Without the
  // pause the check could pass too early.
  await page.waitForTimeout(1000);
  await expect(calendar.locator('sb-dropdown').first()).toBeVisible();
});

test('a calendar that stays open overnight changes to the new day', async ({ page, operator }) => {
  await setClocksToNoon(page, operator);
  await open(page, 'TodayPage');
  const calendar = page.locator('page-calendar');
  await expect(calendar.locator('sb-dropdown').first()).toBeVisible();
  // Read before the clock moves: the same date must later stand first in the row, then marked
  // "HOY".
  const tomorrow = (await calendar.locator('.day').nth(1).textContent())!.match(/\d+ \w+/)![0];
  await calendar.locator('.day').nth(1).click();
  await expect(calendar.locator('sb-dropdown').first()).toBeVisible();
  // The wait starts before the clock changes, since a request sent earlier than the wait would be
  // missed. Day 0 is expected although the second day is selected.
  const reload = page.waitForRequest(/GetCountriesByDate.*dayDifference=0/i);
  // Hour 35 runs over into the next day: on 10 March this gives 11 March, 11:00 UTC.
  await page.clock.setSystemTime(new Date().setUTCHours(24 + 11, 0, 0, 0));
  await reload;
  await expect(calendar.locator('.day').first()).toHaveText(`HOY ${tomorrow}`);
});

test('events that start soon are grouped by sport and refreshed', async ({ page, operator }) => {
  await operator.patch({ globals: { LIVE_RT: 100 } });
  await open(page, 'UltimoMinutoPage');
  const groups = page.locator('last-minute-page sb-event-list');
  await expect(groups.first().getByRole('heading')).toBeVisible();
  await expect(groups.first().locator('sb-event').first()).toBeVisible();
  await expect.poll(async () => (await operator.requests('GetLastMinute')).length).toBeGreaterThan(2);
});

test('a competition shows its main league by category and the others below', async ({ page }) => {
  await page.goto('/');
  // Narrow windows hide the sports menu behind a button, so it has to be opened there first.
  if (page.viewportSize()!.width < 1000) await page.getByLabel('Menú').click();
  await button(page, 'sports-menu', 'Copas internacionales').click();
  const special = page.locator('page-evento-special');
  await expect(special.getByRole('heading', { name: 'Vavidevu Anticipadas' })).toBeVisible();
  await button(page, 'page-evento-special', 'Marcador').click();
  await expect(special.locator('sb-league-events')).toContainText('Marcador exacto');
});

test('the page of the sponsored club shows its matches and special bets', async ({ page }) => {
  await open(page, 'VelmoraPage');
  const lists = page.locator('page-velmora sb-event-list');
  await expect(lists.filter({ hasText: 'Próximos partidos' }).locator('sb-event').first()).toContainText(
    'Velmora',
  );
  await expect(lists.filter({ hasText: 'Vavidevu especiales' }).locator('sb-event').first()).toBeVisible();
});

test('the highlighted events of a sport are grouped by league', async ({ page }) => {
  await page.goto('/#/SportEventsPage');
  await expect(page.locator('sport-events-page').getByRole('heading', { level: 2 }).first()).toBeVisible();
});

const league = { NodeId: '103852954', Name: 'Liga de Oro', SportHandle: 'soccer', CountryCode: 'ES' };
const cup = { ...league, idLeagues: '103852954-115163653' };
// Each row holds the page, its parameters, the path that replies late, a selector for the content
// that depends on it, and the delay in milliseconds.
for (const [name, params, slowPath, shown, delay] of [
  ['EventoPage', { league }, 'home/GetCategoriesByLeague', 'event-page sb-event', 4000],
  ['EventoSpecialPage', { item: cup }, 'home/GetCategoriesByLeague', 'page-evento-special sb-event', 4000],
  ['TodayPage', {}, 'home/gethighlights', 'page-calendar calendar-league', 1500],
  ['VelmoraPage', {}, 'home/FreeTextSearch', 'page-velmora sb-event', 1500],
] as const)
  test(`${name} has no layout shift when ${slowPath} replies late`, async ({ page, operator }) => {
    await setClocksToNoon(page, operator);
    await page.goto('/');
    await page.locator('home-page').waitFor();
    // Set after the home page has appeared, so its start is not slowed down. The script has no
    // content of its own: the events must still arrive, only later.
    await operator.script({ path: slowPath, delay, keepEffect: true, times: 9 });
    // The observer reports shifts from now on, so it has to exist before `show` changes the page.
    // The list is put on `globalThis` because the last line of the test reads it in a separate
    // call.
    await page.evaluate(() => {
      const moved: string[] = [];
      Object.assign(globalThis, { moved });
      new PerformanceObserver((list) => {
        for (const { sources } of list.getEntries() as unknown as { sources: { node?: Element }[] }[])
          moved.push(...sources.map(({ node }) => node?.outerHTML?.slice(0, 80) ?? 'a text'));
      }).observe({ type: 'layout-shift' });
    });
    // Created before the navigation and awaited after it, so even a quick reply cannot slip
    // through.
    const replied = page.waitForResponse((response) => response.url().includes(slowPath));
    await show(page, name, params);
    await replied;
    await expect(page.locator(shown).first()).toBeVisible();
    // Shifts are reported asynchronously; the pause lets those caused by the new content reach the
    // list. On a failure the comparison prints the start of each moved element.
    await page.waitForTimeout(300);
    expect(await page.evaluate('moved')).toEqual([]);
  });
