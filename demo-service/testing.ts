import { once } from 'node:events';
import { WebSocket } from 'ws';
import { type Options, startDemoService } from './service.ts';
import { demoPassword } from './world/people.ts';

type Fields = Record<string, unknown>;
type Answer = { status: number; body: Fields & { detail?: { user_msg: string } } };

/** A service of its own for a test file, and the calls that its tests make. */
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

  /** Opens a websocket; `ask` sends a command and gives the next message. */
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

  return { address, get, post, signIn, openSocket, close };
}
