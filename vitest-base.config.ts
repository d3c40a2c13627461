import { defineConfig } from 'vitest/config';

// What the stand-in's tests and those of the application have in common: time enough on a machine that others keep busy.
export default defineConfig({
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } },
    // The report names what needed a second try.
    retry: process.env['CI'] ? 2 : 0,
  },
});
