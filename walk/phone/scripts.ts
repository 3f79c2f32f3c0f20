import { execFileSync } from 'node:child_process';
import { globSync } from 'node:fs';
import { placeholderOrigin } from '../stops';
import type { Settings } from './Phone';
import type { System } from './reactNativeModules';

const folder = 'build/phones';

/** The path of a phone's script, once it has been built. */
export function scriptOf(system: System, from = folder): string {
  const [script] = globSync(`${from}/_expo/static/js/${system}/*.js`);
  if (!script) throw new Error(`There is no script for ${system}`);
  return script;
}

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin',
  linux: 'linux64-bin',
};

/** Translates a script into the bytecode that people install. Throws if Hermes can't. */
export function compile(script: string): void {
  const compiler = `node_modules/hermes-compiler/hermesc/${compilers[process.platform]}/hermesc`;
  // The compiler replaces its target, so as root it would replace even a device such as /dev/null.
  execFileSync(compiler, ['-w', '-O0', '-emit-binary', '-out', `${script}.hbc`, script]);
}

function build(systems: System[], into: string, ...more: string[]): void {
  const platforms = systems.flatMap((system) => ['--platform', system]);
  const options = ['--no-bytecode', '--no-minify', '--output-dir', into, ...more];
  execFileSync('expo', ['export', ...platforms, ...options], {
    env: {
      ...process.env,
      EXPO_PUBLIC_API_LINK: `${placeholderOrigin}/`,
      EXPO_PUBLIC_PICTURE_STORAGE: `${placeholderOrigin}/`,
      EXPO_PUBLIC_DIRECTORY_LINK: `${placeholderOrigin}/directory/`,
    },
    stdio: 'pipe',
  });
}

/** Builds what people install, except for the bytecode. */
export const buildScripts = (...systems: System[]): void => build(systems, folder);

/** Builds what a phone loads from Metro while somebody develops the app. */
export function buildDevelopmentScript(system: System): Pick<Settings, 'script' | 'scriptURL'> {
  const into = 'build/phones-development';
  build([system], into, '--dev');
  return { script: scriptOf(system, into), scriptURL: 'http://127.0.0.1:8081/index.bundle' };
}
