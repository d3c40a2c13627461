import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test } from './fixtures.ts';
import { loadOrderForm, pickWinners } from './order-form.ts';

const slip = (page: Page) => page.locator('tolvan-ticket');

/** Opens the older bet slip by its function, since nothing in the application links to it. */
async function open(page: Page, count: number): Promise<void> {
  await openSession(page, 'lucia');
  await pickWinners(page, count);
  await page.evaluate('rootComponentRef.zone.run(() => rootComponentRef.component.openBetSlip())');
  await expect(slip(page).locator('ticket-selection')).toHaveCount(count);
}

async function typeStake(page: Page, stake: string): Promise<void> {
  if (!isPhone(page)) return slip(page).getByLabel('Importe', { exact: true }).fill(stake);
  await slip(page).getByRole('button', { name: 'Importe' }).click();
  await expect(slip(page).locator('cd-keyboard')).toBeVisible();
  await page.keyboard.type(stake);
  await page.keyboard.press('Enter');
}

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('the older bet slip bets on the checked selections, at the typed stake', async ({ page, operator }) => {
  await open(page, 3);
  await slip(page).getByRole('button', { name: 'Combinada' }).click();
  await slip(page).getByRole('checkbox').nth(0).click();
  await expect(slip(page)).toContainText('No entra en la apuesta');
  await typeStake(page, '25');
  const bet = slip(page).getByRole('button', { name: /^Apostar/ });
  await expect.poll(async () => (await operator.requests('ChangeTotal')).at(-1)?.query['total']).toBe('25');
  await expect(bet).not.toHaveAttribute('aria-disabled');
  await expect(slip(page).locator('.settling')).toHaveCount(0);
  await bet.click();
  await expect(slip(page)).toContainText('Tu apuesta ha sido aceptada.');
  await expect(slip(page)).toContainText('25€');
  await expect(slip(page).locator('ticket-selection')).toHaveCount(2);
  await slip(page).getByRole('button', { name: 'Seguir apostando' }).click();
  await expect(slip(page)).toHaveCount(0);
  await expect.poll(async () => (await loadOrderForm(page)).LineItems).toEqual([]);
  expect(await operator.requests('closebet')).toHaveLength(1);
});

test('a bet that the traders have to approve continues in the usual bet slip', async ({ page, operator }) => {
  await operator.patch({ traders: ['offer'] });
  await open(page, 1);
  await slip(page)
    .getByRole('button', { name: /^Apostar/ })
    .click();
  await expect(slip(page)).toHaveCount(0);
  await expect(page.locator('ticket-outcome')).toContainText('Aprobación Requerida');
  expect((await loadOrderForm(page)).LineItems).toHaveLength(1);
});

test('in Colombia a placed bet can be printed', async ({ page, operator, isMobile }) => {
  test.skip(isMobile, 'not on phones');
  await operator.reset({ licence: 'colombia', still: true });
  await open(page, 1);
  await slip(page)
    .getByRole('button', { name: /^Apostar/ })
    .click();
  const printed = page.waitForEvent('popup');
  await slip(page).getByRole('button', { name: 'Imprimir' }).click();
  const paper = (await printed).locator('body');
  await expect(paper).toContainText('AUTORIZA COLJUEGOS');
  await expect(paper).toContainText('Número de boleto');
  await expect(paper).not.toContainText('Imprimir');
  await (await printed).close();
});
