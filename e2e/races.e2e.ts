/*
 * Bets on races from the list of the next races to the finished ticket. Each test starts from a
 * freshly reset operator and reaches its race through `openRace`, after any changes to the
 * operator or its replies. Runners are addressed by their position in the list, counted from zero.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const runner = (page: Page, index: number) => page.locator('page-race-market .runner').nth(index);
const slip = (page: Page) => page.locator('bet-slip');

/** Opens the fourth of the next races, which is not about to start. */
async function openRace(page: Page): Promise<void> {
  await page.goto('/#/HorsesPage?SportHandle=horse_racing');
  await page.locator('page-race sb-prematch-item button').nth(3).click();
  await expect(runner(page, 0)).toBeVisible();
}

async function showSlip(page: Page): Promise<void> {
  const handle = page.locator('slip-handle button[aria-expanded=false]');
  // `count` does not wait: if the handle is missing or the slip is already open, nothing is
  // clicked.
  if (await handle.count()) await handle.click();
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test("a forecast can be added to the bet slip and placed, and appears among the customer's bets", async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await openRace(page);
  await page.getByRole('button', { name: 'Gemela' }).click();
  const names = await page.locator('page-race-market .names b').allInnerTexts();
  // The places are chosen against the order of the list, the second runner as first and the first
  // as second, so each runner needs its own button.
  await runner(page, 1).getByRole('button', { name: '1º' }).click();
  await runner(page, 0).getByRole('button', { name: '2º' }).click();
  await page.getByRole('button', { name: 'Añadir al boleto' }).click();
  await expect(page.getByRole('button', { name: 'Añadir al boleto' })).toHaveCount(0);
  // `innerText` gives names as CSS displays them, perhaps in capitals, so case is ignored.
  await expect(slip(page)).toContainText(names[1], { ignoreCase: true });
  await showSlip(page);
  await slip(page)
    .getByRole('button', { name: /^Realizar/ })
    .click();
  await expect(page.locator('ticket-outcome')).toContainText('ha sido aceptada.');
  await page.locator('ticket-outcome').getByRole('button', { name: 'Ok' }).click();
  await page.goto('/#/misApuestasPage');
  const bet = page.locator('my-bet-ticket').first();
  await bet.locator('.summary').click();
  for (const name of names.slice(0, 2)) await expect(bet).toContainText(name, { ignoreCase: true });
});

test('the odds of a race are refreshed after a runner was selected, and while a forecast is entered', async ({
  page,
  operator,
}) => {
  await operator.patch({ globals: { LIVE_RT: 100 } });
  const countRequests = async () => (await operator.requests('GetCompleteRace')).length;
  await openRace(page);
  const button = runner(page, 0).getByRole('button').first();
  await button.click();
  await expect(button).toHaveAttribute('aria-pressed', 'true');
  // Counted after the selection, so that only a later request satisfies the poll: after 3
  // requests, a fourth is needed.
  const before = await countRequests();
  await expect.poll(countRequests).toBeGreaterThan(before);
  await page.getByRole('button', { name: 'Gemela' }).click();
  await runner(page, 0).getByRole('button', { name: '1º' }).click();
  const beforeForecast = await countRequests();
  await expect.poll(countRequests).toBeGreaterThan(beforeForecast);
  // The place chosen before the refresh must still be selected after it.
  await expect(runner(page, 0).getByRole('button', { name: '1º' })).toHaveAttribute('aria-pressed', 'true');
});

test('a withdrawn runner cannot be selected', async ({ page }) => {
  // The route has to exist before the race is opened, as it changes only later replies.
  await page.route(/GetCompleteRace/, async (route) => {
    const response = await route.fetch();
    const race = (await response.json()) as { Participants: object[] };
    Object.assign(race.Participants[0], { IsNonRunner: true });
    await route.fulfill({ response, json: race });
  });
  await openRace(page);
  for (const tab of ['Ganador', 'Gemela', 'Trío']) {
    await page.getByRole('button', { name: tab }).click();
    // Enabled buttons of the second runner show that the tab is rendered. Otherwise the zero below
    // could simply mean an empty page.
    await expect(runner(page, 1).locator('button:enabled')).not.toHaveCount(0);
    await expect(runner(page, 0).locator('button:enabled')).toHaveCount(0);
  }
});
