/*
 * Completes the slot form from top to bottom and starts the game, after checking that the start
 * button is disabled while nothing is chosen.
 */
import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

/** Fills in the form that stands before a slot. */
export async function setLimits(page: Page): Promise<void> {
  const form = page.locator('slots-config-page');
  await expect(form.getByRole('button', { name: 'Empezar a jugar' })).toBeDisabled();
  await form.getByRole('button', { name: '30 min' }).click();
  await form.getByRole('textbox', { name: 'Límite de gasto' }).fill('20');
  // Without `exact`, a name such as "15 min" would match, too.
  await form.getByRole('button', { name: '5 min', exact: true }).click();
  await form.getByRole('button', { name: 'Empezar a jugar' }).click();
}
