/*
 * Occupies a port, runs `main.ts` on it as a separate process and expects one plain line and exit
 * status 1.
 */
import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { test } from 'node:test';
import { fileURLToPath } from 'node:url';

test('says in a sentence that its port is in use', async () => {
  // Port 0 lets the system choose a free one.
  const server = createServer().listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const { port } = server.address() as AddressInfo;
  const { status, stderr } = spawnSync(
    process.execPath,
    [fileURLToPath(new URL('main.ts', import.meta.url))],
    { env: { ...process.env, PORT: String(port) }, encoding: 'utf8' },
  );
  // Closes only now, since the port must stay taken until the child has ended.
  server.close();
  assert.equal(status, 1);
  assert.equal(stderr, `Port ${port} is in use: set PORT to a free one.\n`);
});
