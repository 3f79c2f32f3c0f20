import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import test from 'node:test';
import { fileURLToPath } from 'node:url';

const script = fileURLToPath(new URL('phone.mjs', import.meta.url));

const java = (version: string) => ({ 'bin/java': `openjdk version "${version}" 2026-10-20` });
const xcode = (version: string) => ({ 'bin/xcodebuild': `Xcode ${version}` });

const noSDK = 'the Android SDK (set ANDROID_HOME)';
const noJDK = 'JDK 17 or 21 (set JAVA_HOME)';
const noXcode = 'Xcode 26.4 or later (on a Mac, chosen with xcode-select)';

// Each computer lacks something, so that nothing is built.
const computers: [system: string, programs: Record<string, string>, missing: string][] = [
  ['android', {}, `${noSDK} and ${noJDK}`],
  ['android', java('17.0.15'), noSDK],
  ['android', java('21'), noSDK],
  ['android', java('1.8.0_202'), `${noSDK} and ${noJDK}`],
  ['android', { 'sdk/platform-tools/adb': 'Version 37', ...java('26.0.1') }, noJDK],
  [
    'android',
    { 'sdk/platform-tools/adb.exe': '', ...java('17') },
    'the Android SDK for Linux (ANDROID_HOME is the one for Windows)',
  ],
  ['ios', { 'bin/pod': '1.16.2' }, noXcode],
  ['ios', xcode('26.3'), `${noXcode} and CocoaPods`],
  ['ios', xcode('26.4'), 'CocoaPods'],
  ['ios', xcode('26.10.1'), 'CocoaPods'],
  ['ios', xcode('27.0'), 'CocoaPods'],
];

for (const [system, programs, missing] of computers) {
  test(`npm run ${system} with ${JSON.stringify(programs)} asks for ${missing}`, () => {
    const home = mkdtempSync(join(tmpdir(), 'computer-'));
    for (const [path, output] of Object.entries(programs)) {
      mkdirSync(dirname(join(home, path)), { recursive: true });
      writeFileSync(join(home, path), `#!/bin/sh\necho '${output}' >&2`, { mode: 0o755 });
    }
    const env: NodeJS.ProcessEnv = {
      NODE_ENV: 'test',
      HOME: home,
      PATH: join(home, 'bin'),
      ANDROID_HOME: join(home, 'sdk'),
      // The developer's own .env.local may set these, and then the script would build the app.
      ANDROID_SDK_ROOT: '',
      JAVA_HOME: '',
    };
    const { stderr } = spawnSync(process.execPath, [script, system], { env, encoding: 'utf8' });
    rmSync(home, { recursive: true });
    assert.equal(stderr, `npm run ${system} needs ${missing}.\n`);
  });
}
