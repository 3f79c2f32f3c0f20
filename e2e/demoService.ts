import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

interface LogEntry {
  kind: 'rest' | 'frame';
  method?: string;
  path?: string;
  body?: unknown;
  message?: { command: string };
}

/** What is answered in place of the usual, or how long that takes. */
type Fault = 'drop' | { delay: number } | { status: number; body?: unknown };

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
  /** Breaks the next requests whose path, or commands whose name, holds `match`. */
  fault(match: string, answer: Fault, times?: number): Promise<unknown>;
  /** Answers the next commands that match with the websocket's error. */
  failCommand(match: string, times?: number): Promise<unknown>;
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
  const fault: DemoService['fault'] = (match, answer, times = 1) =>
    control('fault', { match, answer, times });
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
    fault,
    failCommand: (match, times) => fault(match, { status: 200, body: { message_id: 0 } }, times),
    refuse: (match, user_msg = 'Not now.') =>
      fault(match, { status: 400, body: { detail: { user_msg } } }),
  };
}
