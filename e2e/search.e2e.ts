/*
 * Exercises the search dialog: suggestions before typing, results after it, and the pages that
 * results open. `openSearch` brings each test to the focused, empty field, by way of the menu on
 * phones. Suggestions and results share the same markup, so the tests recognise results by the " -
 * " in their names. The recorded requests show which terms really reached the server.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, test } from './fixtures.ts';

const found = (page: Page) => page.locator('modal-buscador .entry b');

async function openSearch(page: Page): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  if (isPhone(page)) await page.getByLabel('Menú').click();
  await page.locator('sports-menu').getByRole('button', { name: 'Buscar' }).click();
  await expect(page.getByRole('textbox', { name: 'Buscar' })).toBeFocused();
}

test('a search term whose result was opened is suggested again until it is deleted', async ({
  page,
  operator,
}) => {
  await openSearch(page);
  // Other buttons on the page may have this name too; `and` keeps the one that is an entry of the
  // dialog.
  await page.getByRole('button', { name: 'Tenis' }).and(page.locator('.entry')).click();
  await expect(found(page).first()).toContainText(' - ');
  const name = await found(page).first().textContent();
  await found(page).first().click();
  await expect(page).toHaveURL(/#\/(MercadosPage|NowLiveDetailPage)$/);
  // Runs in the page and reads the event handed to the page on top, to prove that it is the one
  // whose name was clicked.
  const opened = 'rootComponentRef.component.globalVars.gNav.top().trustedParams.market.Name';
  expect(await page.evaluate(opened)).toBe(name);
  await page.goBack();
  // On a phone, back navigation returns to the dialog with its results; elsewhere it returns to
  // the home page and the search has to be opened again.
  if (isPhone(page)) {
    await expect(found(page).first()).toHaveText(name!);
    await page.getByRole('button', { name: 'Vaciar' }).click();
  } else {
    await expect(page).toHaveURL(/#\/HomePage$/);
    await page.locator('sports-menu').getByRole('button', { name: 'Buscar' }).click();
  }
  await expect(found(page)).toHaveText(['Tenis']);
  await page.getByRole('button', { name: 'Borrar Tenis' }).click();
  // With the only remembered term deleted, the five usual suggestions come back.
  await expect(found(page)).toHaveCount(5);
  // Returning to the results must not have searched again.
  expect(await operator.requests('FreeTextSearch')).toHaveLength(1);
});

test('the reply to an older search does not replace the results of a newer one', async ({
  page,
  operator,
}) => {
  await operator.script({ path: 'FreeTextSearch', held: true, json: [] });
  await openSearch(page);
  const field = page.getByRole('textbox', { name: 'Buscar' });
  await field.fill('nada & nadie? #1');
  // The held, empty reply must go to this first term. Typing the next one sooner could give it to
  // the wrong request.
  await expect.poll(async () => (await operator.requests('FreeTextSearch')).length).toBe(1);
  await field.fill('futbol');
  await expect(found(page).first()).toContainText(' - ');
  await operator.release();
  // Time for the older, empty reply to do harm: it would clear the results of "futbol".
  await page.waitForTimeout(500);
  await expect(found(page).first()).toContainText(' - ');
  await field.fill('xyzzy');
  await expect(page.getByText('No hemos encontrado nada para')).toBeVisible();
  await field.fill('  ');
  await expect(page.getByText('No hemos encontrado nada para')).toHaveCount(0);
  // The field holds blanks only, and the pause gives a search for them time to be sent; the list
  // below must not contain it.
  await page.waitForTimeout(700);
  const texts = (await operator.requests('FreeTextSearch')).map(({ query }) => query.text);
  // The first term also proves that `&`, `?` and `#` arrive as text and don't cut the query short.
  expect(texts).toEqual(['nada & nadie? #1', 'futbol', 'xyzzy']);
});

test('a race in the results opens its race card', async ({ page, operator }) => {
  const race = { NodeId: '77', Name: 'Carrera 3', SportHandle: 'horse_racing', PaddockId: '5' };
  // The search names this field and the country differently from the race card, so both have to be
  // passed on under the names `StartDate` and `CountryCode`.
  const StarDate = '/Date(1800000000000)/';
  await operator.script({ path: 'FreeTextSearch', json: [{ ...race, StarDate, Country: 'GB' }] });
  await openSearch(page);
  // Typed without naming a field, since `openSearch` has made sure that the search field has the
  // focus.
  await page.keyboard.type('carrera');
  await found(page).first().click();
  await expect(page).toHaveURL(/#\/HorsesMarketPage$/);
  expect(
    await page.evaluate('rootComponentRef.component.globalVars.gNav.top().trustedParams.race'),
  ).toMatchObject({
    ...race,
    StartDate: StarDate,
    CountryCode: 'GB',
  });
});
