/** Ends when the processor has nothing more urgent to do. Busy pages never rest, so that it ends after a while in any case. */
export function whenIdle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 500 });
    else setTimeout(resolve, 20);
  });
}

/** Ends after so many milliseconds. */
export const sleep = (time: number) => new Promise<undefined>((resolve) => setTimeout(resolve, time));
