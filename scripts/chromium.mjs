import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run, runOrThrow } from './tools.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const applications = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
];

async function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const paths = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  for (const path of [...paths, ...applications].filter((path) => existsSync(path))) {
    // Ubuntu's package is only a script, which fails without a snap.
    const { code } = await run(path, ['--version']);
    if (code === 0) return path;
  }
}

/**
 * Points CHROMIUM, if unset, at the browser for the e2e tests: an installed one, or else Debian's
 * package when running as root. Otherwise, and on Ubuntu, Playwright downloads its own.
 */
export async function provideChromium() {
  process.env.CHROMIUM ??= (await find()) ?? '';
  if (process.env.CHROMIUM) return;

  console.log('Installing Chromium …');
  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (canInstall && !/^ID=ubuntu$/m.test(readFileSync('/etc/os-release', 'utf8'))) {
    await run('apt-get', ['update']);
    await runOrThrow('The installation of Chromium', 'apt-get', ['install', '-y', 'chromium']);
    process.env.CHROMIUM = (await find()) ?? '';
  } else {
    const args = ['install', 'chromium', ...(canInstall ? ['--with-deps'] : [])];
    await runOrThrow('The installation of Chromium', 'playwright', args);
  }
}
