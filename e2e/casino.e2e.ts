/*
 * Plays the casino as a customer or a visitor, from the lobby through a game and back, including
 * logouts, reloads and failed starts. The step that starts a game is passed to `openGame`, which
 * must already be waiting when a desktop window opens. Later checks use the returned frame or
 * window beside the lobby page. Requests recorded by the operator show what the screen cannot,
 * such as a game that was not started. Two tables of functions give one test per entry.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';
import { leaveGame, openGame, setLimits } from './casino-game.ts';
import { blockLateWindows } from './window-blocking.ts';

/**
 * The first card marks the lobby as ready. An address may also name a game to start, so this can
 * itself be the starting step of `openGame`.
 */
async function openLobby(page: Page, address = '/#/SlotsPage'): Promise<void> {
  await page.goto(address);
  await expect(page.locator('casino-card').first()).toBeVisible();
}

test('a customer plays a slot with limits, and gets a summary when leaving', async ({ page, operator }) => {
  await blockLateWindows(page);
  await openSession(page, 'lucia');
  await openLobby(page);
  const game = await openGame(page, async () => {
    await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
    await setLimits(page);
  });
  // One raised bet in one round gives the 2€ that the session balance and the summary show later;
  // the 20 € come from `setLimits`.
  await game.getByRole('button', { name: 'Apostar más' }).click();
  await game.getByRole('button', { name: 'Jugar', exact: true }).click();
  await expect(game.getByText(/Gasto: .* de 20 €/)).toBeVisible();
  await expect(game.locator('#play')).toBeEnabled();
  // The event bus receives the name of the game.
  await expect
    .poll(async () => (await operator.requests('GameInit')).map(({ path }) => path))
    .toEqual([expect.stringMatching(/lucia\/events\/.*Mina%20Estelar\/InitGameSlots$/)]);
  await leaveGame(page, game);

  await expect(page.getByText('Saldo de la sesión')).toContainText('Apuestas: 2€');
  // A change of the hash alone keeps the page loaded, so the application can ask before it leaves
  // the lobby.
  const leave = () => page.evaluate(() => location.assign('#/TodayPage'));
  const confirmation = page.getByRole('alertdialog', { name: '¿Seguro que quieres salir?' });
  await leave();
  await confirmation.getByRole('button', { name: 'Cancelar' }).click();
  await expect(page.locator('page-lobby-playground')).toBeVisible();
  await expect(page).toHaveURL(/SlotsPage/);
  await leave();
  await confirmation.getByRole('button', { name: 'Salir' }).click();
  const summary = page.getByRole('alertdialog', { name: 'Resumen de la sesión' });
  await expect(summary).toContainText('Apostado: 2€');
  await summary.getByRole('button').click();
  await expect(page.locator('page-calendar')).toBeVisible();
});

test('a visitor opens the details of a game, and plays its demo', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await blockLateWindows(page);
  await openLobby(page);
  // The search has to ignore accents and case: 'canon' finds 'Oro del Cañón'.
  await page.getByRole('searchbox').fill('canon');
  await page.getByRole('button', { name: 'Oro del Cañón' }).click();
  const detail = page.locator('page-lobby-playground-detail');
  await expect(detail).toContainText('Un pueblo con una sola calle');
  const game = await openGame(page, () => detail.getByRole('button', { name: 'Demo' }).click());
  await expect(game.getByText('aquí no se juega con dinero')).toBeVisible();
  expect(await operator.requests('CheckSession')).toEqual([]);
});

test('a table that a visitor has clicked opens after the login, unless the login is closed', async ({
  page,
  operator,
}) => {
  await openLobby(page, '/#/CasinoPage');
  // Rows further down are rendered when they are scrolled into view.
  await page.getByRole('searchbox').fill('bacara');
  const openTable = () => page.getByRole('button', { name: 'Bacará' }).click();
  const login = page.locator('login-page');
  // The first click ends at the login. Closing that must drop the table, so no address of a game
  // is requested.
  await openTable();
  await login.getByRole('button', { name: 'Cerrar' }).click();
  await expect(login).toBeHidden();
  expect(await operator.requests('GetGameUrl')).toEqual([]);
  // The login belongs to the starting step, because the window opens only after it.
  const game = await openGame(page, async () => {
    await openTable();
    await logIn(page);
    await closeWelcome(page);
  });
  await expect(game.getByRole('heading', { name: 'Bacará' })).toBeVisible();
});

