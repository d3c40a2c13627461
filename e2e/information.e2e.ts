/*
 * Browser tests of the footer, the documents it opens, the embedded help and external sites, and
 * the choice of cookies. The footer tests call `renderFooter` before they use a link, because the
 * footer is not in the document from the start. Some steps reach into the application through the
 * global `rootComponentRef`, to set or read state without going through the interface. The cookie
 * tests also compare what is stored in `localStorage` with the state that each open tab holds in
 * memory.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, test } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

const footer = (page: Page) => page.locator('tolvan-footer');
/** Scrolls down to the footer, which is otherwise rendered seconds later, and back to the top. */
async function renderFooter(page: Page): Promise<void> {
  // Scrolling to the placeholder triggers the rendering. Several pages can be in the document at
  // once, and the last one is on top.
  await page.locator('.footer-place').last().scrollIntoViewIfNeeded();
  await footer(page).last().waitFor({ state: 'attached' });
  const content = page.locator('ion-nav > :last-child .content').first();
  await content.evaluate((element) => element.scrollIntoView());
}
/**
 * Gives null as long as no choice has been stored.
 */
const consent = (page: Page) => page.evaluate(() => localStorage.getItem('cookieConsent'));

// Each row holds a licence, a part of its legal text, and the number of list items in the footer
// for a visitor who is not logged in.
for (const [licence, legal, links] of [
  ['nacional', 'autoridad española del juego', 28],
  ['madrid', '© Tolvan', 21],
  ['mexico', 'autoridad federal de juegos', 17],
  ['colombia', 'contrato de concesión', 17],
  ['panama', 'Solo para mayores de 18 años', 14],
] as const) {
  test(`the footer has the legal text and the links of the licence ${licence}`, async ({
    page,
    operator,
  }) => {
    await operator.reset({ licence });
    await page.goto('/#/LanguagePage');
    await renderFooter(page);
    await expect(footer(page)).toContainText(legal);
    await expect(footer(page).getByRole('listitem')).toHaveCount(links);
    await expect(footer(page), 'the footer is below the visible part of the page').not.toBeInViewport();
    // Sets the flag directly instead of logging in. The footer has to follow it and drop three
    // items, for example from 28 to 25 for `nacional`.
    await page.evaluate('rootComponentRef.component.globalVars.user.logged = true');
    await expect(footer(page).getByRole('listitem')).toHaveCount(links - 3);
    await footer(page).scrollIntoViewIfNeeded();
  });
}

