/*
 * Drives the shop finder in a real browser and compares what the customer sees in the list, on the
 * map and in the town search. The tests share three locators and expectSameShops, which reads the
 * shops once from the list and once from the map pins and requires both to agree. Each test
 * prepares the operator fixture, the location or a stub first, because the page uses them while it
 * loads. The last two tests serve content from a second site and check that its scripts get no
 * access to the page.
 */
import type { Page } from '@playwright/test';
import { otherSite } from '../sandbox/areas/provider.ts';
import { expect, test } from './fixtures.ts';

/**
 * A locator is a query that runs anew on each use, so these helpers stay valid after a reload or a
 * change of the list.
 */
const rows = (page: Page) => page.locator('nearest-local-page ul button');
/**
 * Only images with Tolvan in their alt text count as pins. A shop called just Sol, as in a later
 * test, would not be found.
 */
const pins = (page: Page) => page.locator('shop-map img[alt*=Tolvan]');
const search = (page: Page) => page.getByRole('combobox', { name: 'Dirección o población' });
const sevilla = { latitude: 37.389, longitude: -5.984 };

/** Expects the list to contain exactly the shops on the visible part of the map. */
async function expectSameShops(page: Page, town: string): Promise<void> {
  // This is the step that waits. The two reads below take the state at one moment, so without it
  // they could compare the shops of the place before.
  await expect(rows(page).first()).toContainText(`Tolvan ${town}`);
  const names = await rows(page).locator('b').allTextContents();
  const marked = await pins(page).evaluateAll((images) => images.map((image) => image.getAttribute('alt')));
  // List and pins may come in different orders, so sorted copies are compared. Duplicates still
  // count: two equal names need two pins.
  expect(marked.toSorted()).toEqual(names.toSorted());
}

test('shows the shops near the customer, and near any town', async ({ page, context, operator }) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation(sevilla);
  await operator.script({ path: 'GetAllShops', delay: 700 });
  await page.goto('/#/NearestLocalPage');
  await expectSameShops(page, 'Sevilla');
  const figures = await rows(page).locator('.figures').allTextContents();
  // Reads 3.4 from a text such as "3.4 Km". A row without a distance makes exec return null, and
  // the test then fails with an error here.
  const distances = figures.map((text) => Number(/([\d.]+) Km/.exec(text)![1]));
  expect(distances.length).toBeGreaterThan(2);
  // The comparator makes the order numeric. The default sort compares text and would put 10 before
  // 9.
  expect(distances).toEqual(distances.toSorted((one, other) => one - other));

  await search(page).fill('val');
  await expect(page.getByRole('option')).toHaveText(['Valencia', 'Valladolid']);
  // One ArrowDown and Enter must pick the second option, Valladolid, so the first option counts as
  // active before any arrow key.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('option')).toHaveCount(0);
  await expectSameShops(page, 'Valladolid');

  const shop = rows(page).last();
  // Read before the key press, because the locator looks for the last row again on each use and
  // the list follows the map.
  const name = (await shop.locator('b').textContent())!;
  await shop.press('Enter');
  await expect(page.locator('.leaflet-popup')).toContainText(name.replace('@', ''));
  await expect(page.locator('shop-map')).toBeInViewport({ ratio: 0.9 });
  await page.getByRole('region', { name: 'Locales cercanos' }).press('ArrowLeft');
  await page.getByRole('button', { name: 'Alejar el mapa' }).click({ clickCount: 3, delay: 300 });
  await expectSameShops(page, 'Valladolid');
});

test('shows shops without the location of the customer, who can request it later', async ({
  page,
  context,
  operator,
}) => {
  await operator.script({ path: 'GetAllShops', status: 500 });
  await page.goto('/#/NearestLocalPage');
  await page.getByRole('alertdialog', { name: 'Error' }).getByRole('button').click();
  await expect(page.getByText('No hay locales en esta parte del mapa.')).toBeVisible();

  // The XML parser turns the entities into angle brackets, so the name holds the text of an image
  // tag. List and popup must both show it as plain text.
  const name = '@Tolvan &lt;img src=x onerror=alert(1)&gt;';
  const place = '<lat>40.4378</lat><lng>-3.8196</lng>';
  const xml = `<markers><marker><nomb>${name}</nomb><dir>Calle 1</dir>${place}</marker></markers>`;
  await operator.script({ path: 'GetAllShops', text: `JSONP_CALLBACK(${JSON.stringify(xml)})` });
  await page.reload();
  await expect(rows(page).locator('b')).toHaveText('@Tolvan <img src=x onerror=alert(1)>');
  // A click needs exactly one match, which holds because the scripted list has a single shop.
  await pins(page).click();
  await expect(page.locator('.leaflet-popup-content')).toHaveText(
    'Tolvan <img src=x onerror=alert(1)> Calle 1',
  );

  // The scripted reply served one request, so this reload gets the operator's usual list again.
  await page.reload();
  await expectSameShops(page, 'Madrid');
  await expect(rows(page).locator('.figures')).toHaveCount(0);
  const locate = page.getByRole('button', { name: 'Tu ubicación' });
  await locate.click();
  await page
    .getByRole('alertdialog')
    .filter({ hasText: 'No sabemos dónde estás' })
    .getByRole('button')
    .click();
  // Permission comes without a reload, so the second click on the button has to ask the browser
  // again.
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation(sevilla);
  await locate.click();
  await expectSameShops(page, 'Sevilla');
  await expect(rows(page).locator('.figures').first()).toContainText('Km');
});