test('a table that a link has started opens after a click, as browsers require', async ({ page }) => {
  test.skip(isPhone(page), 'phones show the game in a page');
  await blockLateWindows(page);
  await openSession(page, 'lucia');
  await openLobby(page, '/#/CasinoPage?playgame=HAB%20Bacar%C3%A1');
  const alert = page.getByRole('alertdialog').filter({ hasText: 'ha bloqueado la ventana' });
  const game = await openGame(page, () => alert.getByRole('button', { name: 'Jugar' }).click());
  await expect(game.getByRole('heading', { name: 'Bacará' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

/** Logs out while the session of a game is open. */
async function logOutOfGame(page: Page): Promise<void> {
  // `void` drops the result, as `evaluate` would otherwise wait for a returned promise while the
  // summary still needs its click. The code is a string because `rootComponentRef` exists only in
  // the page.
  await page.evaluate('void rootComponentRef.component.doLogout()');
  await page.getByRole('alertdialog', { name: 'Resumen de la sesión' }).getByRole('button').click();
}

// Each key completes a test title. `satisfies` checks the functions and gives `page` its type
// without an annotation.
for (const [name, leave] of Object.entries({
  'by a logout': logOutOfGame,
  'by a logout after a reload': async (page) => {
    // The lobby closes the session of the table.
    await Promise.all([page.waitForResponse(/closeSession/), page.reload()]);
    // The session of the table is closed by now, so this logout has no summary to confirm.
    await page.evaluate('void rootComponentRef.component.doLogout()');
  },
  'by a logout in another tab': async (page) => {
    // Pages of one context share their cookies, so this tab is logged in as well. It has to show
    // the home page before `rootComponentRef` is used.
    const other = await page.context().newPage();
    await other.goto('/');
    await expect(other.locator('home-page')).toBeVisible();
    await logOutOfGame(other);
  },
} satisfies Record<string, (page: Page) => Promise<unknown>>)) {
  test(`the window of a table is closed ${name}`, async ({ page }) => {
    test.skip(isPhone(page), 'phones have no second window');
    await openSession(page, 'lucia');
    await openLobby(page, '/#/CasinoPage');
    await page.getByRole('searchbox').fill('bacara');
    // `openGame` returns a frame only on phones, which are skipped, so the cast holds. The wait
    // for the closing below needs a page.
    const game = (await openGame(page, () => page.getByRole('button', { name: 'Bacará' }).click())) as Page;
    await expect(game.getByRole('button', { name: 'Jugar' })).toBeVisible();
    // The wait starts together with the logout, since the window may close while `leave` is still
    // running.
    await Promise.all([game.waitForEvent('close'), leave(page)]);
    await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
  });
}

test('the logout asks the customer to close the window of a game whose opener is gone', async ({ page }) => {
  test.skip(isPhone(page), 'phones have no second window');
  await openSession(page, 'lucia');
  await page.goto('/');
  const tab = await page.context().newPage();
  const game = await openGame(tab, () => openLobby(tab, '/#/CasinoPage?playgame=HAB%20Bacar%C3%A1'));
  const play = game.getByRole('button', { name: 'Jugar' });
  await play.click();
  await expect(play).toBeEnabled();
  await tab.close();
  await logOutOfGame(page);
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('puede que la ventana de un juego siga abierta');
  await play.click();
  await expect(game.getByText('Tu sesión ha terminado.')).toBeVisible();
  await alert.getByRole('button').click();
});

test('the spend limit of a slot is checked against the current balance, and not the one on the screen', async ({
  page,
  operator,
}) => {
  // The balance of 5 is below the limit of 20 that `setLimits` types, so the first start is
  // refused. No game opens then, which is why that start is not inside `openGame`.
  await operator.patch({ customer: { username: 'lucia', balance: 5 } });
  await openSession(page, 'lucia');
  await openLobby(page);
  await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
  await setLimits(page);
  const refusal = page.getByRole('alertdialog').filter({ hasText: 'El saldo de tu cuenta es inferior' });
  await refusal.getByRole('button', { name: 'Continuar' }).click();
  // The balance rises to 100 at the operator without a reload of the page. The form keeps the
  // limits, so its button alone starts the game.
  await operator.patch({ customer: { username: 'lucia', balance: 100 } });
  const game = await openGame(page, () => page.getByRole('button', { name: 'Empezar a jugar' }).click());
  await expect(game.getByRole('heading', { name: 'Mina Estelar' })).toBeVisible();
});

test('the casino shows its own balance again after the cashier is closed', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await operator.patch({ customer: { username: 'lucia', balance: 600 } });
  await openSession(page, 'lucia');
  await openLobby(page, '/#/CasinoPage');
  const balance = (amount: string) =>
    page.getByText(amount, { exact: true }).filter({ visible: true }).first();
  // The account holds 600 and the casino shows 750, so the number tells which balance is on the
  // screen.
  await expect(balance('$750')).toBeVisible();
  await page.evaluate(
    "rootComponentRef.component.openModalOrPage('CashierPage', { section: 'withdrawals' })",
  );
  await expect(balance('$600')).toBeVisible();
  await page.goBack();
  await expect(page.locator('page-cashier')).toHaveCount(0);
  await expect(balance('$750')).toBeVisible();
});

test('a slot that has failed to start can be started again from the form with the limits', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await openLobby(page);
  // The failure has to be used up by one request, since the second start succeeds with nothing
  // reset in between.
  await operator.script({ path: 'SlotsGames/GetGameUrl', status: 500 });
  await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
  await setLimits(page);
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Error al iniciar sesión de slots');
  await alert.getByRole('button').click();
  await expect(alert).toHaveCount(0);
  const game = await openGame(page, () => page.getByRole('button', { name: 'Empezar a jugar' }).click());
  await expect(game.getByRole('heading', { name: 'Mina Estelar' })).toBeVisible();
});

test('an expired session is reported once in the casino', async ({ page }) => {
  await openSession(page, 'lucia');
  await openLobby(page, '/#/CasinoPage');
  await page.getByRole('searchbox').fill('bacara');
  // `page.request` shares the cookies of the page, so this ends the session on the server without
  // a logout in the page.
  await page.request.get('/tvexonline/account/logOff');
  // A background request of the lobby may report the expired session first, and then the alert covers the game.
  await page.getByRole('button', { name: 'Bacará' }).dispatchEvent('click');
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Tu sesión ha caducado');
  await alert.getByRole('button').click();
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
  // A second report could come late, and a count of 0 would pass at once without this pause.
  await page.waitForTimeout(1000);
  await expect(alert).toHaveCount(0);
});

test('a game that loads slowly has a loading bar', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  await openLobby(page);
  // The answer is held until `release`, so the bar has to last as long as the loading and not for
  // a fixed time.
  await operator.script({ path: 'provider/none', held: true });
  await page.evaluate(`rootComponentRef.component.openSlotsGame('/provider/none', true)`);
  const bar = page.locator('slotsgame-page .skeleton');
  await expect(bar).toBeVisible();
  await page.waitForTimeout(500);
  await expect(bar).toBeVisible();
  await operator.release();
  await expect(bar).toHaveCount(0);
});

test('a reload during a game opens the lobby, and the slot session continues', async ({ page }) => {
  test.skip(!isPhone(page), 'desktops play in a window of its own, which stays open');
  await openSession(page, 'lucia');
  await openLobby(page);
  await openGame(page, async () => {
    await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
    await setLimits(page);
  });
  // On phones the game is a frame of this page, so the reload ends it, while the slot session has
  // to go on.
  await page.reload();
  await expect(page.getByText('Saldo de la sesión')).toBeVisible();
  await page.evaluate(() => location.assign('#/TodayPage'));
  await expect(page.getByRole('alertdialog', { name: '¿Seguro que quieres salir?' })).toBeVisible();
});

test('after a reload during the slot of a jackpot, "back" asks only when it leaves the lobby', async ({
  page,
}) => {
  test.skip(!isPhone(page), 'desktops play in a window of its own, which stays open');
  await openSession(page, 'lucia');
  await openLobby(page, '/#/JackpotsPage');
  await openGame(page, async () => {
    await page.locator('casino-card').first().click();
    await setLimits(page);
  });
  await page.reload();
  await expect(page).toHaveURL(/JackpotsPage$/);
  // The address says nothing about the slot session, so the flag is awaited before going back.
  // Otherwise a missing question could just mean that the session is not known yet.
  await expect
    .poll(() => page.evaluate('rootComponentRef.component.globalVars.user.playingSlots'))
    .toBe(true);
  // Within 500 ms, opening the same lobby again would count as a double tap.
  await page.waitForTimeout(600);
  // The first step back stays in the lobby and asks nothing; the second would leave it and asks
  // once. The pause lets a dialog appear before a count of 0 can pass.
  for (const expectedCount of [0, 1]) {
    await page.goBack();
    await page.waitForTimeout(300);
    await expect(page.getByRole('alertdialog')).toHaveCount(expectedCount);
  }
});

test('a reload during a table game opens the casino, and is reported', async ({ page, operator }) => {
  test.skip(!isPhone(page), 'desktops play in a window of its own, which stays open');
  await openSession(page, 'lucia');
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // Opening the casino from the home page leaves that page in the history, where the second step
  // back ends.
  await page.evaluate('rootComponentRef.component.openCasino()');
  await page.getByRole('searchbox').fill('bacara');
  await openGame(page, () => page.getByRole('button', { name: 'Bacará' }).click());
  expect(await operator.requests('UserState')).toEqual([]);
  await page.reload();
  await expect(page).toHaveURL(/#\/CasinoPage$/);
  await expect.poll(() => operator.requests('UserState')).toMatchObject([{ query: { reason: '-1' } }]);
  // The casino has two entries in the history after the reload, so the first step back keeps the
  // address.
  await page.goBack();
  await expect(page).toHaveURL(/#\/CasinoPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

// Three ways lead to the same game. The links differ in case and in the place of the query, and
// both must still find 'Ruleta Europea'.
for (const [source, open] of Object.entries({
  'a bonus': async (page) => {
    await page.goto('/#/SlotsBonusPage');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await page.getByRole('button', { name: 'Jugar ahora' }).first().click();
  },
  'a link': (page) => page.goto('/#/CasinoPage?playgame=sg%20ruleta%20europea'),
  'a link with the game before the "#"': (page) => page.goto('/?playgame=SG%20Ruleta%20Europea#/CasinoPage'),
} satisfies Record<string, (page: Page) => Promise<unknown>>)) {
  test(`${source} starts its game, and back navigation to the lobby does not start it again`, async ({
    page,
    operator,
  }) => {
    await openSession(page, source === 'a bonus' ? 'carla' : 'lucia');
    const game = await openGame(page, async () => void (await open(page)));
    await expect(game.getByRole('heading', { name: 'Ruleta Europea' })).toBeVisible();
    if (source !== 'a bonus')
      expect((await operator.requests('UserState')).map(({ query }) => query['reason'])).toContain('-1');
    await leaveGame(page, game);
    await expect(page).toHaveURL(/CasinoPage/);
    // Going home and back opens the lobby again from the history, where the address of a link may
    // still name the game.
    await page.evaluate(() => location.assign('#/HomePage'));
    await expect(page.locator('home-page')).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL(/CasinoPage/);
    await expect(page.getByRole('button', { name: 'Ruleta Europea' }).first()).toBeVisible();
    // A second start might come late. After the pause, the one recorded request must still be that
    // of the first start.
    await page.waitForTimeout(1000);
    expect(await operator.requests('GetGameUrl')).toHaveLength(1);
  });
}
