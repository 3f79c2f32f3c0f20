import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { must, run } from './tools.mjs';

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
 * Sets CHROMIUM, the browser for the journeys, where it isn't set: one that is there, or Debian's
 * where it may be installed. Else the journeys' own tool fetches one.
 */
export async function provideChromium() {
  process.env.CHROMIUM ??= find() ?? '';
  if (process.env.CHROMIUM) return;

  console.log('Installing Chromium …');
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    await run('apt-get', ['update']);
    await must('The installation of Chromium', 'apt-get', ['install', '-y', 'chromium']);
    process.env.CHROMIUM = find() ?? '';
  } else {
    await must('The installation of Chromium', 'playwright', ['install', 'chromium']);
  }
}
