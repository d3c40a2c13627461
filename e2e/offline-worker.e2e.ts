import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from './fixtures.ts';

const worker = '/offline-worker.js';

/** Registers the worker as the push SDK does, and reloads the page under its control. */
async function openWithWorker(page: Page, address = worker): Promise<void> {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  const workers = () => page.evaluate(async () => (await navigator.serviceWorker.getRegistrations()).length);
  await expect.poll(workers, 'the page unregisters the workers of earlier starts').toBe(0);
  await page.evaluate(async (script) => {
    await navigator.serviceWorker.register(script);
    await navigator.serviceWorker.ready;
  }, address);
  await page.reload();
  await expect(page.locator('home-page')).toBeVisible();
  expect(await page.evaluate(() => navigator.serviceWorker.controller?.state)).toBe('activated');
}

const caches = (page: Page) => page.evaluate(() => globalThis.caches.keys());

test('the worker caches files, but neither pages nor replies of the servers', async ({ page, operator }) => {
  await openWithWorker(page);
  await operator.script({ path: '/missing.png', status: 404, times: 2 });
  for (const [path, requests] of [
    ['/assets/img/SponsorsLogo.png', 1],
    ['/missing.png', 2],
    ['/config.js', 2],
    ['/tvexonline/account/GetCurrentUser', 2],
    ['/tvexonlineSSTCasino/home/SessionActivate', 2],
    ['/checkreceivemailmvc/home/index', 2],
    ['/JackpotServices.AppService/api/BlueRibbonJackpot/GetPlayerJackpots', 2],
    ['/any/other/server', 2],
  ] as const) {
    const address = `${path}?from=test`;
    for (let i = 0; i < 2; i++) {
      await page.evaluate(async (from) => void (await (await fetch(from)).text()), address);
      await page.waitForTimeout(50); // The worker may reply before it has written the cache.
    }
    const received = (await operator.requests(path)).filter(({ query }) => query.from);
    expect(received, path).toHaveLength(requests);
  }
  await operator.script({ path: '/', text: '<html lang="es"><title>New</title><h1>New</h1>' });
  await page.reload();
  await expect(page).toHaveTitle('New');
});

test('an HTML page in place of a script is not cached, and not used from an old cache', async ({
  page,
  operator,
}) => {
  await openWithWorker(page);
  const path = '/assets/sportradar/js/script.js';
  const text = (address = path) =>
    page.evaluate(async (from) => (await (await fetch(from)).text()).slice(0, 6), address);
  await operator.script({ path, text: '<html lang="es">', headers: { 'content-type': 'text/html' } });
  expect(await text()).toBe('<html ');
  expect(await text()).not.toBe('<html ');

  const cached = `${path}?cached=before`;
  await page.evaluate(async (address) => {
    const cache = await globalThis.caches.open('read-through-cache-v1');
    await cache.put(address, new Response('<html>', { headers: { 'content-type': 'text/html' } }));
  }, cached);
  for (let i = 0; i < 3; i++) expect(await text(cached)).not.toBe('<html>');
  expect((await operator.requests(path)).filter(({ query }) => query.cached)).toHaveLength(1);
});

test('a new version of the worker deletes the cache of the old one', async ({ page, operator }) => {
  await openWithWorker(page);
  expect(await caches(page)).toEqual(['read-through-cache-v1']);
  const script = readFileSync(join(import.meta.dirname, '../dist/app', worker), 'utf8');
  const next = script.replace(/read-through-cache-v\$\{\w+\}|read-through-cache-v1/, 'read-through-cache-v2');
  expect(next).not.toBe(script);
  await operator.script({
    path: worker,
    text: next,
    headers: { 'content-type': 'text/javascript' },
    times: 9,
  });
  await openWithWorker(page);
  await expect.poll(() => caches(page)).toEqual(['read-through-cache-v2']);
});

test('the worker loads the push SDK from its configured origin only', async ({ page, operator }) => {
  await operator.patch({ globals: { PUSH_KIT_ORIGIN: operator.url } });
  const otherOrigin = operator.url.replace('127.0.0.1', 'localhost');
  await operator.script({
    path: 'kit.js',
    text: '',
    headers: { 'content-type': 'text/javascript' },
    times: 2,
  });
  for (const sdk of [`${otherOrigin}/their-kit.js`, `${operator.url}/our-kit.js`]) {
    await openWithWorker(page, `${worker}?ref=${encodeURIComponent(sdk)}`);
  }
  expect((await operator.requests('kit.js')).map(({ path }) => path)).toEqual(['/our-kit.js']);
});
