/*
 * Walks through free bets, an invitation, a tour, an embedded promotions site and the bonuses of
 * the casino as a customer would. Tests that need a special situation first prepare the simulated
 * operator with `reset`, `patch` or `script`, then act on the page, and check what it shows or
 * which requests have reached the operator. A `reset` for a licence comes before the session is
 * opened and before any `patch`. The tests of waiting offers share `casinoBonuses`, whose entries
 * "Uno" and "Dos" are told apart by their headings.
 */
import { leaveGame, openGame, setLimits } from './casino-game.ts';
import { expect, isPhone, openSession, test, waitForFrame, waitUntilClickable } from './fixtures.ts';

const alert = 'alertdialog';

test('blocked free bets are released by the code in an SMS', async ({ page, operator }) => {
  await openSession(page, 'mateo');
  await page.goto('/#/FreeBetsPage');
  const code = page.getByLabel('Código del SMS');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByText('Campo incorrecto')).toBeVisible();
  // The message above shows that the empty field has already been checked, so an empty list here
  // means that the application refused it without asking the operator.
  expect(await operator.requests('CheckPhoneFB')).toEqual([]);
  // The correct code stands behind `&c=`. Put into a query without escaping, this text would add a
  // second parameter `c` with the value 123456, so the error shows that the input is treated as
  // one wrong code.
  await code.fill('1&c=123456');
  await code.press('Enter');
  await page.getByRole(alert, { name: 'Error' }).getByRole('button').click();
  // The error has to be gone before the next code is sent, or the next search for an alert could
  // find the old one.
  await expect(page.getByRole(alert)).toHaveCount(0);
  await code.fill('123456');
  await code.press('Enter');
  await page.getByRole(alert).getByRole('button').click();
  await expect(page.getByRole('heading', { name: 'Freebet por tu depósito' })).toBeVisible();
  await expect(page.locator('tipo-free-bet')).toHaveCount(1);
  await page.getByRole('button', { name: 'Ver más' }).click();
  await expect(page.locator('tipo-free-bet')).toHaveCount(2);
  // Both free bets are shown now, so there is nothing left for the button to reveal.
  await expect(page.getByRole('button', { name: 'Ver más' })).toHaveCount(0);
});

test('earned free bets are shown in the currency of the licence', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  // Without vouchers, no message about them covers the page.
  await operator.patch({ customer: { username: 'carla', vouchers: [] } });
  await openSession(page, 'carla');
  await page.goto('/#/FreeBetsPage');
  await page.getByRole('button', { name: 'Ver más' }).click();
  const cashback = page.locator('tipo-free-bet').filter({ hasText: 'Cashback de fútbol' });
  await expect(cashback).toContainText('$17.750');
});

test('a card by post requires verified documents and a deposit', async ({ page, operator }) => {
  await openSession(page, 'elena');
  await page.goto('/#/FreeBetsPage');
  await page.getByRole('button', { name: 'Presencial' }).click();
  const order = page.getByRole('button', { name: 'Recíbela en casa' });
  // The two checks refuse with opposite values: here `success: true` confirms that the documents
  // are not allowed, while `success: false` from `HasDeposits` means that a deposit is missing.
  await operator.script({ path: 'DocAndResidentNotAllowed', json: { success: true } });
  await order.click();
  await page.getByRole(alert, { name: 'Atención' }).getByRole('button', { name: 'Cancelar' }).click();
  await operator.script({ path: 'HasDeposits', json: { success: false } });
  await order.click();
  await expect(page.getByRole(alert, { name: 'INFO' })).toContainText('depósito');
  await page.getByRole(alert, { name: 'INFO' }).getByRole('button', { name: 'Cancelar' }).click();
  // Nothing is scripted for this third click, which reaches the form with the operator's usual
  // answers. The test therefore relies on a scripted reply being used up by one request.
  await order.click();
  await expect(page).toHaveURL(/#\/CardRequestFormPage$/);
});

test('an invitation contains the code of the customer', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/AddFriends');
  // The filter makes the call wait until the output has at least one word character. An output
  // that is still empty would give an empty code, and the pattern below would then expect a link
  // without one.
  const code = await page.locator('output').filter({ hasText: /\w/ }).innerText();
  await page.getByRole('button', { name: 'Compartir' }).click();
  const invitation = page.locator('ion-modal').getByRole('link', { name: 'Whatsapp' });
  // `%3D` is an encoded equals sign, because the invitation address is itself a parameter of the
  // sharing link. The `$` demands that nothing follows the code.
  await expect(invitation).toHaveAttribute('href', new RegExp(`friendsID%3D${code}$`));
});

