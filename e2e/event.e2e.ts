/*
 * Exercises the page of a match: its filters and odds, the embedded widgets, and what it says when
 * markets are absent or fail to load. `openMatch` picks a match from the operator's current
 * replies and opens it by its address, so no test relies on a fixed name. Tests that need special
 * replies script them before that call, because the page requests its markets while opening. The
 * page of player bets and the offers for accumulators are opened directly.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

/** Opens a link to the next match of the first football league. */
async function openMatch(page: Page): Promise<void> {
  // These requests come from the test and not from the application. They use other operations than
  // `GetGamesNoLive`, so they do not disturb the count of reloads below.
  const load = async (path: string) => (await page.request.get(`/tvexonline/home/${path}`)).json();
  const [{ Leagues }] = await load('GetSportBySportHandle?sporthandle=soccer');
  const events: Record<string, string>[] = await load(`GetEvents?parentid=${Leagues[0].NodeId}`);
  const match = events.find(({ isLive }) => !isLive)!;
  const params = ['NodeId', 'ParentNodeId', 'SportHandle', 'Name', 'LeagueName'];
  // The address carries the data of the match itself. Names must be encoded: "A - B" becomes
  // `A%20-%20B`.
  const query = params.map((name) => `${name}=${encodeURIComponent(match[name])}`).join('&');
  await page.goto(`/#/MercadosPage?${query}`);
  // "A - B" yields "B". Waiting for the second team makes sure that this match is shown before a
  // test goes on.
  await expect(page.locator('sb-prematch-scoreboard')).toContainText(match['Name'].split(' - ')[1]);
}

const markets = (page: Page) => page.locator('page-market sb-market');
/**
 * Without `exact`, a name would also match any longer one that contains it.
 */
const chip = (page: Page, name: string) =>
  page.locator('page-market sb-filter').getByRole('button', { name, exact: true });
const playerProps = (page: Page) => page.frameLocator('event-player-props iframe');

test('the markets of a match can be filtered, and their odds selected and removed', async ({ page }) => {
  await openMatch(page);
  await expect(markets(page).first()).toBeVisible();
  // `count` does not wait, so a visible market is awaited first. For the same reason the text of a
  // filtered market is awaited before the second count.
  const all = await markets(page).count();
  await chip(page, 'Marcador').click();
  await expect(markets(page).first()).toContainText(/exacto/i);
  expect(await markets(page).count()).toBeLessThan(all);

  const oddsButton = markets(page).first().locator('sb-button button').first();
  await oddsButton.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');
  await oddsButton.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'false');
});

test('a return to a match resets the filter and reloads the odds', async ({ page, operator }) => {
  await openMatch(page);
  await chip(page, 'Totales').click();
  // Pushes another page through the application's own navigation, so that the back button returns
  // to the match.
  await page.evaluate("rootComponentRef.component.gotoPage('PlayerpropsPage', {}, 'push')");
  await page.locator('props-bets-page').getByLabel('Volver').click();
  await expect(chip(page, 'Todos')).toHaveAttribute('aria-pressed', 'true');
  // One request from opening the match and one from the return.
  await expect.poll(async () => (await operator.requests('GetGamesNoLive')).length).toBe(2);
});

test('the filters of a match appear together, so that none moves', async ({ page, operator }) => {
  // The delayed markets leave time to read the filters before them. Both readings must agree, in
  // order as well as in text.
  await operator.script({ path: 'home/GetGamesNoLive', delay: 1500, keepEffect: true });
  await openMatch(page);
  const chips = page.locator('page-market sb-filter button');
  await expect(chips.first()).toBeVisible();
  const shownFirst = await chips.allTextContents();
  await expect(markets(page).first()).toBeVisible();
  expect(await chips.allTextContents()).toEqual(shownFirst);
});

test('a match without markets says that it takes no more bets', async ({ page, operator }) => {
  // An empty list is a valid reply and means that there is nothing to bet on, unlike the lost
  // reply in the next test.
  await operator.script({ path: 'home/GetGamesNoLive', json: [] });
  await openMatch(page);
  await expect(page.locator('page-market')).toContainText('no se puede apostar');
});

test('a match whose markets could not be loaded shows an error, and not that it takes no more bets', async ({
  page,
  operator,
}) => {
  await operator.script({ path: 'home/GetGamesNoLive', lost: true });
  await openMatch(page);
  // The alert must come first: the negative check after it would pass at once on a page that is
  // still loading.
  await expect(page.getByRole('alertdialog')).toContainText('No hemos podido');
  await expect(page.locator('page-market')).not.toContainText('no se puede apostar');
});

test('the widget for player bets opens the login, and places the bet afterwards', async ({
  page,
  operator,
}) => {
  await openMatch(page);
  await chip(page, 'Apuestas De Jugadores').click();
  // The visitor is logged out here. The bet must be accepted after the login without a second
  // click in the widget.
  await playerProps(page).getByRole('button').first().click();
  await logIn(page);
  await closeWelcome(page);
  await expect(playerProps(page).getByRole('status')).toContainText('Apuesta aceptada');
  await expect(page.locator('page-market')).not.toContainText('Cargando');
  // The frame takes the height that the widget has sent.
  await expect(page.locator('event-player-props iframe')).not.toHaveCSS('height', '100px');
  // The balance in the top bar is refreshed.
  await expect.poll(async () => (await operator.requests('refreshbalance')).length).toBeGreaterThan(0);
});

test('the page of player bets uses the session of the customer', async ({ page }) => {
  await openSession(page);
  await page.goto('/#/PlayerpropsPage');
  const widget = page.frameLocator('props-bets-page iframe');
  await widget.getByRole('button').first().click();
  await expect(widget.getByRole('status')).toContainText('Apuesta aceptada');
});

test('a suggested bet is added to the bet slip', async ({ page, operator }) => {
  await openMatch(page);
  await page.frameLocator('bet-suggestions iframe').getByRole('button').first().click();
  // The widget's choice must also show in the list of markets, with a single request for it.
  await expect(markets(page).locator('sb-button.is-selected')).toHaveCount(1);
  expect(await operator.requests('additembyid')).toHaveLength(1);
});

test('an offer of better prizes for accumulators can be selected', async ({ page }) => {
  await page.goto('/#/EventoMejoraPage');
  const offer = page.getByRole('button', { name: '10% mínimo 3 selecciones' });
  await offer.click();
  await expect(offer).toHaveAttribute('aria-pressed', 'true');
});
