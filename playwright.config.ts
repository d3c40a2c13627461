import { defineConfig, devices } from '@playwright/test';
import { availableParallelism } from 'node:os';
import { findChromium } from './scripts/chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  globalSetup: './e2e/check-build.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  // Each worker keeps one core busy. The other cores are left to the servers and other programs.
  workers: Math.min(6, Math.ceil(availableParallelism() * 0.75)),
  forbidOnly: Boolean(process.env.CI),
  // Tests that pass only when they are retried are listed as "flaky" at the end of the run: find the cause.
  retries: 1,
  // In milliseconds; long enough for a machine that is busy with other programs.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    launchOptions: { executablePath: findChromium() },
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
  },
  projects: [
    { name: 'phone', use: { ...devices['Pixel 7'], viewport: { width: 390, height: 844 } } },
    {
      name: 'desktop',
      // These tests do not depend on the size of the screen.
      testIgnore: /(boot|dev|idle|native-shells|offline-worker|session-events|tabs|trackers)\.e2e\.ts$/,
      use: { viewport: { width: 1440, height: 900 } },
    },
  ],
});