test('the last slide of the tour opens the sign-up, also after swiping', async ({ page }) => {
  await page.goto('/#/DownloadApp');
  await page.getByRole('button', { name: 'Android' }).click();
  await expect(page.getByRole('link', { name: 'Descarga tu app' })).toHaveAttribute('href', /tolvan\.apk$/);
  // The script is a string because `rootComponentRef` is a global of the page that TypeScript does
  // not know here. `void` drops the result, so `evaluate` neither waits for the dialog nor has to
  // serialize it.
  await page.evaluate("void rootComponentRef.component.globalVars.rootScope.openDialog('TourPage')");
  const tour = page.locator('tour-page');
  await tour.getByRole('button', { name: 'Siguiente' }).click();
  // Scrolling moves the slides without the button, as a swipe does. The button must therefore
  // follow the visible slide and not the number of clicks: one click alone would not have to reach
  // the end.
  await tour.locator('img').last().scrollIntoViewIfNeeded();
  await tour.getByRole('button', { name: 'regístrate' }).click();
  await expect(page).toHaveURL(/#\/RegistroPage$/);
});

test('the promotions site can send messages to the application, and another site is not embedded', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  // The same server with another host name counts as another site.
  const otherSite = operator.url.replace('127.0.0.1', 'localhost');
  // The address has a query of its own, so it is encoded as a whole to remain a single value of
  // `url`.
  const address = encodeURIComponent(`${otherSite}/PromosCalidad/PromosCalidad.aspx?authenticated=true`);
  // Ionic keeps covered pages in the DOM with the class `ion-page-hidden`, so the selector picks
  // the page in front. Both locators are resolved at each use and can be defined before a frame
  // exists.
  const site = page.frameLocator('promotion-site-page:not(.ion-page-hidden) iframe');
  const join = site.getByRole('button', { name: 'Participar' }).first();
  await page.goto(`/#/PromotionsPage?url=${address}`);
  // In place of a frame, the page offers a link named after the foreign host. Waiting for it first
  // matters, since the count of zero below would also hold on a page that has not rendered yet.
  await expect(page.getByRole('link', { name: new URL(otherSite).host })).toBeVisible();
  await expect(page.locator('promotion-site-page iframe')).toHaveCount(0);

  // Opened by its button instead of the link with `url`, the page does embed a frame, and the rest
  // of the test takes place in it.
  await page.getByRole('button', { name: 'Promociones', exact: true }).last().click();
  await expect(site.getByRole('button', { name: 'Dejar de participar' })).toHaveCount(0);
  await join.click();
  await expect(site.getByRole('button', { name: 'Dejar de participar' })).toHaveCount(1);
  await site.getByRole('button', { name: 'Ver mis bonos' }).click();
  await expect(site.getByRole('status')).toHaveText('Ahora mismo no tienes bonos.');
  // The button is inside the frame, but the address that changes is that of the application, so
  // the click has had an effect across the two sites.
  await site.getByRole('button', { name: 'Ir al casino' }).click();
  await expect(page).toHaveURL(/CasinoPage/);
  expect(await operator.requests('OptIn')).toHaveLength(1);
});

