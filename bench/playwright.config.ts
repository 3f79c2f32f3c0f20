import config from '../e2e/playwright.config';

/** Runs the browser benchmarks, one at a time. */
export default {
  ...config,
  // Without the e2e tests' switches, which would change the browser that the limits were set in.
  use: { ...config.use, launchOptions: { executablePath: process.env.CHROMIUM } },
  testDir: '.',
  testMatch: '*.browser.ts',
  workers: 1,
  timeout: 300_000,
};
