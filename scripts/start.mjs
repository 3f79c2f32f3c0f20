import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { buildClient, install, root } from './tools.mjs';

try {
  await install();
  await buildClient();
} catch (failure) {
  console.error(failure.message);
  process.exit(1);
}

// The project's own Node runs TypeScript as it is.
const node = join(root, 'node_modules', '.bin', 'node');
const service = spawn(node, ['demo-service/main.ts'], { cwd: root, stdio: 'inherit' });
service.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => service.kill(signal));