test('the bonus of a deposit can be accepted, and then played', async ({ page, operator }) => {
  await openSession(page, 'lucia');
  const trackingData = { transactionId: '71', data: { amount: 20 } };
  const busEvents = [{ id: '1', eventData: { eventType: 6, trackingData } }];
  await operator.patch({ customer: { username: 'lucia', depositBonus: true, busEvents } });
  await page.goto('/');
  await page.getByRole('button', { name: 'Actualizar' }).first().click();
  const offer = await waitForFrame(page, 'playtech-iframe-page iframe');
  await offer.getByRole('button', { name: 'Aceptar' }).click();
  // Opening the next address while the offer is still closing could cut off the acceptance, on
  // which the bonus page depends.
  await expect(page.locator('playtech-iframe-page')).toHaveCount(0);
  await page.goto('/#/SlotsBonusPage');
  const bonus = page.frameLocator('slots-bonus-page iframe');
  await expect(bonus.getByRole('heading', { name: 'Bono por tu depósito' })).toBeVisible();
  await page.getByRole('button', { name: 'Jugar ahora' }).click();
  await expect(page).toHaveURL(/CasinoPage/);
});

test('new customers in Mexico can redeem the bonus that they have won', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await page.context().addCookies([{ name: 'ifr_bns', value: 'premio', url: operator.url }]);
  await page.goto('/#/CasinoPage');
  // The wait starts before the click, because a reply that arrives before `waitForResponse` is
  // called would be missed.
  const redeemed = page.waitForResponse(/RedeemSignUpPromotion/);
  await page
    .getByRole(alert, { name: '¡GANASTE UN PREMIO!' })
    .getByRole('button', { name: '¡Lo quiero!' })
    .click();
  await redeemed;
  // The application is still opening the lobby: the blank page makes the next address a new visit.
  await page.goto('about:blank');
  await page.goto('/#/SlotsBonusPage');
  const bonus = page.frameLocator('slots-bonus-page iframe');
  await expect(bonus.getByRole('heading', { name: 'Bono de bienvenida' })).toBeVisible();
});

test('a bonus in Mexico whose reply is lost is not shown as refused', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await openSession(page, 'lucia');
  await page.context().addCookies([{ name: 'ifr_bns', value: 'premio', url: operator.url }]);
  await operator.script({ path: 'RedeemSignUpPromotion', lost: true });
  await page.goto('/#/CasinoPage');
  await page.getByRole(alert).getByRole('button', { name: '¡Lo quiero!' }).click();
  // A lost reply does not tell whether the operator has redeemed the bonus, so the message must
  // leave the outcome open.
  await expect(page.getByRole(alert, { name: 'Atención' })).toContainText('No sabemos si la operación');
});

/** Bonuses that the customer has yet to accept or decline. */
const casinoBonuses = ['Uno', 'Dos'].map((name, index) => ({
  ...{ BonusId: index, MarketingName: name, BonusInstanceCode: `${index}`, terms: '' },
  ...{ ProviderId: 'p', StateKey: 4, ExpirationDate: '1' },
}));

test('a bonus offer can be closed without an answer, and appears again at the next visit to the casino', async ({
  page,
  operator,
}) => {
  await operator.patch({ customer: { username: 'lucia', casinoBonuses } });
  await openSession(page, 'lucia');
  await page.goto('/#/CasinoPage');
  const offer = page.locator('playtech-iframe-page');
  const bonus = await waitForFrame(page, 'playtech-iframe-page iframe');
  await bonus.getByRole('button', { name: 'Rechazar' }).click();
  // The offers come one after another in the same frame: declining "Uno" brings up "Dos", which
  // stays unanswered from here on.
  await expect(bonus.getByRole('heading', { name: 'Dos' })).toBeVisible();
  // Going back closes only the offer. The address checked below must still be that of the casino.
  await page.goBack();
  await expect(offer).toHaveCount(0);
  await expect(page).toHaveURL(/CasinoPage$/);
  // The number of searches so far is the reference: if there was one, there must still be one
  // after the pause. The pause is needed because a check for something absent would otherwise pass
  // at once.
  const searches = await operator.requests('SearchPlayerBonuses');
  await page.waitForTimeout(1500);
  await expect(offer).toHaveCount(0);
  expect(await operator.requests('SearchPlayerBonuses')).toHaveLength(searches.length);
  await page.getByRole('searchbox').fill('bacara');
  await expect(page.getByRole('button', { name: 'Bacará' })).toBeVisible();
  // Only the fragment of the address changes, so the application keeps running and has to offer
  // the bonus again without a reload.
  await page.evaluate(() => location.assign('#/HomePage'));
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(() => location.assign('#/CasinoPage'));
  await expect(offer.frameLocator('iframe').getByRole('heading', { name: 'Dos' })).toBeVisible();
});

