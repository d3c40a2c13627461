/*
 * Checks the pages of running matches while they refresh themselves: filters, selected odds and
 * folded sections must persist, and a page without content must show a message and lead elsewhere.
 * The hook before each test resets the operator to a fixed time and sets a low `LIVE_RT`. The
 * tests about refreshes make the customer's choices first, then call `waitForPolls`, then check
 * the choices again; without that wait they would prove nothing about refreshes. Missing matches
 * are simulated by scripted replies.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import type { Operator } from './fixtures.ts';

/**
 * Finds the pressed filter buttons. Selected odds have `aria-pressed` too, so everything inside
 * `sb-button` is excluded.
 */
const selected = (page: Page, inside: string) =>
  page.locator(`${inside} [aria-pressed=true]:not(sb-button *)`);

/** Waits until the server has received at least `more` further requests. */
async function waitForPolls(operator: Operator, path: string, more = 3): Promise<void> {
  const countRequests = async () => (await operator.requests(path)).length;
  // The total includes earlier requests, so the target is relative: after 5 requests and with
  // `more` = 3, the wait ends at 8.
  const before = await countRequests();
  await expect.poll(countRequests).toBeGreaterThanOrEqual(before + more);
}

/** At this time of day the matches accept bets. */
test.beforeEach(async ({ operator }) => {
  await operator.reset({ now: '2027-03-10T18:00:00Z' });
  await operator.patch({ globals: { LIVE_RT: 100 } });
});

test('filters, selected odds and folded leagues of the live overview survive its refreshes', async ({
  page,
  operator,
}) => {
  await page.goto('/#/DirectosPage');
  const overview = page.locator('page-live');
  const leagues = overview.locator('sb-dropdown');
  await overview.getByRole('button', { name: 'Tenis', exact: true }).click();
  await expect(selected(page, 'page-live')).toHaveText([/Tenis/, /Todos/]);
  await expect(leagues.first()).toBeVisible();
  // `count` does not wait, so it is read only after the first league is visible. The country
  // filter must then leave fewer leagues.
  const all = await leagues.count();
  await overview.getByRole('button', { name: 'España' }).click();
  await expect.poll(() => leagues.count()).toBeLessThan(all);
  // A locator is evaluated anew at each use. After the refreshes it finds the button that is first
  // then, and that one must still be pressed.
  const oddsButton = leagues.locator('sb-button button:enabled').first();
  await oddsButton.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');
  const league = leagues.first().getByRole('button').first();
  await league.click();

  await waitForPolls(operator, 'GetLiveEventsBySportHandle');
  await expect(selected(page, 'page-live')).toHaveText([/Tenis/, /España/]);
  await expect(league).toHaveAttribute('aria-expanded', 'false');
  await league.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');
});

const emptyPages = [
  {
    what: 'the live overview without matches',
    address: 'DirectosPage',
    path: 'GetLiveEventsBySportHandle',
  },
  { what: 'an unknown match', address: 'NowLiveDetailPage?NodeId=7', path: 'GetGamesLive' },
  { what: 'an unknown race', address: 'HorsesMarketPage?NodeId=7', path: 'GetCompleteRace' },
];

for (const { what, address, path } of emptyPages) {
  test(`${what} shows a message and opens the home page, and back navigation skips it`, async ({
    page,
    operator,
  }) => {
    // Only the path of the overview ends in "Handle", so it alone gets an empty JSON list.
    await operator.script({ path, text: path.endsWith('Handle') ? '[]' : '', times: 50 });
    await page.goto('/#/HelpPage');
    await expect(page.locator('loading-page')).toHaveCount(0);
    await page.goto(`/#/${address}`);
    await page.getByRole('alertdialog').getByRole('button').click();
    await expect(page.locator('home-page')).toBeVisible();
    await page.goBack();
    // One step back from the home page reaches the help page, so the page with the message has not
    // stayed in the history.
    await expect(page).toHaveURL(/#\/HelpPage$/);
  });
}

test('the filter, folded markets and selected odds of a live match survive its refreshes', async ({
  page,
  operator,
}) => {
  await page.goto('/#/DirectosPage');
  await page.locator('page-live sb-event').nth(1).getByRole('button').first().click();
  const match = page.locator('page-live-market');
  const markets = match.locator('sb-market');
  await match.getByRole('button', { name: 'Totales', exact: true }).click();
  const oddsButton = markets.locator('sb-button button:enabled').first();
  await oddsButton.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');
  const title = markets.first().getByRole('button').first();
  await title.click();

  await waitForPolls(operator, 'GetGamesLive');
  await expect(selected(page, 'page-live-market sb-filter')).toHaveText('Totales');
  await expect(title).toHaveAttribute('aria-expanded', 'false');
  await title.click();
  await expect(oddsButton).toHaveAttribute('aria-pressed', 'true');

  // The match ends while the page is open.
  await operator.script({ path: 'GetGamesLive', text: '', times: 1000 });
  // The refreshes now find no match. The markets may stay visible, but none of their odds can be
  // pressed.
  await expect(markets.locator('sb-button button:enabled')).toHaveCount(0);
  await match.getByRole('button', { name: 'Volver' }).click();
  await expect(page.locator('page-live sb-event').first()).toBeVisible();
});

test('a match that is over shows a message and returns to the list', async ({ page, operator }) => {
  // Scripted before the list opens: the match is still listed there, but its own page gets no data
  // from the first request on.
  await operator.script({ path: 'GetGamesLive', text: '', times: 1000 });
  await page.goto('/#/DirectosPage');
  await page.locator('page-live sb-event').first().getByRole('button').first().click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(page.locator('page-live sb-event').first()).toBeVisible();
  await expect(page.locator('page-live-market')).toHaveCount(0);
});
