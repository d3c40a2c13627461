/** Continues in a new task, so that the browser can render and handle input in between. */
export function nextTask(): Promise<unknown> {
  const { scheduler } = globalThis as { scheduler?: Partial<Scheduler> };
  return scheduler?.yield?.() ?? new Promise((resolve) => setTimeout(resolve));
}
