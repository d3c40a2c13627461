import { defineConfig, devices } from '@playwright/test';
import { availableParallelism } from 'node:os';
import { findChromium } from './scripts/chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  globalSetup: './e2e/check-build.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  // Each keeps one core busy; the rest is for whatever else the machine does.
  workers: Math.min(6, Math.ceil(availableParallelism() * 0.75)),
  forbidOnly: Boolean(process.env.CI),
  // The end of the run names tests that passed only at their second try as "flaky": find the cause.
  retries: 1,
  // For machines that others keep busy. Tests set no limits of their own.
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
      // These behave alike on every screen.
      testIgnore: /(boot|dev|idle|native-shells|offline-worker|session-events|tabs|trackers)\.e2e\.ts$/,
      use: { viewport: { width: 1440, height: 900 } },
    },
  ],
});
