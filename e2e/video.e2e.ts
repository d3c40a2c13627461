/*
 * Runs the video player through a race and a live match in a real browser. Both tests reset the
 * simulated operator first, then steer its answers through `operator` while the page is used
 * through visible controls. Playback is proved by the time of the video element, and the state of
 * the player by its classes and by how many exist. The steps build on each other, because one
 * player is followed across several pages.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';

const player = (page: Page) => page.locator('video-player');
/**
 * Reads the position once, in seconds. Callers poll it, since a video that has just opened still
 * reports 0.
 */
const time = (page: Page) =>
  player(page)
    .locator('video')
    .evaluate((video: HTMLVideoElement) => video.currentTime);

test('the video of a race plays on its race card and on other pages, until it is closed', async ({
  page,
  operator,
}) => {
  await operator.reset({ still: true });
  await openSession(page, 'lucia');
  await page.goto('/#/HorsesPage?SportHandle=greyhound_racing');
  await page.locator('page-race sb-prematch-item button', { hasText: 'Thornbury Park' }).last().click();
  await page.getByRole('button', { name: 'Video Live' }).click();
  await expect.poll(() => time(page)).toBeGreaterThan(0);
  await expect(player(page)).toHaveClass(/attached/);
  await player(page).hover();
  await player(page).getByRole('button', { name: 'Ir al evento' }).click();
  await expect(player(page)).toHaveClass(/free|docked/);
  await expect(page.locator('page-race-market .runner').first()).toBeVisible();
  // Only the part after the hash changes, so the document is not loaded again and the player can
  // survive the change of page.
  await page.goto('/#/UltimoMinutoPage');
  await expect(player(page)).toHaveClass(/free|docked/);
  await expect.poll(() => time(page)).toBeGreaterThan(0);
  await page.goto('/#/HorsesPage?SportHandle=greyhound_racing');
  await expect(page.locator('page-race')).toBeVisible();
  await player(page).hover();
  await player(page).getByRole('button', { name: 'Ir al evento' }).click();
  // The count below is already 1 before the click takes effect. Without this pause, a second race
  // page that opens late would go unnoticed.
  await page.waitForTimeout(500);
  await expect(page.locator('page-race')).toHaveCount(1);
  await player(page).hover();
  await player(page).getByRole('button', { name: 'Cerrar' }).click();
  await expect(player(page)).toHaveCount(0);
});

test('the video of a match requires a login, does not start after the page was left, and ends with the session', async ({
  page,
  operator,
}) => {
  await operator.reset({ now: '2027-03-10T18:00:00Z' });
  await operator.patch({ globals: { LIVE_RT: 500 } });
  // A locator is looked up again at each use, so it can be defined before the market page exists
  // and serves for later visits too.
  const video = page.locator('page-live-market').getByRole('button', { name: 'Video Live' });
  const openMatch = async () => {
    await page.goto('/#/DirectosPage');
    await page.locator('page-live').getByRole('button', { name: 'Video Live' }).click();
    await page.locator('page-live sb-event').first().getByRole('button').first().click();
  };
  await openMatch();
  // This click comes before the login. The video has to start after it without a second click.
  await video.click();
  await page.getByLabel('Usuario').fill('lucia');
  await page.getByLabel('Contraseña', { exact: true }).fill('demo1234');
  await page.getByLabel('Contraseña', { exact: true }).press('Enter');
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect.poll(() => time(page)).toBeGreaterThan(0);
  // The footer is rendered when it is scrolled into view.
  await page.locator('page-live-market .footer-place').scrollIntoViewIfNeeded();
  await page.locator('page-live-market tolvan-footer').getByRole('link', { name: 'Ayuda' }).click();
  await player(page).hover();
  await player(page).getByRole('button', { name: 'Ir al evento' }).click();
  await expect(video).toBeVisible();
  await expect(page.locator('page-live-market')).toHaveCount(1);
  await player(page).hover();
  await player(page).getByRole('button', { name: 'Cerrar' }).click();

  for (const path of ['GetStreamingUrl', 'GetBetRadarStreamingInfo'])
    await operator.script({ path, held: true });
  // Waiting begins before the click, because a request sent earlier would be missed. Either
  // address will do.
  await Promise.all([page.waitForRequest(/GetStreamingUrl|GetBetRadarStreamingInfo/), video.click()]);
  await page.goto('/#/UltimoMinutoPage');
  await expect(page.locator('last-minute-page')).toBeVisible();
  await operator.release();
  // The held answers arrive only now, after the page was left. The pause gives a wrongly started
  // player time to appear, as a count of 0 would otherwise pass at once.
  await page.waitForTimeout(500);
  await expect(player(page)).toHaveCount(0);

  await openMatch();
  await video.click();
  await expect(player(page)).toBeVisible();
  await operator.script({ path: 'GetGamesLive', status: 401 });
  await page.getByRole('alertdialog').getByRole('button').click();
  await expect(player(page)).toHaveCount(0);
});
