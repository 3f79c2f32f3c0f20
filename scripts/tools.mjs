// Runs on whatever Node the machine has: on a fresh clone nothing else is there yet.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
export const clientFolder = join(root, 'dist');

const bin = join(root, 'node_modules', '.bin');
const env = () => ({ ...process.env, PATH: `${bin}${delimiter}${process.env.PATH}`, CI: '1' });

/** Runs a command to its end and gives its exit code with all that it printed. */
export function run(command, args, { quiet = false } = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      cwd: root,
      env: env(),
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    const keep = (stream) => (text) => {
      output += text;
      if (!quiet) stream.write(text);
    };
    child.stdout.on('data', keep(process.stdout));
    child.stderr.on('data', keep(process.stderr));
    child.on('error', (failure) => resolve({ code: 1, output: `${output}${failure}\n` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

/** Runs a command that must succeed. */
export async function must(what, command, args) {
  const { code, output } = await run(command, args, { quiet: true });
  if (code === 0) return;
  console.error(output);
  throw new Error(`${what} failed.`);
}

/** Installs the packages when they are missing or not those of the lock file. */
export async function install() {
  const lock = readFileSync(join(root, 'package-lock.json'));
  const wanted = createHash('sha256').update(lock).digest('hex');
  const stamp = join(root, 'node_modules', '.installed');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;

  console.log('Installing packages …');
  await must('The installation of the packages', 'npm', ['ci', '--no-audit', '--no-fund']);
  writeFileSync(stamp, wanted);
}

/** Builds the browser client that the demo service serves. */
export async function buildClient() {
  console.log('Building the browser client …');
  const args = ['export', '--platform', 'web', '--output-dir', 'dist'];
  await must('The build of the browser client', 'expo', args);
}
