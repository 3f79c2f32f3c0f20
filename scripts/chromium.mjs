import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { must, run } from './tools.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const find = () =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((path) => existsSync(path));

/** The browser for the journeys: CHROMIUM, one on the PATH, or Debian's where it may be installed. */
export async function findChromium() {
  const found = process.env.CHROMIUM ?? find();
  if (found) return found;

  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (!mayInstall) {
    throw new Error('The browser journeys need Chromium: install it, or set CHROMIUM to its path.');
  }
  console.log('Installing Chromium …');
  await run('apt-get', ['update'], { quiet: true });
  await must('The installation of Chromium', 'apt-get', ['install', '-y', 'chromium']);
  return find();
}
