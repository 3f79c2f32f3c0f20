// Must run on any installed Node, without packages: a fresh clone has nothing else yet.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

const packages = join(root, 'node_modules');
/** npm writes this file last, so without it the packages are incomplete. */
const packageList = join(packages, '.package-lock.json');

const withPackages = () => ({
  ...process.env,
  PATH: `${join(packages, '.bin')}${delimiter}${process.env.PATH}`,
});

const environment = () => ({
  ...withPackages(),
  CI: '1',
  // `.env.local` is for the phones: its service may be a real one.
  EXPO_NO_DOTENV: '1',
  // Colour codes would break the patterns that read the test counts from the output.
  FORCE_COLOR: '0',
});

const running = new Set();
for (const signal of ['SIGHUP', 'SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    for (const child of running) {
      if (child.spawnfile === 'npm') stopInstallation(child);
      else child.kill(signal);
    }
    process.exit(1);
  });
}

/**
 * After a signal npm would go on for a minute, and remove what the next start has installed. So would
 * the second npm that it starts for the package `node`.
 */
function stopInstallation(npm) {
  process.kill(-npm.pid, 'SIGKILL');
  rmSync(packageList, { force: true });
}

/** Runs a command, and resolves to its exit code and its combined output. */
export function run(command, args) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd: root,
      env: environment(),
      stdio: ['ignore', 'pipe', 'pipe'],
      // Gives npm a process group, which `stopInstallation` ends.
      detached: command === 'npm',
    });
    running.add(child);
    let output = '';
    const keep = (text) => {
      output += text;
    };
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('error', keep);
    child.on('close', (code) => {
      running.delete(child);
      resolve({ code: code ?? 1, output });
    });
  });
}

/** Runs a command, and throws with its output if it fails. */
export async function runOrThrow(what, command, args) {
  const { code, output } = await run(command, args);
  if (code !== 0) throw new Error(`${output}\n${what} failed.`);
}

/** Runs an interactive command, and resolves to its exit code. */
export async function runInTerminal(command, args) {
  const child = spawn(command, args, { cwd: root, env: withPackages(), stdio: 'inherit' });
  running.add(child);
  const [code] = await once(child, 'close');
  return code ?? 1;
}

/** Starts the demo service and resolves to its port. If either process exits, so does the other. */
export async function startService() {
  // `withPackages` puts the project's own Node on the PATH, which runs TypeScript directly.
  const service = spawn('node', ['demo-service/main.ts'], {
    cwd: root,
    env: withPackages(),
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  service.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => service.kill());
  service.stdout.pipe(process.stdout);
  const [greeting] = await once(service.stdout, 'data');
  return Number(String(greeting).match(/localhost:(\d+)/)[1]);
}

/** Installs the packages if they are missing, or if the lock file or npm's settings have changed. */
export async function install() {
  const hash = createHash('sha256');
  for (const file of ['package-lock.json', '.npmrc']) hash.update(readFileSync(join(root, file)));
  const wanted = hash.digest('hex');
  const stamp = join(packages, '.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;

  console.log('Installing packages …');
  // `npm install` fetches only the difference to a complete node_modules. An older npm would also
  // rewrite the lock file.
  const way = existsSync(packageList) ? ['install', '--no-save'] : ['ci'];
  await runOrThrow('The installation of the packages', 'npm', [...way, '--no-audit', '--no-fund']);
  writeFileSync(stamp, wanted);
}

/** Builds the browser client that the demo service serves. */
export async function buildClient() {
  console.log('Building the browser client …');
  const args = ['export', '--platform', 'web', '--output-dir', process.env.CLIENT_FOLDER ?? 'dist'];
  await runOrThrow('The build of the browser client', 'expo', args);
}

/** Runs a script. On a failure, prints the message without a stack trace and exits with 1. */
export async function main(work) {
  try {
    if (process.platform === 'win32') throw new Error('On Windows, run this in WSL.');
    await work();
  } catch (failure) {
    console.error(failure.message);
    process.exit(1);
  }
}
