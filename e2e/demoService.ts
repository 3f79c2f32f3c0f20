import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

interface LogEntry {
  kind: 'rest' | 'frame';
  method?: string;
  path?: string;
  body?: unknown;
  message?: { command: string };
}

/** The demo service, as a test steers and reads it. */
export interface DemoService {
  address: string;
  /** Answers what the call answers; a call that the service doesn't take fails the test. */
  control(call: string, body?: object): Promise<unknown>;
  log(): Promise<LogEntry[]>;
}

/** Starts a service on a free port; gives where it listens, and what ends it. */
export async function startDemoService(): Promise<{ address: string; stop: () => void }> {
  const service = spawn('node', ['demo-service/main.ts'], {
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const address = await new Promise<string>((resolve, reject) => {
    service.on('exit', () => reject(new Error('The demo service has ended')));
    createInterface(service.stdout).on('line', (line) => {
      const found = line.match(/http:\S+/)?.[0];
      if (found) resolve(found);
    });
  });
  return { address, stop: () => service.kill() };
}

export function steer(address: string): DemoService {
  const answerOf = async (response: Response) => {
    if (!response.ok) throw new Error(`${response.url} answered ${response.status}`);
    return response.json();
  };
  return {
    address,
    control: async (call, body = {}) =>
      answerOf(
        await fetch(`${address}/control/${call}`, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify(body),
        }),
      ),
    log: async () => answerOf(await fetch(`${address}/control/log`)),
  };
}
