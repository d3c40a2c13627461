/*
 * These tests follow links inside the running application and check that each step back ends where
 * it should, with the slip, the menu and the native back key included. `start` has to run first,
 * because `follow` calls the root component that exists only after the start. The last test covers
 * the keyboard and uses the slip in the same way.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, test } from './fixtures.ts';

/**
 * `JSON.stringify` turns the link into a quoted literal, so quotes inside it cannot break the
 * expression.
 */
const follow = (page: Page, link: string) =>
  page.evaluate(`rootComponentRef.component.tryToGoPage(${JSON.stringify(link)})`);

async function start(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
}

/** A link that puts the first result of the home page into the slip. */
async function linkToBet(page: Page): Promise<string> {
  // The request goes through the context of the page and shares its cookies. The bet is the first
  // result of the first game of the first event, so the function throws if the list is empty.
  const answer = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await answer.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  return `HomePage?addbet=${sport.Events[0].Games[0].Results[0].NodeId}`;
}

test('links lead from one league to another, and the way back as well', async ({ page }) => {
  // The identifiers are strings because they come from a link. A page without an `item` yields
  // undefined, and the poll goes on.
  const shown = () => page.evaluate('rootComponentRef.component.globalVars.gNav.top().params.item?.NodeId');
  await start(page);
  await follow(page, 'PaisLigaPage?NodeId=7');
  await expect.poll(shown).toBe('7');
  await follow(page, 'PaisLigaPage?NodeId=8');
  await expect.poll(shown).toBe('8');
  // Only the fragment changes, so the browser loads nothing and the running application must react
  // to the new address itself.
  await page.goto('/#/PaisLigaPage?NodeId=9');
  await expect.poll(shown).toBe('9');
  await page.goBack();
  await expect.poll(shown).toBe('8');
  await page.goBack();
  await expect.poll(shown).toBe('7');
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('steps back that are faster than pages open end where the last one leads', async ({ page }) => {
  await start(page);
  for (const name of ['UltimoMinutoPage', 'TodayPage', 'PaisLigaPage?NodeId=7']) {
    await follow(page, name);
    await expect(page).toHaveURL(new RegExp(`#/${name.split('?')[0]}$`));
  }
  // This function is inserted below as source text and runs in the browser, so it may not use
  // variables of the test. It listens for `popstate` before it goes back, or the event could be
  // missed.
  const step = () => {
    const taken = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    history.back();
    return taken;
  };
  // Waits for each history event but not for the pages, so the three steps from `PaisLigaPage` to
  // the home page overtake the pages that are still opening.
  await page.evaluate(`(async (step) => { for (let i = 0; i < 3; i++) await step(); })(${step})`);
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
  // A step forward shows that the position in the history and the visible page still agree.
  await page.goForward();
  await expect(page.locator('last-minute-page')).toBeVisible();
});

test('a step back closes the slip over the page, and the page stays', async ({ page }) => {
  test.skip(!isPhone(page), 'Elsewhere the slip stands beside the page.');
  await start(page);
  await follow(page, 'UltimoMinutoPage');
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);
  await follow(page, await linkToBet(page));
  const handle = page.locator('bet-slip slip-handle button');
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  // The link led to the home page and opened the slip there. The first step back closes the slip,
  // and the second returns to `UltimoMinutoPage`.
  await page.goBack();
  await expect(handle).toHaveAttribute('aria-expanded', 'false');
  await expect(page).toHaveURL(/#\/HomePage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/UltimoMinutoPage$/);

  // On a page without a slip nothing is left to close.
  await follow(page, await linkToBet(page));
  await expect(handle).toHaveAttribute('aria-expanded', 'true');
  // The slip is still open when this page replaces the view, so one step back must reach the home
  // page and not be spent on the slip.
  await follow(page, 'ContactPage');
  await expect(page).toHaveURL(/#\/ContactPage$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/HomePage$/);
});

test('the back key of a phone takes a step back, and leaves the application after the last one', async ({
  page,
}) => {
  const pressBack = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  // Makes the application believe that it runs in a native shell. Leaving sets a flag that the
  // test can read.
  await page.addInitScript(`
    cordova = {};
    nativePlatform = { isPluginShell: true, exitApplication: () => (globalThis.hasLeft = true) };
  `);
  await start(page);
  await follow(page, 'TodayPage');
  await expect(page).toHaveURL(/#\/TodayPage$/);
  if (isPhone(page)) {
    await page.getByLabel('Menú').click();
    await expect(page.locator('sports-menu')).toBeVisible();
    await pressBack();
    await expect(page.locator('sports-menu')).toBeHidden();
    await expect(page).toHaveURL(/#\/TodayPage$/);
  }
  await pressBack();
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page).toHaveURL(/#\/HomePage$/);
  // The home page is the first page, so there is no step left and the key must leave the
  // application.
  await pressBack();
  await expect.poll(() => page.evaluate('globalThis.hasLeft')).toBe(true);
});

test('the keyboard gets to the content and from an odd to the slip at once', async ({ page }) => {
  await start(page);
  const odd = page.locator('highlighted-events sb-button button:enabled').first();
  await expect(odd).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Ir al contenido' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('home-page ion-content')).toBeFocused();
  await odd.press('Enter');
  await expect(odd).toHaveAttribute('aria-pressed', 'true');
  // The next stop after a chosen odd must be the shortcut to the slip, and not the next odd.
  await page.keyboard.press('Tab');
  await expect(
    page.locator('highlighted-events').getByRole('button', { name: 'Ir al boleto' }),
  ).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.locator('bet-slip')).toBeFocused();
});
