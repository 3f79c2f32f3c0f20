/*
 * Runs the websocket side of the service. An upgrade request becomes a client in the shared state,
 * and each message it sends is parsed, logged, put through the planned faults and carried out,
 * with the answer going back on the same socket. Joining stores a token on the client; other
 * commands look up their person by it, so they are refused until then. Faults can delay, replace
 * or swallow an answer.
 */
import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocket, WebSocketServer } from 'ws';
import { isRecord, type Message, Refusal } from './answers/call.ts';
import { answerCommand, errorMessage, errorMessageId } from './answers/commands.ts';
import { applyFault, type Client, makeCall, personOf, type State } from './state.ts';

const path = '/websocket/consumer/';
const oldestApi = 20;
const joinedMessageId = 1;
/** The `error_code` for an invalid token, which makes the client sign out. */
const joinRefusedCode = -1;
const longestFrame = 1024 * 1024;

type Frame = { command: string; request_id?: unknown; [field: string]: unknown };

/** Accepts websocket connections, and handles their commands once they have joined. */
export function serveSockets(server: Server, state: State) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: longestFrame });
  server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    // Node leaves an upgraded connection to this handler, and an error event without a listener
    // would be thrown and could end the process.
    stream.on('error', () => stream.destroy());
    const { url = '', method = 'GET', headers } = request;
    state.log.push({ at: Date.now(), kind: 'rest', method, path: url, headers, body: null });
    // The whole URL must match, so even an added query gets a 404.
    if (url !== path) return stream.end('HTTP/1.1 404 Not Found\r\n\r\n');
    if (Date.now() < state.refusesSocketsUntil) {
      return stream.end('HTTP/1.1 503 Service Unavailable\r\n\r\n');
    }
    sockets.handleUpgrade(request, stream, head, (socket) =>
      welcome(state, {
        socket,
        origin: `http://${headers.host}`,
        token: null,
        watchedPostId: null,
      }),
    );
  });
}

function welcome(state: State, client: Client) {
  const { socket } = client;
  state.clients.add(client);
  socket.on('close', () => state.clients.delete(client));
  socket.on('error', () => socket.terminate());
  socket.on('message', async (data) => {
    const frame = parse(String(data));
    state.log.push({ at: Date.now(), kind: 'frame', message: frame ?? String(data) });
    // An error thrown by a command is turned into an answer here; otherwise the rejection would go
    // unhandled and the client would get no reply.
    const answer = frame
      ? await answerFrame(state, client, frame).catch(errorMessage)
      : errorMessage(new Refusal('This isn’t a command.'));
    // A fault may ask for silence, and the socket may have closed while the answer was awaited.
    if (answer === undefined || socket.readyState !== WebSocket.OPEN) return;
    socket.send(asText(state, answer, frame));
  });
}

/** Serialises a response. A string is sent unencoded, so that a fault can send invalid JSON. */
function asText({ write }: State, answer: unknown, frame: Frame | undefined): string {
  if (typeof answer === 'string') return answer;
  const { command = '', request_id } = frame ?? {};
  // Compared with undefined, since 0 is a valid id.
  const isAwaited = request_id !== undefined && isRecord(answer);
  return write(isAwaited ? { ...answer, request_id } : answer, command);
}

function parse(text: string): Frame | undefined {
  try {
    const frame: Frame | null = JSON.parse(text);
    // JSON such as null or 5 parses without an error, so the command is checked too.
    return typeof frame?.command === 'string' ? frame : undefined;
  } catch {
    return undefined;
  }
}

async function answerFrame(state: State, client: Client, frame: Frame): Promise<unknown> {
  const fault = await applyFault(state, frame.command);
  if (fault === 'drop') return undefined;
  if (fault && fault !== 'lose') return fault.body ?? {};
  // The command is carried out before a lost response is discarded, so its effects stay; a "drop"
  // has returned by now and has none.
  const answer = carryOut(state, client, frame);
  return fault === 'lose' ? undefined : answer;
}

function carryOut(
  state: State,
  client: Client,
  { command, request_id: _, ...fields }: Frame,
): Message {
  if (command === 'join_network') return join(state, client, fields);
  // The person is looked up for each command, so an expired session stops working even on an open
  // socket.
  const me = personOf(state.world, client.token);
  if (!me) return errorMessage(new Refusal('Please join first.'));
  return answerCommand(command, { ...makeCall(state, client, {}, fields), me });
}

function join({ world }: State, client: Client, fields: Record<string, unknown>): Message {
  const token = String(fields.access_token);
  const person = personOf(world, token);
  if (!person || person.id !== fields.user_id) {
    return { message_id: errorMessageId, error_code: joinRefusedCode };
  }
  const isSupported = Number(fields.api_version) >= oldestApi;
  // Without a stored token later commands are refused, although the answer below has the same
  // message id as for a full join.
  if (isSupported && !person.isSuspended) client.token = token;
  return {
    message_id: joinedMessageId,
    api_supported: isSupported,
    user_deactivated: person.isSuspended,
  };
}
