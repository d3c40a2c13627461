import { defineConfig } from 'vitest/config';
import type { Reporter } from 'vitest/node';

/** Names the tests that passed only at their second try, as Playwright does. */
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

// Shared by the tests of the stand-in and those of the application. The limits leave time for a busy machine.
export default defineConfig({
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } },
    retry: 1,
    reporters: ['default', flakyTests],
  },
});
