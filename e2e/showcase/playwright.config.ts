import config from '../playwright.config';

/** No test: a journey that takes the README's picture. */
export default { ...config, testDir: '.', testMatch: 'takePicture.ts', timeout: 120_000 };
