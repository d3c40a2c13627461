import type { Page } from '@playwright/test';

/**
 * Blocks windows as Safari does: they open only in the task of a click, or in a timer callback after it. Chromium allows
 * them for five seconds after the click.
 */
export async function blockLateWindows(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const { open, setTimeout } = window;
    let hasClicked = false;
    let isAllowed = false;
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => (isAllowed = false);
    const allowInTask = () => {
      isAllowed = hasClicked;
      // The message arrives in the next task.
      port2.postMessage('');
    };
    const onClick = () => {
      hasClicked = true;
      allowInTask();
    };
    addEventListener('click', onClick, { capture: true });
    const callInTimer = (run: (...values: unknown[]) => void, delay?: number, ...values: unknown[]) =>
      setTimeout(() => {
        allowInTask();
        run(...values);
      }, delay);
    Object.assign(window, {
      setTimeout: callInTimer,
      open: (...values: Parameters<typeof open>) => (isAllowed ? open(...values) : null),
    });
  });
}
