import { once } from 'node:events';
import { WebSocket } from 'ws';
import { type Options, startDemoService } from './service.ts';
import { demoPassword, known } from './world/people.ts';

export type Fields = Record<string, unknown>;
type Answer = { status: number; body: Fields & { detail?: { user_msg: string } } };

/** Starts a service for one test file, and returns helpers for calling it. */
export async function startForTests(options: Options = {}) {
  const { port, close } = await startDemoService({ port: 0, ...options });
  const address = `http://127.0.0.1:${port}`;
  const get = (path: string, headers = {}) => fetch(`${address}/${path}`, { headers });

  async function post(path: string, fields: Fields, headers = {}): Promise<Answer> {
    const response = await fetch(`${address}/${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify(fields),
    });
    return { status: response.status, body: (await response.json()) as Answer['body'] };
  }

  async function signIn(username: string): Promise<string> {
    const { body } = await post('o/token/', {
      username: `${username}@sonavera.example`,
      password: demoPassword,
    });
    return String(body.access_token);
  }

  /** Opens a websocket. `ask` sends a command and resolves to the next message. */
  async function openSocket() {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/websocket/consumer/`);
    await once(socket, 'open');
    const ask = async (command: Fields): Promise<Fields> => {
      socket.send(JSON.stringify(command));
      const [data] = await once(socket, 'message');
      return JSON.parse(String(data));
    };
    const join = (user_id: number, access_token: string, api_version = 20) =>
      ask({ command: 'join_network', api_version, user_id, access_token });
    return { socket, ask, join };
  }

  /**
   * Signs a known person in and joins the websocket. `ask` sends a command, `request` calls a v2
   * path, and `heard` returns the messages pushed since its last call.
   */
  async function connect(username: keyof typeof known) {
    const { socket, join } = await openSocket();
    const token = await signIn(username);
    await join(known[username], token);
    const pushed: Fields[] = [];
    const answers = new Map<unknown, (answer: Fields) => void>();
    socket.on('message', (data) => {
      const message: Fields = JSON.parse(String(data));
      const resolve = answers.get(message.request_id);
      if (resolve) resolve(message);
      else pushed.push(message);
    });
    const ask = (command: string, fields: Fields = {}): Promise<Fields> =>
      new Promise((resolve) => {
        const request_id = answers.size;
        answers.set(request_id, ({ request_id: _, ...answer }) => resolve(answer));
        socket.send(JSON.stringify({ command, ...fields, request_id }));
      });
    async function heard() {
      // Messages arrive in order, so this round trip flushes all earlier pushes.
      await ask('reset_badge_count');
      return pushed.splice(0);
    }
    /** Defaults to POST if there is a body, else to GET. */
    async function request<Answer = Fields>(
      path: string,
      sent?: unknown,
      method = sent === undefined ? 'GET' : 'POST',
    ): Promise<Answer> {
      const response = await fetch(`${address}/v2/${path}`, {
        method,
        headers: { 'Content-Type': 'application/json', DjangoAuth: `Bearer ${token}` },
        body: sent === undefined ? null : JSON.stringify(sent),
      });
      return (await response.json()) as Answer;
    }
    return { ask, request, heard };
  }

  return { address, get, post, signIn, openSocket, connect, close };
}