test('a waiting bonus keeps no customer out of the jackpots in Mexico', async ({ page, operator }) => {
  await operator.reset({ licence: 'mexico' });
  await operator.patch({ customer: { username: 'lucia', casinoBonuses } });
  await openSession(page, 'lucia');
  const offer = page.locator('playtech-iframe-page');
  const jackpots = page.locator('lobby-jackpot');
  await page.goto('/#/JackpotsPage');
  await expect(jackpots.locator('casino-card').first()).toBeVisible();
  expect(await operator.requests('SearchPlayerBonuses')).toEqual([]);

  // The platform answers when the customer has already left the casino.
  await operator.script({ path: 'SearchPlayerBonuses', held: true, keepEffect: true });
  // Both waits are set up before the navigation. Awaiting `search` ensures that the request is
  // under way before the customer leaves, and `release` then lets the reply arrive too late.
  const search = page.waitForRequest(/SearchPlayerBonuses/);
  const reply = page.waitForResponse(/SearchPlayerBonuses/);
  await page.evaluate(() => location.assign('#/CasinoPage'));
  await search;
  await page.evaluate(() => location.assign('#/JackpotsPage'));
  await expect(jackpots.locator('casino-card').first()).toBeVisible();
  await operator.release();
  await reply;
  // Gives the application a second to react to the late reply, since the offer is absent at first
  // in any case.
  await page.waitForTimeout(1000);
  await expect(offer).toHaveCount(0);
  await expect(page).toHaveURL(/JackpotsPage$/);
});

test('a click that was meant for the page below a bonus offer does not answer it', async ({
  page,
  operator,
}) => {
  await operator.patch({ customer: { username: 'lucia', casinoBonuses } });
  await page.route('**/BonusAcceptDecline', async (route) => {
    const response = await route.fetch();
    // Makes `.main` fill the frame, so that a click in the middle of the screen hits it and would
    // answer the offer.
    const style = '<style>.main { position: fixed; inset: 0 }</style>';
    return route.fulfill({ response, body: (await response.text()) + style });
  });
  await openSession(page, 'lucia');
  await page.goto('/#/CasinoPage');
  await page.locator('playtech-iframe-page iframe').waitFor();
  const { width, height } = page.viewportSize()!;
  // The clicks begin as soon as the frame is there and go on for a moment, as those of a customer
  // who is still tapping on the page below.
  await page.mouse.click(width / 2, height / 2, { clickCount: 5, delay: 100 });
  await waitUntilClickable(page);
  expect(await operator.requests('AnswerBonus')).toEqual([]);
  // The same spot now answers the offer once, which shows that the earlier clicks were ignored and
  // had not merely missed.
  await page.mouse.click(width / 2, height / 2);
  await expect.poll(() => operator.requests('AnswerBonus')).toHaveLength(1);
});

