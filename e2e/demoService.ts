import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

export interface LogEntry {
  kind: 'rest' | 'frame';
  method?: string;
  path?: string;
  body?: unknown;
  message?: { command: string };
}

/** What replaces the normal response: none, a lost or delayed one, or a given status and body. */
type Fault = 'drop' | 'lose' | { delay: number } | { status: number; body?: unknown };

/** A test's handle for controlling the demo service and reading its log. */
export interface DemoService {
  address: string;
  /** Posts to `/control/<call>` and returns the response body. Throws if the call is rejected. */
  control(call: string, body?: object): Promise<unknown>;
  log(): Promise<LogEntry[]>;
  /** The service's own records in the table `of` (see `demo-service/world/types.ts`) with these fields. */
  records(of: string, fields: object): Promise<Record<string, unknown>[]>;
  /** The logged requests whose path contains `path`. */
  requestsTo(path: string): Promise<LogEntry[]>;
  bodiesTo(path: string): Promise<unknown[]>;
  /** The logged websocket messages of the named command. */
  commands(name: string): Promise<object[]>;
  /** Breaks the next requests whose path, or commands whose name, contains `match`. */
  fault(match: string, answer: Fault, times?: number): Promise<unknown>;
  /** Keeps the next matching request or command waiting until the returned function is called. */
  hold(match: string): Promise<() => Promise<unknown>>;
  /** Makes the next matching commands fail with the websocket's error frame. */
  failCommand(match: string, times?: number): Promise<unknown>;
  /** Rejects the next matching request with a 400 and a message for the user. */
  refuse(match: string, reason?: string): Promise<unknown>;
}

/** Starts a demo service process on a free port. */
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

export function controlsOf(address: string): DemoService {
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
    records: async (of, fields) =>
      (await control('records', { of, ...fields })) as Record<string, unknown>[],
    requestsTo,
    bodiesTo: async (path) => (await requestsTo(path)).map(({ body }) => body),
    commands: async (name) =>
      (await log()).flatMap(({ message }) => (message?.command === name ? message : [])),
    fault,
    hold: async (match) => {
      await control('fault', { match, answer: 'hold' });
      return () => control('release');
    },
    failCommand: (match, times) => fault(match, { status: 200, body: { message_id: 0 } }, times),
    refuse: (match, user_msg = 'Not now.') =>
      fault(match, { status: 400, body: { detail: { user_msg } } }),
  };
}
