/*
 * Drives the live tables and the jackpots in a browser while a sandbox operator sends the updates.
 * Each test resets the operator, opens a page, and then acts through pushed messages or clicks.
 * Expectations on a locator wait for their result, whereas lists read by `evaluate` or
 * `allTextContents` are taken once, so a waiting check has to come before them.
 */
import { gameId } from '../sandbox/casino/games.ts';
import { openTables } from '../sandbox/casino/live-tables.ts';
import { expect, openSession, test } from './fixtures.ts';
import { logIn } from './log-in.ts';

test('a live table updates its number of players and its last results', async ({ page, operator }) => {
  await operator.reset({ still: true });
  await page.goto('/#/CasinoPage');
  const [first] = openTables;
  const table = page.getByRole('button', { name: first.name }).first().locator('casino-live-card');
  await expect(table).toContainText('1€ - 5000€');
  const results = table.locator('.numbers span');
  // The row is read before the push because the new result shifts it. From ['a', 'b', 'c'], a
  // pushed 0 makes ['00', 'a', 'b']: the last one falls out and the length stays.
  const before = await results.allTextContents();
  const tableIds = {
    MobileGameId: gameId(first, true),
    PcGameId: gameId(first, false),
    UnixUtcTimeStamp: Date.now(),
  };
  await operator.push('RouletteRound', { ...tableIds, LastNumbers: [0] });
  // The count is pushed second, and the wait for 4321 gives the round time to arrive before the
  // results are read without waiting.
  await operator.push('PlayerCount', { ...tableIds, PlayerCount: 4321 });
  await expect(table).toContainText('4321');
  expect(await results.allTextContents()).toEqual(['00', ...before.slice(0, -1)]);
});

test('an update of one jackpot does not render the others again', async ({ page, operator }) => {
  await operator.reset({ still: true });
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/#/JackpotsPage');
  const cards = page.locator('lb-jackpot');
  await expect(cards).toHaveCount(3);
  await page.evaluate(() => {
    // The set stays on `globalThis` since the later `evaluate` runs in a new scope, and elements
    // cannot be returned to the test.
    const touched = new Set<Element>();
    Object.assign(globalThis, { touched });
    new MutationObserver((changes) => {
      for (const { target } of changes) {
        // A changed text is reported with its text node as the target, and only elements have
        // `closest`, so the search starts at the parent.
        const card = target.parentElement!.closest('lb-jackpot');
        if (card) touched.add(card);
      }
    }).observe(document.querySelector('lobby-jackpot')!, {
      subtree: true,
      childList: true,
      characterData: true,
    });
  });
  const update = { JackpotId: 2, JackpotProvider: 'casa', CurrentAmount: 1234567.8 };
  const amount = cards.nth(1).locator('lb-counter');
  // The update reaches only pages that are already connected to the hub.
  await expect(async () => {
    // Both steps are repeated until the amount shows, and the short timeout ends a try whose push
    // was lost.
    await operator.push('JackpotTicker', update);
    await expect(amount).toHaveAccessibleName('1.234.567,80€', { timeout: 500 });
  }).toPass();
  const touched = await page.evaluate(() =>
    [...(globalThis as never as { touched: Set<Element> }).touched].map(
      (card) => card.querySelector('h2')?.textContent,
    ),
  );
  expect(touched).toEqual(['Corona de Fuego']);
});

test('in Mexico a visitor joins a jackpot after the login, and leaves it again', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'mexico' });
  await page.goto('/#/JackpotsPage');
  const card = page.locator('lb-jackpot').first();
  const join = card.getByRole('button', { name: 'Participar', exact: true });
  await join.click();
  await logIn(page);
  await expect(card).toContainText('Jackpot activo');
  await page.reload();
  await card.getByRole('button', { name: 'No Participar' }).dblclick();
  await page
    .getByRole('alertdialog', { name: 'perder la oportunidad' })
    .getByRole('button', { name: 'Salir' })
    .click();
  await expect(join).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a double click joins a jackpot without asking whether to leave it', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await page.goto('/#/JackpotsPage');
  const card = page.locator('lb-jackpot').first();
  // `exact` is needed as 'No Participar' contains the same word. Each press lasts 100 ms, so the
  // second click can land on the button after it has changed.
  await card.getByRole('button', { name: 'Participar', exact: true }).dblclick({ delay: 100 });
  await expect(card).toContainText('Jackpot activo');
  // A count of 0 is true at once, so a late dialog gets 300 ms to appear.
  await page.waitForTimeout(300);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a jackpot that the customer could not join is not shown as joined', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await operator.script({ path: 'OptInPlayer', status: 500 });
  await page.goto('/#/JackpotsPage');
  const join = page.locator('lb-jackpot').first().getByRole('button', { name: 'Participar', exact: true });
  await join.click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(join).toBeVisible();
});
