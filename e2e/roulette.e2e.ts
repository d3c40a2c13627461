/*
 * Checks the mini roulette, a game in an iframe that slides over the current page and is opened
 * and hidden with a handle. Hiding it differs from closing it: a hidden game keeps its frame,
 * while leaving the game or starting another one removes it. The tests tell these states apart by
 * the number of frames and by whether the result lies in the viewport. They also script or hold
 * back the session check that comes before opening.
 */
import { expect, openSession, test } from './fixtures.ts';
import { openGame } from './casino-game.ts';

test('the mini roulette opens over any page, and is closed for another game', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/TodayPage');
  const handle = page.getByRole('button', { name: 'Mini ruleta' });
  const frame = page.locator('roulette-mobile iframe');
  const roulette = page.frameLocator('roulette-mobile iframe');
  // A round is over when its result is shown: a number, a colour if it has one, and a full stop,
  // as in "17 negro. " or "0. ".
  const playRound = async () => {
    await roulette.getByRole('button', { name: 'Jugar', exact: true }).click();
    await expect(roulette.getByText(/^\d+( rojo| negro)?\. /)).toBeVisible();
  };
  await handle.click();
  await playRound();
  await page.goBack();
  await expect(roulette.getByText(/^\d+( rojo| negro)?\. /)).not.toBeInViewport();
  // Back navigation has hidden the game without leaving the page below it.
  await expect(page).toHaveURL(/#\/TodayPage$/);
  await handle.click();
  // Balance requests made so far are counted first, so that the one caused by leaving the game can
  // be told from them.
  const refreshes = await operator.requests('refreshbalance');
  // A click would miss the game while it still slides in.
  await expect.poll(async () => (await frame.boundingBox())?.x).toBe(0);
  await roulette.getByRole('button', { name: 'Salir del juego' }).click();
  await expect(frame).toHaveCount(0);
  await expect
    .poll(async () => (await operator.requests('refreshbalance')).length)
    .toBeGreaterThan(refreshes.length);

  await handle.click();
  await playRound();
  // While the game is open, the same handle hides it.
  await handle.click();
  await expect(roulette.getByText(/^\d+( rojo| negro)?\. /)).not.toBeInViewport();
  await operator.script({ path: 'SessionLimits', json: { SessionType: 'Mini Casino', Active: true } });
  // Noted before the change of page: hiding the game and going to another page must not close its
  // session.
  const closed = await operator.requests('closeSession');
  await page.evaluate(() => location.assign('#/CasinoPage'));
  await page.getByRole('searchbox').fill('bacara');
  await expect(page.getByRole('button', { name: 'Bacará' })).toBeVisible();
  expect(await operator.requests('closeSession')).toEqual(closed);
  // The new game opens after the customer agrees to end the roulette, so both clicks belong to the
  // action that `openGame` runs.
  const game = await openGame(page, async () => {
    await page.getByRole('button', { name: 'Bacará' }).click();
    const confirmation = page.getByRole('alertdialog', { name: 'Mini Juego' });
    await confirmation.getByRole('button', { name: 'Cerrar Sesión' }).click();
  });
  await expect(game.getByRole('heading', { name: 'Bacará' })).toBeVisible();
  await expect(frame).toHaveCount(0);
});

test('the handle of the mini roulette does not cover the odds, and is hidden beside forms', async ({
  page,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/');
  const handle = page.getByRole('button', { name: 'Mini ruleta' });
  const odds = page.locator('highlighted-events sb-button button');
  // `evaluateAll` doesn't wait. With no buttons yet, `Math.max()` would give -Infinity and the
  // comparison below would pass without testing anything.
  await odds.first().waitFor();
  const { x } = (await handle.boundingBox())!;
  const rightEdges = await odds.evaluateAll((all) =>
    all.map((button) => button.getBoundingClientRect().right),
  );
  // The handle may cover the rounded corners of the odds by 2 px.
  expect(Math.max(...rightEdges)).toBeLessThan(x + 2);
  await page.evaluate(() => location.assign('#/ContactPage'));
  await expect(handle).toHaveCount(0);
});

test('the mini roulette does not open after back navigation while it was loading', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/TodayPage');
  await operator.script({ path: 'CheckSession', held: true });
  const handle = page.getByRole('button', { name: 'Mini ruleta' });
  // The wait for the request starts together with the click, so a quick request isn't missed.
  const [request] = await Promise.all([page.waitForRequest(/CheckSession/), handle.click()]);
  await page.goBack();
  await operator.release();
  await request.response();
  // A count of 0 holds at once, so the page first gets time to react to the late reply and open
  // the frame wrongly.
  await page.waitForTimeout(300);
  await expect(page.locator('roulette-mobile iframe')).toHaveCount(0);
  // The abandoned attempt must not block the next one.
  await handle.click();
  await expect(page.locator('roulette-mobile iframe')).toBeVisible();
});

test('the mini roulette stays closed when the server refuses the session', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/TodayPage');
  // `CanPlay: false` has to decide here, although the reason says "OK".
  await operator.script({
    path: 'CheckSession',
    json: { SessionType: 'Slots', CanPlay: false, AutoExclusion: true, Reason: 'OK' },
  });
  await page.getByRole('button', { name: 'Mini ruleta' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(page.locator('roulette-mobile iframe')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Mini ruleta', expanded: false })).toBeVisible();
});
