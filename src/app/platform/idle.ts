/** Resolves when the browser is idle, after 500 ms at the latest. */
export function whenIdle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 500 });
    else setTimeout(resolve, 20);
  });
}

export const sleep = (timeMs: number) => new Promise<undefined>((resolve) => setTimeout(resolve, timeMs));
