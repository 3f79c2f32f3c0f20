import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import { test as base } from '@playwright/test';

export { expect } from '@playwright/test';

interface LogEntry {
  kind: 'rest' | 'frame';
  method?: string;
  path?: string;
  message?: { command: string };
}

/** The demo service behind a page, as a test steers and reads it. */
export interface DemoService {
  address: string;
  control(call: string, body?: object): Promise<void>;
  log(): Promise<LogEntry[]>;
}

/** A demo service for each worker, its world made anew for each test. */
export const test = base.extend<{ service: DemoService }, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: this is how a fixture says that it needs none
    async ({}, use) => {
      const process_ = spawn('node', ['demo-service/main.ts'], {
        env: { ...process.env, PORT: '0' },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      const [line] = await once(createInterface(process_.stdout), 'line');
      await use(String(line).match(/http:\S+/)?.[0] ?? '');
      process_.kill();
    },
    { scope: 'worker' },
  ],

  baseURL: ({ address }, use) => use(address),

  service: [
    async ({ address }, use) => {
      const control = async (call: string, body = {}) => {
        const headers = { 'Content-Type': 'application/json' };
        await fetch(`${address}/control/${call}`, {
          method: 'POST',
          headers,
          body: JSON.stringify(body),
        });
      };
      const log = async () => (await fetch(`${address}/control/log`)).json();
      await control('reset');
      await use({ address, control, log });
    },
    { auto: true },
  ],
});
