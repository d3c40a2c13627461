/** The result of `run`, or nothing when it fails: for what may go wrong without anybody being told. */
export function attempt<Result>(run: () => Result): Result | undefined {
  try {
    return run();
  } catch {
    return undefined;
  }
}
