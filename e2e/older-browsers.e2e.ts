import { otherSite } from '../sandbox/areas/provider.ts';
import { expect, openSession, test } from './fixtures.ts';
import { findDefect } from './page-defects.ts';
import { linksToAllPages, openLink } from './page-links.ts';

/** Functions that the oldest supported version of Safari lacks. */
const newerFunctions = [
  'AbortSignal.any',
  'Element.prototype.checkVisibility',
  'HTMLElement.prototype.hidePopover',
  'HTMLElement.prototype.popover',
  'HTMLElement.prototype.showPopover',
  'HTMLElement.prototype.togglePopover',
  'Iterator.prototype.filter',
  'Iterator.prototype.map',
  'Iterator.prototype.some',
  'Iterator.prototype.toArray',
  'Map.groupBy',
  'Object.groupBy',
  'Promise.try',
  'Promise.withResolvers',
  'Set.prototype.difference',
  'Set.prototype.intersection',
  'Set.prototype.union',
  'URL.canParse',
  'URL.parse',
  'requestIdleCallback',
  'scheduler',
];

const mainPages = [
  'HomePage',
  'DirectosPage',
  'TodayPage',
  'SportEventsPage',
  'MercadosPage',
  'CasinoPage',
  'misApuestasPage',
  'CashierPage',
];

test('the main pages and the details of the balance open in the oldest supported browsers', async ({
  page,
}) => {
  await page.addInitScript(newerFunctions.map((name) => `delete globalThis.${name};`).join(''));
  await openSession(page, 'lucia');
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  const details = page.locator('balance-detail');
  await page.locator('tolvan-navbar .money button').click();
  await expect(details).toBeInViewport({ ratio: 1 });
  // A click fails if another element covers the text.
  await details.getByText('Total').click();
  await page.evaluate(() => location.assign('#/LanguagePage'));
  await expect(details).toHaveCount(0);
  for (const link of await linksToAllPages(page)) {
    if (!mainPages.includes(link.page)) continue;
    await test.step(link.address, async () => {
      await openLink(page, link);
      await expect.poll(() => findDefect(page)).toBeUndefined();
    });
  }
});

test('payment gateways open in the oldest supported browsers', async ({ page, operator }) => {
  await page.addInitScript('delete URL.canParse;');
  const gateway = `${otherSite(operator.url)}/gateway`;
  await operator.script({ path: '/gateway', text: '<html lang="es"><title>Pago</title><p>Pago</p>' });
  await page.goto(`/assets/html/payuform.html?amount=20&url=${encodeURIComponent(gateway)}`);
  await page.waitForURL(gateway);
});

test('the offline worker runs in the oldest supported browsers', async ({ page, operator }) => {
  await operator.patch({ globals: { PUSH_KIT_ORIGIN: operator.url } });
  const headers = { 'content-type': 'text/javascript' };
  const script = await (await page.request.get('/offline-worker.js')).text();
  await operator.script({ path: '/offline-worker.js', text: `delete URL.canParse;${script}`, headers });
  await operator.script({ path: '/push-kit.js', text: '', headers });
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(
    (kit) => navigator.serviceWorker.register(`/offline-worker.js?ref=${encodeURIComponent(kit)}`),
    `${operator.url}/push-kit.js`,
  );
  expect(await operator.requests('/push-kit.js')).toHaveLength(1);
});
