// Checks that the native projects can be generated, in a temporary folder with links to the project's
// files. The project's own android/ and ios/ may contain a signing key, settings, and a build that took
// minutes.
import { copyFileSync, mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { main, root, runOrThrow } from './tools.mjs';

/** What the generation may write to. */
const written = ['android', 'ios', 'package.json'];

await main(async () => {
  const folder = mkdtempSync(join(tmpdir(), 'sonavera-'));
  process.on('exit', () => rmSync(folder, { recursive: true }));
  for (const name of readdirSync(root).filter((each) => !written.includes(each))) {
    symlinkSync(join(root, name), join(folder, name));
  }
  copyFileSync(join(root, 'package.json'), join(folder, 'package.json'));
  const args = ['prebuild', folder, '--no-install'];
  await runOrThrow('The generation of the native projects', 'expo', args);
});
