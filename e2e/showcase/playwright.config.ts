import config from '../playwright.config';

/** Runs the script that takes the README's screenshot, which is not part of the tests. */
export default { ...config, testDir: '.', testMatch: 'takePicture.ts', timeout: 120_000 };
