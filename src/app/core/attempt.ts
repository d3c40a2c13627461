/** Returns the result of `run`, or undefined if it throws: for failures that need no message. */
export function attempt<Result>(run: () => Result): Result | undefined {
  try {
    return run();
  } catch {
    return undefined;
  }
}
