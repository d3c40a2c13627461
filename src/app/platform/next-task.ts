/** Ends the running task here and goes on in the next one, so that the browser can draw and answer meanwhile. */
export function nextTask(): Promise<unknown> {
  const { scheduler } = globalThis as { scheduler?: Partial<Scheduler> };
  return scheduler?.yield?.() ?? new Promise((resolve) => setTimeout(resolve));
}
