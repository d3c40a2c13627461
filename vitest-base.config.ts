import { defineConfig } from 'vitest/config';
import type { Reporter } from 'vitest/node';

/** Lists the tests that passed only when they were retried, as Playwright does. */
const flakyTests: Reporter = {
  onTestRunEnd(modules) {
    const flaky = modules
      .flatMap((module) => [...module.children.allTests()])
      .filter((test) => test.diagnostic()?.flaky);
    if (!flaky.length) return;
    const names = flaky.map((test) => `    ${test.module.relativeModuleId} › ${test.fullName}`);
    console.log([`  ${flaky.length} flaky`, ...names].join('\n'));
  },
};

// Shared by the tests of the simulated operator and those of the application. The timeouts (in milliseconds) are long
// enough for a busy machine.
export default defineConfig({
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } },
    retry: 1,
    reporters: ['default', flakyTests],
  },
});
