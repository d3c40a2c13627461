import { expect, test } from './fixtures.ts';
import { pickWinners } from './order-form.ts';

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('digits that follow a tap on the stake at once are that stake', async ({ page }) => {
  await pickWinners(page, 1);
  const stake = page.locator('stake-button button').last();
  await stake.click({ trial: true });
  // As a busy phone hands them over.
  await stake.evaluate((button: HTMLElement) => {
    button.click();
    for (const key of '90') button.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  });
  await expect(stake).toContainText('90€');
});

test('a field is read with what is wrong with it', async ({ page }) => {
  await page.goto('/#/ContactPage');
  const consent = page.getByRole('checkbox');
  await expect(consent).toHaveAccessibleDescription('');
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(consent).toHaveAccessibleDescription(/política/i);
});

test('what is chosen shows in the colours of the system too', async ({ page }) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await pickWinners(page, 1);
  const groundOf = (pressed: boolean) =>
    page
      .locator(`sb-button button[aria-pressed=${pressed}]`)
      .first()
      .evaluate((button) => getComputedStyle(button).backgroundColor);
  expect(await groundOf(true)).not.toBe(await groundOf(false));
});

test('bars leave room for the page where it is enlarged four times', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 256 });
  await page.goto('/#/DirectosPage');
  await expect(page.locator('page-live sb-event').first()).toBeVisible();
  const { height } = (await page.locator('page-live ion-content').boundingBox())!;
  expect(height).toBeGreaterThan(256 / 2);
});

test('from the odds just chosen one key leads to the slip', async ({ page }) => {
  await page.goto('/');
  await page.locator('live-events sb-button button:enabled').first().press('Enter');
  const wayOn = page.locator('sb-odds').getByRole('button', { name: 'Ir al boleto' });
  await expect(wayOn).toHaveCount(1);
  await page.keyboard.press('Tab');
  await expect(wayOn).toBeFocused();
  // Whatever lay over it would take the press.
  await wayOn.click();
  await expect(page.locator('bet-slip')).toBeFocused();
});

test('a dialog opens without motion for customers who ask their system for less', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.evaluate(() => {
    const durations: unknown[] = [];
    Object.assign(globalThis, { durations });
    const { animate } = Element.prototype;
    Element.prototype.animate = function (frames, options) {
      durations.push(typeof options === 'object' ? options.duration : options);
      return animate.call(this, frames, options);
    };
  });
  await page.evaluate('rootComponentRef.component.openLogin()');
  await expect(page.locator('login-page')).toBeVisible();
  expect(await page.evaluate('Math.max(0, ...durations)')).toBe(0);
});