test('moves the map to a location that arrives late, unless the customer has moved the map', async ({
  page,
}) => {
  // Runs before the page's own scripts on each load, the reload included. The function is sent to
  // the browser as source, so it cannot see sevilla and gets it as an argument.
  await page.addInitScript(({ latitude, longitude }) => {
    navigator.geolocation.getCurrentPosition = (onSuccess) =>
      void addEventListener('allowed', () =>
        onSuccess({ coords: { latitude, longitude } } as GeolocationPosition),
      );
  }, sevilla);
  // The stub listens only after the page has asked for the location. An event sent earlier would
  // be lost.
  const allow = () => page.evaluate(() => dispatchEvent(new Event('allowed')));
  await page.goto('/#/NearestLocalPage');
  await expectSameShops(page, 'Madrid');
  await allow();
  await expectSameShops(page, 'Sevilla');

  await page.reload();
  await expectSameShops(page, 'Madrid');
  // Zooming in counts as a move by the customer. Zooming out afterwards restores the scale, and a
  // Madrid shop in the list shows that the late location was ignored.
  await page.getByRole('button', { name: 'Acercar el mapa' }).click();
  await allow();
  await page.getByRole('button', { name: 'Alejar el mapa' }).click();
  await expect(rows(page).filter({ hasText: 'Madrid' }).first()).toBeVisible();
});

for (const [licence, town] of [
  ['mexico', 'Ciudad de México'],
  ['colombia', 'Bogotá'],
  ['panama', 'Ciudad de Panamá'],
]) {
  test(`starts with the shops of ${licence}`, async ({ page, operator }) => {
    await operator.reset({ licence });
    await page.goto('/#/NearestLocalPage?register=true');
    await expect(rows(page).filter({ hasText: town }).first()).toBeVisible();
    await expect(page.getByText('Para abrir tu cuenta')).toHaveCount(licence === 'panama' ? 1 : 0);
  });
}

test('loads shops and banners from a site without CORS, and runs no script of that site in the page', async ({
  page,
  operator,
}) => {
  const site = otherSite(operator.url);
  await operator.patch({ globals: { URLBASE_SHOPS: site, URLBASE_BANNERS: site } });
  const list = '<markers><marker><nomb>Sol</nomb><lat>40.4378</lat><lng>-3.8196</lng></marker></markers>';
  const text = `try { parent.document.title = localStorage.taken = 'taken'; } catch {}
    JSONP_CALLBACK(${JSON.stringify(list)})`;
  // The first request fails for lack of CORS headers, and a sandboxed frame then sends the second one.
  await operator.script({
    path: 'GetAllShops',
    text,
    headers: { 'Content-Type': 'text/javascript' },
    times: 2,
  });
  await page.goto('/#/NearestLocalPage');
  await expect(rows(page)).toHaveText(/Sol/);
  // Means something only after the row has appeared, since by then the script has run up to its
  // callback.
  await expect(page).not.toHaveTitle('taken');

  await page.goto('/');
  await expect(page.locator('home-banners .slide').first()).toBeVisible();
  await expect(page.locator('iframe[sandbox]')).toHaveCount(0);

  const script = encodeURIComponent(`${site}/cacheservices/home/GetAllShops`);
  await page.goto(`/assets/html/list-reader.html#${script}`);
  await expect(page.locator('head script')).toHaveCount(0);
});

test('a foreign site cannot run its script in a frame or window with the address of this site', async ({
  page,
  operator,
}) => {
  const site = otherSite(operator.url);
  const reader = `${operator.url}/assets/html/list-reader.html#${encodeURIComponent(`${site}/foreign.js`)}`;
  // Operators may not send this header yet. With it, browsers refuse to open the window.
  const headers = { 'Cross-Origin-Opener-Policy': 'unsafe-none' };
  await operator.script({ path: 'list-reader.html', headers, times: 2 });
  // Single quotes, because the link goes into a srcdoc attribute in double quotes.
  const link = `<a target=_blank href='${reader}'>Abrir</a>`;
  const text = `<html lang="es"><title>Site</title>
    <iframe title="Reader" sandbox="allow-scripts" src="${reader}"></iframe>
    <iframe title="Link" sandbox="allow-scripts allow-popups" srcdoc="${link}"></iframe>`;
  await operator.script({ path: 'foreign', text, headers: { 'Content-Type': 'text/html' } });
  await page.goto(`${site}/foreign`);
  // Starts to wait before the click, as the window could otherwise open unnoticed.
  const popup = page.waitForEvent('popup');
  await page.frameLocator('[title=Link]').getByRole('link').click();
  const opened = await popup;
  await opened.waitForLoadState();
  // A window opened from a sandboxed frame inherits the sandbox, which gives it an opaque origin,
  // written as the string null.
  expect(await opened.evaluate('origin')).toBe('null');
  expect(await operator.requests('foreign.js')).toEqual([]);
});
