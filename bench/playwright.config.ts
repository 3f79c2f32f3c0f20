import config from '../e2e/playwright.config';

/** The figures of the app in a browser, one at a time. */
export default { ...config, testDir: '.', testMatch: '*.browser.ts', workers: 1, timeout: 300_000 };
