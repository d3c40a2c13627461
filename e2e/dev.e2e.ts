import { expect, test } from '@playwright/test';
import { spawn } from 'node:child_process';
import { join } from 'node:path';

test('"npm run dev" shows the application, and loads it once', async ({ page }) => {
  // A busy machine needs minutes for the build.
  test.slow();
  // The server takes two ports. These are below the range that the system assigns to other programs.
  const port = 20_000 + (process.pid % 5000) * 2;
  const url = `http://localhost:${port}/`;
  const output: Buffer[] = [];
  const dev = spawn(process.execPath, [join(import.meta.dirname, '../scripts/dev.mjs')], {
    // The build that all browser tests need has already checked the types.
    env: { ...process.env, PORT: String(port), NG_BUILD_TYPE_CHECK: '0' },
  });
  for (const stream of [dev.stdout, dev.stderr]) stream.on('data', (data) => output.push(data));
  try {
    const isUp = () =>
      fetch(url).then(
        ({ ok }) => ok,
        () => false,
      );
    await expect.poll(isUp, { message: 'the server answers', timeout: 300_000 }).toBe(true);
    let loads = 0;
    let isConnected = false;
    page.on('domcontentloaded', () => (loads += 1));
    page.on('websocket', (socket) => {
      if (new URL(socket.url()).pathname === '/') socket.on('framereceived', () => (isConnected = true));
    });
    await page.goto(url);
    // A page that cannot connect to the live reload loads again.
    await expect.poll(() => isConnected || loads > 1).toBe(true);
    expect(loads, 'loads of the page').toBe(1);
    await expect(page.locator('home-page')).toBeVisible();
    expect(loads, 'loads of the page').toBe(1);
  } catch (failure) {
    console.log(Buffer.concat(output).toString());
    throw failure;
  } finally {
    dev.kill();
  }
});
