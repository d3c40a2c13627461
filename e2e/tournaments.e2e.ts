/*
 * These tests take a customer through a slot tournament, from joining to the ranking, and check
 * the history of slot sessions and the lists after a failed request. The first one is a single
 * long path whose steps build on each other: joining needs the login, and the ranking needs points
 * from the game. Failures are scripted through `operator`, and the retry button then has to bring
 * the regular data.
 */
import { expect, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { leaveGame, openGame, setLimits } from './casino-game.ts';

test('a visitor joins a tournament after the login, plays, and appears in its ranking', async ({
  page,
  operator,
}) => {
  // At this time no tournament starts or ends during the test.
  const now = '2027-03-10T18:45:00Z';
  // The browser and the operator must agree on the time, so both are set to the same moment before
  // the page loads.
  await page.clock.install({ time: now });
  await operator.reset({ now });
  await page.goto('/#/SlotsTournamentPage');
  // The tournament that ends last.
  const card = page.locator('tournament-card', { hasText: 'Batalla en juego' }).last();
  const join = () => card.getByRole('button', { name: 'Participar' }).click();
  await join();
  // Closing the login must drop the wish to join, so the card may not change.
  await page.locator('login-page').getByRole('button', { name: 'Cerrar' }).click();
  await expect(card).not.toContainText('Estás dentro');
  await join();
  // The login must complete the join that was started before it, without another click on the
  // card.
  await logIn(page);
  await closeWelcome(page);
  await expect(card).toContainText('Estás dentro');

  const game = await openGame(page, async () => {
    await card.getByRole('button', { name: 'Jugar' }).click();
    await setLimits(page);
  });
  await game.getByRole('button', { name: 'Jugar', exact: true }).click();
  // The first digit may not be zero, so `Torneo: 0 puntos` does not match while `Torneo: 12
  // puntos` does. The game must have earned points.
  await expect(game.getByText(/Torneo: [1-9].* punto/)).toBeVisible();
  await leaveGame(page, game);

  await card.getByRole('button', { name: 'Clasificación' }).click();
  await expect(page.getByRole('row', { name: /lucia/ })).toBeVisible();
  // The slot session continues on all pages for slots.
  await page.locator('slot-header').getByRole('button', { name: 'Promociones' }).click();
  const site = page.frameLocator('slots-promotions-page iframe');
  await site.getByRole('button', { name: 'Ver' }).first().click();
  await expect(card).toContainText('Estás dentro');
  // A reload clears the memory of the page, so the membership has to come from the operator.
  await page.reload();
  await expect(card).toContainText('Estás dentro');
});

test('the history shows the slot sessions of the selected period', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/SlotsHistoryPage');
  const sessions = page.locator('slots-history-page section.card');
  await expect(sessions).toHaveCount(1);
  const period = page.getByRole('combobox', { name: 'Periodo' });
  await period.selectOption('Últimos 90 días');
  await expect(sessions).toHaveCount(4);
  await operator.script({ path: 'SlotGameHistory', status: 500 });
  await period.selectOption('Últimos 7 días');
  // The retry must ask for the period selected last. It brings 2 sessions, whereas the list before
  // the failure had 4.
  await page.getByRole('button', { name: 'Volver a intentarlo' }).click();
  await expect(sessions).toHaveCount(2);
});

for (const [list, path, row] of [
  ['SlotsTournamentPage', 'GetTournaments', 'tournament-card'],
  ['JackpotsPage', 'GetLobbyJackpots', 'lb-jackpot'],
])
  test(`${list} shows an error after a failed request, and not an empty list`, async ({ page, operator }) => {
    await operator.script({ path, status: 500 });
    await page.goto(`/#/${list}`);
    await page.getByRole('button', { name: 'Volver a intentarlo' }).click();
    await expect(page.locator(row).first()).toBeVisible();
  });
