import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run, runOrThrow } from './tools.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const applications = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
];

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const paths = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  return [...paths, ...applications].find((path) => existsSync(path));
}

/**
 * Points CHROMIUM, if unset, at the browser for the e2e tests: an installed one, or else Debian's
 * package when running as root. Otherwise Playwright downloads its own.
 */
export async function provideChromium() {
  process.env.CHROMIUM ??= find() ?? '';
  if (process.env.CHROMIUM) return;

  console.log('Installing Chromium …');
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    await run('apt-get', ['update']);
    await runOrThrow('The installation of Chromium', 'apt-get', ['install', '-y', 'chromium']);
    process.env.CHROMIUM = find() ?? '';
  } else {
    await runOrThrow('The installation of Chromium', 'playwright', ['install', 'chromium']);
  }
}