test('the footer opens a document, and back navigation returns to the page before', async ({
  page,
  context,
}) => {
  await page.goto('/#/TodayPage');
  await renderFooter(page);
  // The key goes to the link itself, so nothing lying over the footer can intercept it as it could
  // a click.
  await footer(page).getByRole('link', { name: 'Juego responsable' }).press('Enter');
  await expect(page).toHaveURL(/#\/InformationPage$/);
  const document = page.locator('information-page').frameLocator('iframe');
  await expect(document.getByRole('heading')).toHaveText('Juego responsable');
  await page.goBack();
  await expect(page).toHaveURL(/#\/TodayPage$/);
  const link = page.locator('page-calendar').getByRole('link', { name: 'Juego responsable' });
  // A click with Control opens a tab only if the element is a real link with an address. The new
  // tab must then show the same document from that address alone.
  const [tab] = await Promise.all([context.waitForEvent('page'), link.click({ modifiers: ['Control'] })]);
  await expect(tab.locator('information-page').frameLocator('iframe').getByRole('heading')).toHaveText(
    'Juego responsable',
  );
  // `constructor` is a property that plain objects inherit. A simple lookup of the type would find
  // it, but it must count as unknown and lead to the home page.
  await page.goto('/#/InformationPage?type=constructor');
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test("the secret word of the operator's staff opens the tracking test", async ({ page, operator }) => {
  await operator.script({ path: 'assets/tracking-test.html', text: '<h1>Events</h1>' });
  await page.goto('/');
  await page.evaluate('rootComponentRef.component.openLogin()');
  await page.getByRole('button', { name: /^¿Has olvidado/ }).click();
  await page.locator('#recovery-user').fill('Mirobalkufnetzopyrigad');
  await page.getByRole('button', { name: 'Enviar' }).click();
  // Locators don't look into frames, so this is the title given by the application and not the
  // heading `Events` of the scripted document.
  await expect(page.locator('information-page').getByRole('heading')).toHaveText('Tracking test');
});

test('the help site opens the cashier after the login', async ({ page, operator }) => {
  // The delay keeps the placeholder on screen long enough to be observed.
  await operator.script({ path: '/web/es/ayuda', delay: 1000 });
  await page.goto('/#/HelpPage');
  await expect(page.locator('ayuda-page site-frame .skeleton'), 'while the site is slow').toBeVisible();
  // The same message from another window is ignored.
  await page.evaluate(() => postMessage({ action: 'openDeposits' }));
  const site = page.locator('ayuda-page').frameLocator('iframe');
  // By the time the site has loaded, a reaction to the message above would have shown the login.
  await site.getByRole('button', { name: 'Cómo y dónde apostar' }).waitFor();
  await expect(page.locator('login-page')).toHaveCount(0);
  // Now the message comes from the embedded site. The visitor isn't logged in, so the login
  // appears first and the cashier follows it.
  await site.getByRole('button', { name: 'Hacer un depósito' }).click();
  await logIn(page, 'mateo');
  await closeWelcome(page);
  await expect(page).toHaveURL(/#\/CashierPage$/);
});

test('a link can embed pages of the operator, but only links to other sites', async ({ page, operator }) => {
  const frame = page.locator('external-page iframe');
  // The address is encoded so that `&b=2` remains a part of it and doesn't become a parameter of
  // the application.
  await page.goto(`/#/ExternalPage?url=${encodeURIComponent(`${operator.url}/web/es/blog?a=1&b=2`)}`);
  await expect(frame).toHaveAttribute('src', `${operator.url}/web/es/blog?a=1&b=2`);
  // Addresses that differ only after the `#` don't reload the document, so a blank page in between
  // makes the application start afresh with the next link.
  await page.goto('about:blank');
  await page.goto('/#/ExternalPage?url=https://foreign.example/log-in');
  await expect(page.getByRole('link', { name: 'foreign.example' })).toBeVisible();
  await expect(frame).toHaveCount(0);
  await page.goto('about:blank');
  // This address is neither embedded nor offered as a link, and the page shows its empty state.
  await page.goto('/#/ExternalPage?url=javascript:document.body.remove()');
  await expect(page.locator('external-page empty-state')).toBeVisible();
  await expect(frame).toHaveCount(0);
});

test('neither a link nor a frame can start an operation of the servers', async ({ page, operator }) => {
  // The address belongs to the operator's own server, so a check of the origin alone would let it
  // be embedded.
  const transfer = `${operator.url}/TransactionApi/Payments/CreateOnlinePayment?amount=100`;
  await page.goto(`/#/ExternalPage?url=${encodeURIComponent(transfer)}`);
  await expect(page.locator('external-page empty-state')).toBeVisible();
  await expect(page.locator('external-page iframe')).toHaveCount(0);
  const response = page.waitForResponse(transfer);
  // Adds a frame past the checks of the application, which shows that the server itself refuses
  // the request with status 403.
  await page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement('iframe'), { src, title: 'Frame' }));
  }, transfer);
  expect((await response).status()).toBe(403);
});

test.describe('the choice of cookies', () => {
  test.use({ cookiesAccepted: false });
  const notice = (page: Page) => page.getByRole('alertdialog', { name: 'Uso de cookies' });

  test('is requested until the customer has made it, and applies in all tabs at once', async ({
    page,
    context,
  }) => {
    // Tabs of one context share their storage. This one is opened before the choice is made, so it
    // has to learn of it without a reload.
    const other = await context.newPage();
    await other.goto('/');
    await expect(notice(other)).toBeVisible();
    await page.goto('/#/TodayPage');
    await renderFooter(page);
    // A handle stays bound to this one element, whereas a locator would also find a recreated page
    // and hide the difference.
    const pageBelow = await page.locator('page-calendar').elementHandle();
    await notice(page).getByRole('link', { name: 'configuración de cookies' }).click();
    const choice = page.locator('cookies-consent-page');
    await expect(choice).toBeVisible();
    await page.goBack();
    await expect(choice).toHaveCount(0);
    expect(await pageBelow!.evaluate((shown) => shown.isConnected), 'the page below is not recreated').toBe(
      true,
    );
    await notice(page).getByRole('link', { name: 'configuración de cookies' }).click();
    const all = choice.getByRole('switch');
    // Checks the other boxes as well, so a single one can be cleared afterwards, which in turn
    // switches this one off.
    await all.check();
    const advertising = choice.getByLabel('Cookies publicitarias');
    // `uncheck` does nothing as long as the box is not yet rendered as checked.
    await expect(advertising).toBeChecked();
    await advertising.uncheck();
    await expect(all).not.toBeChecked();
    await choice.getByRole('button', { name: 'Aceptar la selección' }).click();
    await expect(choice).toHaveCount(0);
    await expect(notice(page)).toHaveCount(0);
    // The stored text is compared literally, so the names and the order of its fields matter.
    expect(await consent(page)).toBe('{"customOK":true,"analyticsOK":true,"advertismentOK":false}');
    const current = 'rootComponentRef.component.globalVars.cookies';
    await expect(notice(other), 'this notice would replace the choice').toHaveCount(0);
    // The storage is shared anyway, so the state in the memory of both tabs is what proves that
    // the choice has reached them.
    for (const tab of [page, other])
      expect(await tab.evaluate(current)).toMatchObject({ analyticsOK: true, advertismentOK: false });

    // The customer changes the choice later, from the footer of any page.
    await footer(page).getByRole('link', { name: 'configuración de cookies' }).press('Enter');
    // `:enabled` leaves out boxes that the customer can't change.
    const chosen = choice.locator('li input:enabled:checked');
    await expect(chosen, 'the dialog starts with the current choice').toHaveCount(2);
    // The locators are numbered among the checked boxes, so clearing the first would renumber the
    // rest. From the end, the second box is cleared and the first keeps its number.
    for (const box of (await chosen.all()).reverse()) await box.uncheck();
    await choice.getByRole('button', { name: 'Aceptar la selección' }).click();
    expect(await page.evaluate(current)).toMatchObject({ analyticsOK: false, advertismentOK: false });
    // Even a choice that refuses both kinds is an answer, and the notice must not come back after
    // a reload.
    await page.reload();
    await expect(page.locator('page-calendar')).toBeVisible();
    await expect(notice(page)).toHaveCount(0);
  });

  test('does not open over itself from the notice or the footer', async ({ page }) => {
    await page.goto('/#/CookiesConsentPage');
    await notice(page).getByRole('link', { name: 'configuración de cookies' }).click();
    // Locators for single elements fail if they match more than one, so a second copy of the
    // dialog would already break the next step.
    const choice = page.locator('cookies-consent-page');
    await choice.getByRole('switch').check();
    if (isPhone(page)) {
      await renderFooter(page);
      await footer(page).last().getByRole('link', { name: 'configuración de cookies' }).click();
    }
    await choice.getByRole('button', { name: 'Aceptar la selección' }).click();
    // One confirmation must leave no dialog behind, not even a copy underneath.
    await expect(choice).toHaveCount(0);
    expect(await consent(page)).toContain('"analyticsOK":true');
  });
});
