import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const runner = (page: Page, index: number) => page.locator('page-race-market .runner').nth(index);
const slip = (page: Page) => page.locator('bet-slip');

/** From the list of the next races to a card that is not about to close. */
async function openRace(page: Page): Promise<void> {
  await page.goto('/#/HorsesPage?SportHandle=horse_racing');
  await page.locator('page-race sb-prematch-item button').nth(3).click();
  await expect(runner(page, 0)).toBeVisible();
}

async function showSlip(page: Page): Promise<void> {
  const handle = page.locator('slip-handle button[aria-expanded=false]');
  if (await handle.count()) await handle.click();
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('a forecast goes from the race card through the slip into the bets of the customer', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await openRace(page);
  await page.getByRole('button', { name: 'Gemela' }).click();
  const names = await page.locator('page-race-market .names b').allInnerTexts();
  await runner(page, 1).getByRole('button', { name: '1º' }).click();
  await runner(page, 0).getByRole('button', { name: '2º' }).click();
  await page.getByRole('button', { name: 'Añadir al boleto' }).click();
  await expect(page.getByRole('button', { name: 'Añadir al boleto' })).toHaveCount(0);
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

test('odds move on after a runner was picked, and while runners are put in order', async ({
  page,
  operator,
}) => {
  await operator.patch({ globals: { LIVE_RT: 100 } });
  const asked = async () => (await operator.requests('GetCompleteRace')).length;
  await openRace(page);
  const button = runner(page, 0).getByRole('button').first();
  await button.click();
  await expect(button).toHaveAttribute('aria-pressed', 'true');
  const before = await asked();
  await expect.poll(asked).toBeGreaterThan(before);
  await page.getByRole('button', { name: 'Gemela' }).click();
  await runner(page, 0).getByRole('button', { name: '1º' }).click();
  const ordering = await asked();
  await expect.poll(asked).toBeGreaterThan(ordering);
  await expect(runner(page, 0).getByRole('button', { name: '1º' })).toHaveAttribute('aria-pressed', 'true');
});

test('nobody can bet on a runner that was withdrawn', async ({ page }) => {
  await page.route(/GetCompleteRace/, async (route) => {
    const response = await route.fetch();
    const race = (await response.json()) as { Participants: object[] };
    Object.assign(race.Participants[0], { IsNonRunner: true });
    await route.fulfill({ response, json: race });
  });
  await openRace(page);
  for (const tab of ['Ganador', 'Gemela', 'Trío']) {
    await page.getByRole('button', { name: tab }).click();
    await expect(runner(page, 1).locator('button:enabled')).not.toHaveCount(0);
    await expect(runner(page, 0).locator('button:enabled')).toHaveCount(0);
  }
});
