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
  /** The requests whose path holds this. */
  requestsTo(path: string): Promise<LogEntry[]>;
  bodiesTo(path: string): Promise<unknown[]>;
  /** The websocket's messages of this command. */
  commands(name: string): Promise<object[]>;
  /** Refuses the next request that matches, with a reason for the user. */
  refuse(match: string, reason?: string): Promise<unknown>;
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
  const control: DemoService['control'] = async (call, body = {}) =>
    answerOf(
      await fetch(`${address}/control/${call}`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      }),
    );
  const log: DemoService['log'] = async () => answerOf(await fetch(`${address}/control/log`));
  const requestsTo = async (part: string) =>
    (await log()).filter(({ path, method }) => method !== 'OPTIONS' && path?.includes(part));

  return {
    address,
    control,
    log,
    requestsTo,
    bodiesTo: async (path) => (await requestsTo(path)).map(({ body }) => body),
    commands: async (name) =>
      (await log()).flatMap(({ message }) => (message?.command === name ? message : [])),
    refuse: (match, user_msg = 'Not now.') =>
      control('fault', {
        match,
        answer: { status: 400, body: { detail: { user_msg } } },
        times: 1,
      }),
  };
}
