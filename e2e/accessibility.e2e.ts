/*
 * Checks in a real browser what people with a keyboard, a screen reader, strong zoom or special
 * system settings get from the application. The tests share a sandbox operator that is reset
 * before each of them, so none depends on the bets of another. System settings are emulated before
 * the step that they should influence, and the results are read from computed styles, accessible
 * descriptions, focus and element sizes.
 */
import { expect, test } from './fixtures.ts';
import { pickWinners } from './order-form.ts';

test.beforeEach(({ operator }) => operator.reset({ still: true }));

test('digits that are typed right after a tap on the stake are the new stake', async ({ page }) => {
  await pickWinners(page, 1);
  const stake = page.locator('stake-button button').last();
  // A trial click waits until the button can be clicked but does not click it, so the script below
  // does not act on a button that is still moving or covered.
  await stake.click({ trial: true });
  // A busy phone delivers the click and the keys without a pause.
  await stake.evaluate((button: HTMLElement) => {
    // The click, the 9 and the 0 are sent in one task of the browser, so nothing that the click
    // starts asynchronously can finish before the keys arrive.
    button.click();
    for (const key of '90') button.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  });
  await expect(stake).toContainText('90€');
});

test('the error message of a field is its accessible description', async ({ page }) => {
  await page.goto('/#/ContactPage');
  const consent = page.getByRole('checkbox');
  // The description has to be empty first; otherwise the check after the submission would prove
  // nothing.
  await expect(consent).toHaveAccessibleDescription('');
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(consent).toHaveAccessibleDescription(/política/i);
});

test('selected odds look different from others in the forced colours of the system, too', async ({
  page,
}) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await pickWinners(page, 1);
  const backgroundOf = (pressed: boolean) =>
    page
      .locator(`sb-button button[aria-pressed=${pressed}]`)
      .first()
      .evaluate((button) => getComputedStyle(button).backgroundColor);
  expect(await backgroundOf(true)).not.toBe(await backgroundOf(false));
});

test('bars leave half of the window to the content at a zoom of 400 %', async ({ page }) => {
  // A window of 1280 × 1024 has 320 × 256 CSS pixels left at 400 %, so the content needs more than
  // 128 of them in height.
  await page.setViewportSize({ width: 320, height: 256 });
  await page.goto('/#/DirectosPage');
  await expect(page.locator('page-live sb-event').first()).toBeVisible();
  const { height } = (await page.locator('page-live ion-content').boundingBox())!;
  expect(height).toBeGreaterThan(256 / 2);
});

test('Tab moves the focus from the selected odds to a button that opens the bet slip', async ({ page }) => {
  await page.goto('/');
  await page.locator('live-events sb-button button:enabled').first().press('Enter');
  const slipButton = page.locator('sb-odds').getByRole('button', { name: 'Ir al boleto' });
  await expect(slipButton).toHaveCount(1);
  await page.keyboard.press('Tab');
  await expect(slipButton).toBeFocused();
  // The click fails if another element covers the button.
  await slipButton.click();
  await expect(page.locator('bet-slip')).toBeFocused();
});

test('a dialog opens without animation when the system asks for reduced motion', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  // The wrapper has to be installed before the dialog opens. It notes the duration and still runs
  // the real animation.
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
  // The 0 makes the maximum of an empty list 0, so the test passes without animations as well as
  // with animations of no duration.
  expect(await page.evaluate('Math.max(0, ...durations)')).toBe(0);
});
