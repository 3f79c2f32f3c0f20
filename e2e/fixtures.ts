import { type ChildProcess, spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { test as base } from '@playwright/test';

export { expect } from '@playwright/test';

interface LogEntry {
  kind: 'rest' | 'frame';
  method?: string;
  path?: string;
  body?: unknown;
  message?: { command: string };
}

/** The demo service behind a page, as a test steers and reads it. */
export interface DemoService {
  address: string;
  /** Answers what the call answers; a call that the service doesn't take fails the test. */
  control(call: string, body?: object): Promise<unknown>;
  log(): Promise<LogEntry[]>;
}

/** Where the service says that it listens. */
const addressOf = (service: ChildProcess) =>
  new Promise<string>((resolve, reject) => {
    service.on('exit', () => reject(new Error('The demo service has ended')));
    const output = service.stdout;
    if (!output) return;
    createInterface(output).on('line', (line) => {
      const address = line.match(/http:\S+/)?.[0];
      if (address) resolve(address);
    });
  });

/** A demo service for each worker, its world made anew for each test. */
export const test = base.extend<{ service: DemoService }, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: this is how a fixture says that it needs none
    async ({}, use) => {
      const service = spawn('node', ['demo-service/main.ts'], {
        env: { ...process.env, PORT: '0' },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      await use(await addressOf(service));
      service.kill();
    },
    { scope: 'worker' },
  ],

  baseURL: ({ address }, use) => use(address),

  service: [
    async ({ address }, use) => {
      const answerOf = async (response: Response) => {
        if (!response.ok) throw new Error(`${response.url} answered ${response.status}`);
        return response.json();
      };
      const control = async (call: string, body = {}) =>
        answerOf(
          await fetch(`${address}/control/${call}`, {
            method: 'POST',
            headers: { 'Content-Type': 'application/json' },
            body: JSON.stringify(body),
          }),
        );
      const log = async () => answerOf(await fetch(`${address}/control/log`));
      await control('reset');
      await use({ address, control, log });
    },
    { auto: true },
  ],
});
