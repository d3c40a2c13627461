import type { Page } from '@playwright/test';

/** The last part of a page to be drawn, some seconds after the others. */
export const waitForFooter = (page: Page) =>
  page.locator('ion-nav tolvan-footer').last().waitFor({ state: 'attached' });

/** What lives in the page once everything that nobody holds is gone. */
export async function measure(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const metrics: { name: string; value: number }[] = [];
  for (let i = 0; i < 8; i++) {
    await devtools.send('HeapProfiler.collectGarbage');
    metrics.push(...(await devtools.send('Performance.getMetrics')).metrics);
  }
  await devtools.detach();
  // The page goes on meanwhile: the least is what it holds for good.
  const metric = (wanted: string) =>
    Math.min(...metrics.filter(({ name }) => name === wanted).map(({ value }) => value));
  return {
    timers: await page.evaluate(() => (globalThis as never as { timers: Set<number> }).timers.size),
    listeners: metric('JSEventListeners'),
    elements: metric('Nodes'),
    megabytes: metric('JSHeapUsedSize') / 1e6,
  };
}

/** An init script: keeps a list of the timers that are still to run. */
export function countTimers(): void {
  const timers = new Set<number>();
  const { setTimeout: once, setInterval: often, clearTimeout: end } = window;
  Object.assign(window, {
    timers,
    setTimeout(run: (...values: unknown[]) => void, ...rest: unknown[]) {
      const done = (...values: unknown[]) => {
        timers.delete(timer);
        run(...values);
      };
      const timer: number = Reflect.apply(once, window, [done, ...rest]);
      timers.add(timer);
      return timer;
    },
    setInterval(...values: unknown[]) {
      const timer: number = Reflect.apply(often, window, values);
      timers.add(timer);
      return timer;
    },
    clearTimeout: stop,
    clearInterval: stop,
  });

  function stop(timer?: number): void {
    if (timer !== undefined) timers.delete(timer);
    end(timer);
  }
}
