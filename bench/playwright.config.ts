import config from '../e2e/playwright.config';

/** Runs the browser benchmarks, one at a time. */
export default { ...config, testDir: '.', testMatch: '*.browser.ts', workers: 1, timeout: 300_000 };
