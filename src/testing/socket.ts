import type { ClientCommandMessage, ServerMessage } from '@/server/socket/messages';

/** A mock WebSocket, through which a test plays the server. */
class MockSocket {
  static readonly OPEN = 1;
  readyState = 0;
  /** What the client has sent, oldest first. */
  readonly sent: ClientCommandMessage[] = [];
  onopen: ((event: object) => void) | null = null;
  onclose: ((event: object) => void) | null = null;
  onerror: ((event: object) => void) | null = null;
  onmessage: ((event: { data: string }) => void) | null = null;

  readonly address: string;

  constructor(address: string) {
    this.address = address;
    sockets.push(this);
  }

  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }

  close(): void {
    this.readyState = 3;
  }

  open(): void {
    this.readyState = MockSocket.OPEN;
    this.onopen?.({});
  }

  drop(): void {
    this.readyState = 3;
    this.onclose?.({});
  }

  /**
   * Delivers a message. The clock is frozen meanwhile, so that the client never yields, even on a
   * busy machine.
   */
  receive(message: ServerMessage | string): void {
    const { now } = performance;
    performance.now = () => 0;
    this.onmessage?.({ data: typeof message === 'string' ? message : JSON.stringify(message) });
    performance.now = now;
  }

  /** Responds to the latest command with this name. */
  answer(command: string, answer: ServerMessage = {}): void {
    const request = this.sent.findLast((message) => message.command === command);
    if (!request) throw new Error(`Nobody has sent "${command}"`);
    this.receive({ ...answer, request_id: request.request_id });
  }

  commands(): string[] {
    return this.sent.map(({ command }) => command);
  }
}

const sockets: MockSocket[] = [];

globalThis.WebSocket = MockSocket as unknown as typeof WebSocket;

/** The sockets that the client has opened, the latest first. */
export const openedSockets = () => sockets.toReversed();

export function latestSocket(): MockSocket {
  const socket = sockets.at(-1);
  if (!socket) throw new Error('The client has opened no websocket');
  return socket;
}
