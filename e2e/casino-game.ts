import type { FrameLocator, Page } from '@playwright/test';
import { expect, isPhone } from './fixtures.ts';

/** Fills in the form that stands before a slot. */
export async function setLimits(page: Page): Promise<void> {
  const form = page.locator('slots-config-page');
  await expect(form.getByRole('button', { name: 'Empezar a jugar' })).toBeDisabled();
  await form.getByRole('button', { name: '30 min' }).click();
  await form.getByRole('textbox', { name: 'Límite de gasto' }).fill('20');
  await form.getByRole('button', { name: '5 min', exact: true }).click();
  await form.getByRole('button', { name: 'Empezar a jugar' }).click();
}

/** Where the game is played that a press starts: in a page of the application, or on desktops in a window. */
export async function gameAfter(page: Page, press: () => Promise<void>): Promise<FrameLocator | Page> {
  if (isPhone(page)) {
    await press();
    // Browsers lead no press into a frame of a page that is yet to appear.
    await expect(page.locator('slotsgame-page')).toHaveCSS('opacity', '1');
    return page.frameLocator('slotsgame-page iframe');
  }
  const [opened] = await Promise.all([page.context().waitForEvent('page'), press()]);
  return opened;
}

/** Some games leave the way out to the application. */
export async function leaveGame(page: Page, game: FrameLocator | Page): Promise<void> {
  const wayOut = page.locator('slotsgame-page > button');
  if (await wayOut.isVisible()) return wayOut.click();
  // A window may be gone before the click has ended.
  const exit = game.getByRole('button', { name: 'Salir del juego' }).click();
  await (isPhone(page) ? exit : exit.catch(() => undefined));
}
