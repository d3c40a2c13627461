import type { FrameLocator, Page } from '@playwright/test';
import { expect, isPhone } from './fixtures.ts';

/** Fills in the customer's limits in the form that opens before a slot, and starts the game. */
export async function setLimits(page: Page): Promise<void> {
  const form = page.locator('slots-config-page');
  await expect(form.getByRole('button', { name: 'Empezar a jugar' })).toBeDisabled();
  await form.getByRole('button', { name: '30 min' }).click();
  // The typed amount replaces the one that the field contains.
  await form.getByRole('textbox', { name: 'Límite de gasto' }).click();
  await page.keyboard.type('20');
  await form.getByRole('button', { name: '5 min', exact: true }).click();
  await form.getByRole('button', { name: 'Empezar a jugar' }).click();
}

/** Opens a game by the action `start`, and returns where it runs: a frame on phones, a window of its own on desktops. */
export async function openGame(page: Page, start: () => Promise<void>): Promise<FrameLocator | Page> {
  if (isPhone(page)) {
    await start();
    // Browsers send no clicks to a frame as long as its page is transparent.
    await expect(page.locator('slotsgame-page')).toHaveCSS('opacity', '1');
    return page.frameLocator('slotsgame-page iframe');
  }
  const [opened] = await Promise.all([page.context().waitForEvent('page'), start()]);
  return opened;
}

/** Leaves a game by its own button, or by that of the application where the game has none. */
export async function leaveGame(page: Page, game: FrameLocator | Page): Promise<void> {
  const exitButton = page.locator('slotsgame-page > button');
  if (await exitButton.isVisible()) return exitButton.click();
  // The window may close before Playwright has finished the click.
  const exit = game.getByRole('button', { name: 'Salir del juego' }).click();
  await (isPhone(page) ? exit : exit.catch(() => undefined));
}
