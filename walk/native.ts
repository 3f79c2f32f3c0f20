// Mocks of the native modules that src/platform/jest.setup.ts doesn't cover. All JavaScript is
// real.
import '@shopify/flash-list/jestSetup';
import { EventEmitter } from 'node:events';
import { request } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { AppState } from 'react-native';
import { watchTraffic } from './traffic';

export const traffic = watchTraffic();

/** Clean-ups for the timers and sockets of the app's services, which would outlive the tests. */
const cleanUps = new Set<() => void>();

export function stopTimersAndSockets(): void {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  for (const end of cleanUps) end();
}

for (const name of ['setTimeout', 'setInterval'] as const) {
  const { clearTimeout, [name]: start } = globalThis;
  const startUntilOff = (run: () => void, delay?: number, ...values: unknown[]) => {
    const timer = start(run, delay, ...values);
    cleanUps.add(() => clearTimeout(timer));
    return timer;
  };
  Object.assign(globalThis, { [name]: startUntilOff });
}

class NativeResponse extends EventEmitter {
  arrived = { status: 0, headers: [] as [string, string][], text: '' };
  get status() {
    return this.arrived.status;
  }
  get _rawHeaders() {
    return this.arrived.headers;
  }
  async text() {
    return this.arrived.text;
  }
}

class NativeRequest {
  #response: NativeResponse;
  #ending = new AbortController();

  constructor(response: NativeResponse) {
    this.#response = response;
  }

  start(address: string, sent: { method: string; headers: [string, string][] }, body?: Uint8Array) {
    traffic.began(this);
    const options = { method: sent.method, headers: Object.fromEntries(sent.headers) };
    return new Promise<void>((resolve, reject) => {
      const asked = request(address, options, async (answer) => {
        this.#response.arrived = {
          status: answer.statusCode ?? 0,
          headers: Object.entries(answer.headers).map(([name, value]) => [name, String(value)]),
          text: String(await buffer(answer).catch(reject)),
        };
        resolve();
      });
      this.#ending.signal.addEventListener('abort', () => asked.destroy());
      asked.on('error', reject).end(body ? Buffer.from(body) : undefined);
    }).finally(() => traffic.ended(this));
  }

  cancel() {
    this.#ending.abort();
  }
}

const mockFetchModule = { NativeRequest, NativeResponse };
jest.mock('expo/src/winter/fetch/ExpoFetchModule', () => ({ ExpoFetchModule: mockFetchModule }));

// Required by path: under React Native the package name resolves to a stub that only throws.
const Socket: typeof import('ws').WebSocket = require('../node_modules/ws/lib/websocket');

Object.assign(globalThis, {
  WebSocket: class extends Socket {
    constructor(address: string) {
      super(address);
      this.on('message', traffic.received);
      cleanUps.add(() =>
        this.removeAllListeners()
          .on('error', () => {})
          .terminate(),
      );
    }
    override send(frame: string) {
      traffic.sent(frame);
      super.send(frame);
    }
  },
});

jest.mock('expo-secure-store', () => {
  const secrets = new Map<string, string>();
  return {
    getItemAsync: async (name: string) => secrets.get(name) ?? null,
    setItemAsync: async (name: string, text: string) => secrets.set(name, text),
    deleteItemAsync: async (name: string) => secrets.delete(name),
  };
});

/** An audio player that loads any source immediately, and emits a status for each command. */
function mockPlayer() {
  const status = { isLoaded: true, playing: false, currentTime: 0, duration: 1800 };
  const reports = new EventEmitter();
  const report = (change: Partial<typeof status>) => {
    const now = { ...Object.assign(status, change) };
    setTimeout(() => reports.emit('playbackStatusUpdate', now));
  };
  return {
    addListener: (name: string, listener: () => void) => {
      reports.on(name, listener);
      return { remove: () => reports.off(name, listener) };
    },
    replace: () => report({ playing: false, currentTime: 0 }),
    play: () => report({ playing: true }),
    pause: () => report({ playing: false }),
    seekTo: async (currentTime: number) => report({ currentTime }),
  };
}

const audio = jest.requireMock('expo-audio');
const silentPlayer = audio.createAudioPlayer;
audio.createAudioPlayer = () => ({ ...silentPlayer(), ...mockPlayer() });

Object.assign(AppState, { currentState: 'active' });
