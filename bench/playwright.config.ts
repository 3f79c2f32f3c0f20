import config from '../e2e/playwright.config';

/** Runs the benchmarks that need a browser or a phone's script, one at a time. */
export default {
  ...config,
  // Without the e2e tests' switches, which would change the browser that the limits were set in.
  use: { ...config.use, launchOptions: { executablePath: process.env.CHROMIUM } },
  testDir: '.',
  testMatch: ['*.browser.ts', '*.phone.ts'],
  workers: 1,
  timeout: 300_000,
};
