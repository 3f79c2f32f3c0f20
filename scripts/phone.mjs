// npm run android, npm run ios. Further arguments go to `expo run`, such as --device.
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { install, main, root, run, runInTerminal, startService } from './tools.mjs';

const [system, ...options] = process.argv.slice(2);

// Expo loads these files too, but wouldn't override the defaults that this script sets below.
for (const file of ['.env.local', '.env'].map((name) => join(root, name)).filter(existsSync)) {
  process.loadEnvFile?.(file);
}

const sdkFolders = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Library/Android/sdk'),
  join(homedir(), 'Android/Sdk'),
];
const folderWith = (program) =>
  sdkFolders.find((folder) => folder && existsSync(join(folder, 'platform-tools', program)));
const androidSDK = folderWith('adb');
// Gradle doesn't look into the default folders.
if (androidSDK) process.env.ANDROID_HOME = androidSDK;
const adb = join(androidSDK ?? '', 'platform-tools/adb');
const java = process.env.JAVA_HOME ? join(process.env.JAVA_HOME, 'bin/java') : 'java';

const sdkName = folderWith('adb.exe')
  ? 'the Android SDK for Linux (ANDROID_HOME is the one for Windows)'
  : 'the Android SDK (set ANDROID_HOME)';

/** The required tools, each with a command that succeeds, and perhaps what it must print. */
const tools = {
  android: {
    [sdkName]: [adb, ['version']],
    'JDK 17 or 21 (set JAVA_HOME)': [java, ['-version'], /version "(17|21)\b/],
  },
  ios: {
    'Xcode 26.4 or later (on a Mac, chosen with xcode-select)': [
      'xcodebuild',
      ['-version'],
      /Xcode (26\.([4-9]|\d\d)|2[7-9]|[3-9]\d)/,
    ],
    CocoaPods: ['pod', ['--version']],
  },
};

/** The service's URL settings, each with its path in the demo service. */
const addresses = {
  EXPO_PUBLIC_API_LINK: '',
  EXPO_PUBLIC_PICTURE_STORAGE: '',
};

/** URLs that the demo service simulates for itself. A real service needs the real ones. */
const simulated = {
  EXPO_PUBLIC_DIRECTORY_LINK: 'directory/',
  EXPO_PUBLIC_FACEBOOK_LINK: 'facebook/',
  EXPO_PUBLIC_FACEBOOK_GRAPH_LINK: 'facebook/',
  EXPO_PUBLIC_TWITTER_LINK: 'twitter/',
};

async function requireTools() {
  const missing = [];
  for (const [name, [command, args, expected = /./]] of Object.entries(tools[system])) {
    const { code, output } = await run(command, args);
    if (code !== 0 || !expected.test(output)) missing.push(name);
  }
  if (missing.length > 0) throw new Error(`npm run ${system} needs ${missing.join(' and ')}.`);
}

/**
 * Lets all Android devices reach these ports of the computer. Repeated forever, because a device forgets
 * them whenever its cable drops out, perhaps for less than a second.
 */
async function reversePorts(ports) {
  for (; ; await setTimeout(2000)) {
    const { output } = await run(adb, ['devices']);
    for (const phone of output.match(/^\S+(?=\tdevice\b)/gm) ?? []) {
      for (const port of ports) {
        await run(adb, ['-s', phone, 'reverse', `tcp:${port}`, `tcp:${port}`]);
      }
    }
  }
}

await main(async () => {
  await requireTools();
  await install();

  const played = { ...addresses, ...(!process.env.EXPO_PUBLIC_API_LINK && simulated) };
  const unset = Object.keys(played).filter((name) => !process.env[name]);
  // Metro's port. Expo makes it reachable too, but only once.
  const ports = [process.env.RCT_METRO_PORT ?? 8081];
  if (unset.length > 0) {
    const port = await startService();
    for (const name of unset) process.env[name] = `http://127.0.0.1:${port}/${played[name]}`;
    ports.push(port);
  }
  if (system === 'android') reversePorts(ports);

  process.exit(await runInTerminal('expo', [`run:${system}`, ...options]));
});