test('an offer waits for the game of a link, and one won in a game opens when the customer returns', async ({
  page,
  operator,
}) => {
  test.skip(!isPhone(page), 'desktops play in a window of its own');
  await operator.patch({ customer: { username: 'lucia', casinoBonuses: [casinoBonuses[0]] } });
  await openSession(page, 'lucia');
  const offer = page.locator('playtech-iframe-page');
  const table = await openGame(page, async () => {
    await page.goto('/#/CasinoPage?playgame=sg%20ruleta%20europea');
  });
  // The game opens although a bonus is waiting. The offer is expected only after the game has been
  // left.
  await expect(table.getByRole('heading', { name: 'Ruleta Europea' })).toBeVisible();
  await leaveGame(page, table);
  const bonus = await waitForFrame(page, 'playtech-iframe-page iframe');
  await bonus.getByRole('button', { name: 'Aceptar' }).click();
  await expect(offer).toHaveCount(0);

  const openAgain = () => page.getByRole('button', { name: 'Ruleta Europea' }).first().click();
  await openGame(page, openAgain);
  // Changing the bonuses during the game stands for winning one in it. The list contains "Uno"
  // again, so the bonus accepted above is open once more.
  await operator.patch({ customer: { username: 'lucia', casinoBonuses } });
  await leaveGame(page, table);
  // `bonus` and `table` are used again after the offer and the game were reopened, so both must
  // find the current frame and not hold on to the first one.
  await expect(bonus.getByRole('heading', { name: 'Uno' })).toBeVisible();
  await page.goBack();
  await expect(offer).toHaveCount(0);

  // An open slot session continues while the offer covers the lobby.
  await page.evaluate(() => location.assign('#/SlotsPage'));
  const slot = await openGame(page, async () => {
    await page.getByRole('button', { name: 'Mina Estelar' }).first().click();
    await setLimits(page);
  });
  await leaveGame(page, slot);
  await expect(page.getByText('Saldo de la sesión')).toBeVisible();
  await page.evaluate(() => location.assign('#/CasinoPage'));
  await expect(bonus.getByRole('heading', { name: 'Uno' })).toBeVisible();
  await expect(page.getByRole(alert)).toHaveCount(0);
});

test('the bonus of a deposit is offered after the receipt is closed', async ({ page, operator }) => {
  await operator.patch({ customer: { username: 'lucia', depositBonus: true } });
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage');
  await page.getByRole('button', { name: 'Paypal', exact: true }).click();
  await page.getByRole('button', { name: '50€', exact: true }).click();
  await page.getByRole('button', { name: 'Pagar con PayPal' }).click();
  await page.getByRole('button', { name: 'Aprobar el pago' }).click();
  // The search is already made while the receipt is open. Waiting for it gives the next check its
  // meaning: before the search, there could be no offer to hold back.
  await expect.poll(() => operator.requests('SearchPlayerBonuses')).toHaveLength(1);
  const offer = page.locator('playtech-iframe-page');
  await expect(offer).toHaveCount(0);
  // This button belongs to the page and the one below to the offer, since locators of a page do
  // not look into frames.
  await page.getByRole('button', { name: 'Aceptar' }).click();
  const bonus = await waitForFrame(page, 'playtech-iframe-page iframe');
  await bonus.getByRole('button', { name: 'Aceptar' }).click();
  await expect(offer).toHaveCount(0);
  await expect(page.locator('home-page')).toBeVisible();
});

test('the sign-up at the casino contains the advertiser that has referred the customer', async ({
  page,
  operator,
}) => {
  // The name of the second cookie ends with the username. Its value decodes to `A,b,c,d,p,BTAG:h`:
  // the first field is expected as `advertiser`, and the last one as the entry `BTAG: 'h'` of
  // `crefererItems`.
  await page
    .context()
    .addCookies(
      Object.entries({ BonusSignupRequired: 'true', ZundaData_lucia: 'A%2Cb%2Cc%2Cd%2Cp%2CBTAG%3Ah' }).map(
        ([name, value]) => ({ name, value, url: operator.url }),
      ),
    );
  await openSession(page, 'lucia');
  await page.goto('/');
  const signUps = () => operator.requests('playtech/SignInUser');
  // The array must have exactly one element, so a second sign-up would not match, while further
  // properties of the request are allowed.
  await expect.poll(signUps).toMatchObject([{ body: { advertiser: 'A', crefererItems: { BTAG: 'h' } } }]);
});
