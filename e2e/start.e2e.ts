import { expect, test } from './fixtures.ts';

test('the application starts on its home page', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
});
