import type { Page } from '@playwright/test';

/** Waits for the part of a page that is rendered last, some seconds after the others. */
export const waitForFooter = (page: Page) =>
  page.locator('ion-nav tolvan-footer').last().waitFor({ state: 'attached' });

/** Counts what the page holds after a garbage collection, to find memory leaks. Needs `countTimers` as an init script. */
export async function measure(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const metrics: { name: string; value: number }[] = [];
  for (let i = 0; i < 8; i++) {
    await devtools.send('HeapProfiler.collectGarbage');
    metrics.push(...(await devtools.send('Performance.getMetrics')).metrics);
  }
  await devtools.detach();
  // The page creates temporary objects meanwhile: the lowest value contains the fewest of them.
  const lowest = (metric: string) =>
    Math.min(...metrics.filter(({ name }) => name === metric).map(({ value }) => value));
  return {
    timers: await page.evaluate(() => (globalThis as never as { timers: Set<number> }).timers.size),
    listeners: lowest('JSEventListeners'),
    elements: lowest('Nodes'),
    megabytes: lowest('JSHeapUsedSize') / 1e6,
  };
}

/** Init script: keeps the ids of all pending timers in `window.timers`. */
export function countTimers(): void {
  const timers = new Set<number>();
  const { setTimeout: startTimeout, setInterval: startInterval, clearTimeout: clearTimer } = window;
  Object.assign(window, {
    timers,
    setTimeout(run: (...values: unknown[]) => void, ...rest: unknown[]) {
      const done = (...values: unknown[]) => {
        timers.delete(timer);
        run(...values);
      };
      const timer: number = Reflect.apply(startTimeout, window, [done, ...rest]);
      timers.add(timer);
      return timer;
    },
    setInterval(...values: unknown[]) {
      const timer: number = Reflect.apply(startInterval, window, values);
      timers.add(timer);
      return timer;
    },
    clearTimeout: stop,
    clearInterval: stop,
  });

  function stop(timer?: number): void {
    if (timer !== undefined) timers.delete(timer);
    clearTimer(timer);
  }
}
