import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { buildClient, install, main, root } from './tools.mjs';

await main(async () => {
  await install();
  await buildClient();

  // The project's own Node runs TypeScript as it is.
  const node = join(root, 'node_modules', '.bin', 'node');
  const service = spawn(node, ['demo-service/main.ts'], { cwd: root, stdio: 'inherit' });
  service.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => service.kill());
});
