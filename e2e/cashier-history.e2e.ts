/*
 * Browser tests that cancel a pending withdrawal from its detail, and check that a new filter also
 * refreshes the balance. Both log in as lucia, whose balance starts at 250€, and open the history
 * by its link. Changes on the server are made outside the page, by a direct request or by the
 * operator.
 */
import { expect, openSession, test } from './fixtures.ts';

test('a pending withdrawal can be cancelled in the history of payments', async ({ page }) => {
  await openSession(page, 'lucia');
  // This request shares the cookies of the page, so the withdrawal belongs to lucia. It has to
  // exist before the history loads.
  await page.request.get(
    '/TransactionApi/Payments/CreateHalCashPayment?amt=40&phonenumber=600123456&pin=1234',
  );
  await page.goto('/#/CashierPage?section=history');
  const rows = page.locator('cs-history-item');
  await expect(rows).toHaveCount(6);
  await page.getByLabel('Estado').selectOption('Pendientes');
  await expect(rows).toHaveCount(1);
  await rows.getByRole('button', { name: 'Ver' }).click();
  const detail = page.locator('page-cashier-history-detail');
  await expect(detail).toContainText('Hal-cash');
  await detail.getByRole('button', { name: 'Cancelar' }).click();
  await page.getByRole('button', { name: 'Sí' }).click();
  const message = page.getByRole('alertdialog', { name: 'COBRO CANCELADO' });
  // The 40€ are back: 250 - 40 = 210 while pending, then 250 again.
  await expect(message).toContainText('250€');
  await message.getByRole('button').click();
  await expect(rows).toHaveCount(6);
  await expect(rows.first()).toContainText('Cancelada');
});

test('the history of payments updates the balance, which may include a deposit in a shop', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  await page.goto('/#/CashierPage?section=history');
  const balance = (amount: string) =>
    page.getByText(amount, { exact: true }).filter({ visible: true }).first();
  await expect(balance('250€')).toBeVisible();
  await operator.patch({ customer: { username: 'lucia', balance: 290 } });
  await page.getByLabel('Estado').selectOption('Pendientes');
  await expect(balance('290€')).toBeVisible();
});
