import { request } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { setImmediate as nextTurn, setTimeout as wait } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { placeholderOrigin } from '../stops';
import type { Clock } from './clock';

/** Milliseconds for which an unanswered request or command may hold up the phone's clock. */
const patience = 10_000;

const idOf = (frame: unknown) => /"request_id":([^,}]+)/.exec(String(frame))?.[1];

export interface Response {
  status: number;
  headers: [name: string, value: string][];
  text: string;
}

/** The phone's connections. They all lead to the demo service. */
export class Network {
  #pending = new Set<unknown>();
  #sockets = new Map<number, WebSocket>();
  #service: string;
  #clock: Clock;
  /** Cuts off the requests and downloads that are under way. */
  #cutOff = new AbortController();
  #isOnline = true;

  constructor(service: string, clock: Clock) {
    this.#service = service;
    this.#clock = clock;
  }

  #reach = (address: string) =>
    address.replace(placeholderOrigin.replace('http:', ''), this.#service.replace('http:', ''));

  async #track<Result>(work: Promise<Result>): Promise<Result> {
    this.#pending.add(work);
    return work.finally(() => this.#pending.delete(work));
  }

  send(
    address: string,
    { method, headers }: { method: string; headers: Response['headers'] },
    body: Uint8Array | null,
    signal: AbortSignal,
  ): Promise<Response> {
    const options = {
      method,
      headers: Object.fromEntries(headers),
      signal: AbortSignal.any([signal, this.#cutOff.signal]),
    };
    return this.#track(
      new Promise((resolve, reject) => {
        if (!this.#isOnline) throw new Error('Unable to resolve host');
        request(this.#reach(address), options, async (response) =>
          resolve({
            status: response.statusCode ?? 0,
            headers: Object.entries(response.headers).map(([name, value]) => [name, `${value}`]),
            text: String(await buffer(response)),
          }),
        )
          .on('error', reject)
          .end(body ?? undefined);
      }),
    );
  }

  /**
   * An episode takes a minute of the phone's time, and a picture a second. Rejects if it is cut off.
   */
  download(address: string): Promise<void> {
    return new Promise((resolve, reject) => {
      if (!this.#isOnline) throw new Error('Unable to resolve host');
      this.#clock.start(resolve, /\.wav/.test(address) ? 60_000 : 1000);
      this.#cutOff.signal.addEventListener('abort', () =>
        reject(new Error('Software caused connection abort')),
      );
    });
  }

  /** The connection as netinfo's native side reports it. */
  get state() {
    return { type: this.#isOnline ? 'wifi' : 'none', isConnected: this.#isOnline, details: {} };
  }

  setOnline(isOnline: boolean): void {
    this.#isOnline = isOnline;
    if (!isOnline) this.cutOff();
  }

  /** Ends all connections, and the app hears of it. */
  cutOff(): void {
    this.#cutOff.abort();
    this.#cutOff = new AbortController();
    for (const socket of this.#sockets.values()) socket.terminate();
  }

  /** The websockets die without an event, and what the app sends over them is lost. */
  loseSockets(): void {
    for (const socket of this.#sockets.values()) socket.removeAllListeners().terminate();
    this.#pending.clear();
  }

  /** Opens a websocket, whose events are emitted under React Native's names. */
  connect(id: number, address: string, emit: (event: string, body: object) => void): void {
    if (!this.#isOnline) {
      this.#clock.start(() => emit('websocketFailed', { id, message: 'Unable to resolve host' }));
      return;
    }
    const socket = new WebSocket(this.#reach(address));
    this.#sockets.set(id, socket);
    this.#pending.add(socket);
    socket
      .on('open', () => emit('websocketOpen', { id, protocol: '' }))
      .on('message', (frame) => {
        this.#pending.delete(idOf(frame));
        emit('websocketMessage', { id, type: 'text', data: String(frame) });
      })
      .on('close', (code) => emit('websocketClosed', { id, code, reason: '' }))
      .on('error', ({ message }) => emit('websocketFailed', { id, message }));
    // The first message answers the app's command to join, which has no id.
    for (const event of ['message', 'close']) socket.on(event, () => this.#pending.delete(socket));
  }

  write(id: number, frame: string): void {
    const socket = this.#sockets.get(id);
    if (socket?.readyState !== WebSocket.OPEN) return;
    socket.send(frame);
    const request = idOf(frame);
    if (request) this.#pending.add(request);
  }

  close = (id: number) => this.#sockets.get(id)?.close();

  /** Waits until every request and command has its response, and the app has acted on it. */
  async untilIdle(): Promise<void> {
    const start = Date.now();
    await nextTurn();
    while (this.#pending.size > 0 && Date.now() - start < patience) await wait(1);
    this.#pending.clear();
  }
}
