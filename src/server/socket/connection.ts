import { checkInternetIsConected } from '@/core/device/connection';
import { enableDisableInternetError } from '@/core/dialogs/alerts';
import { injected } from '@/core/injected';
import { printLog } from '@/core/logging';
import { getState } from '@/core/store';
import { failPendingCommands, registerCallback, runCallback } from './callbacks';
import { type ClientCommandMessage, notSent, type ResponseCallback } from './messages';

/** How many commands can be queued for a connection. Further commands fail. */
const maxQueuedCommands = 20;

interface QueuedCommand {
  message: ClientCommandMessage;
  callback?: ResponseCallback;
}

let webSocketConnection: WebSocket | null = null;
let joinedWebsocketNetwork = false;
let websocketRequestQue: QueuedCommand[] = [];
/** A connection that may have died unnoticed. Commands wait until it answers or is replaced. */
let doubtfulSocket: WebSocket | null = null;

export const currentSocket = () => webSocketConnection;

/**
 * Stores the socket that is being opened. `joined` follows once the server has accepted the client.
 */
export function setSocket(socket: WebSocket): void {
  webSocketConnection = socket;
}

/** Lets commands be sent from now on. The queued ones are flushed by `sendQueuedCommands`. */
export function joined(): void {
  joinedWebsocketNetwork = true;
}

export const checkWebSocketConnectionExists = (): boolean =>
  webSocketConnection?.readyState === WebSocket.OPEN;

export const checkWebSocketConnected = (): boolean =>
  checkWebSocketConnectionExists() && joinedWebsocketNetwork;

/** Whether commands are sent at once, rather than queued. */
export const canSend = (): boolean =>
  checkWebSocketConnected() && webSocketConnection !== doubtfulSocket;

export function doubtConnection(): void {
  doubtfulSocket = webSocketConnection;
}

export function trustConnection(): void {
  if (webSocketConnection !== doubtfulSocket) return;
  doubtfulSocket = null;
  sendQueuedCommands();
}

/**
 * Whether a user is signed in, their account is active and the server supports this API version.
 */
export function mayConnect(): boolean {
  const { loginData, apiSupportedState, userDeactivatedState } = getState();
  return (
    loginData !== null &&
    apiSupportedState?.api_supported !== false &&
    userDeactivatedState?.user_deactivated !== true
  );
}

/** Takes a queued command back: it is never sent, and its callback runs with `notSent`. */
export type Withdraw = () => void;

/**
 * Sends a command, or queues it for the next connection and returns how to withdraw it. The callback
 * always runs, exactly once.
 */
export function sendWebSocketMessage(
  message: ClientCommandMessage,
  showOfflineAlert: boolean,
  callback?: ResponseCallback,
): Withdraw | undefined {
  if (showOfflineAlert) checkInternetIsConected(true);
  if (canSend()) {
    const request = callback ? { ...message, request_id: registerCallback(callback) } : message;
    webSocketConnection?.send(JSON.stringify(request));
    return;
  }
  if (!mayConnect()) {
    runCallback(callback, notSent);
    return;
  }
  if (websocketRequestQue.length < maxQueuedCommands)
    websocketRequestQue.push({ message, callback });
  else runCallback(callback, notSent);
  if (!checkWebSocketConnectionExists()) injected.establishWebSocketConnection();
  printLog('Connecting or disconnected from websocket, saving request!');
  return () => withdraw(message);
}

function withdraw(message: ClientCommandMessage): void {
  const queued = websocketRequestQue.find((command) => command.message === message);
  if (!queued) return;
  websocketRequestQue = websocketRequestQue.filter((command) => command !== queued);
  runCallback(queued.callback, notSent);
}

/** Sends the commands that were queued while there was no connection. */
export function sendQueuedCommands(): void {
  const waiting = websocketRequestQue;
  websocketRequestQue = [];
  for (const { message, callback } of waiting) {
    try {
      sendWebSocketMessage(message, false, callback);
    } catch {
      printLog('Error running websocket request queue');
    }
  }
}

/** Closes the connection. Commands in flight fail; queued commands wait for the next connection. */
export function disconnectWebsocket(): void {
  const socket = webSocketConnection;
  if (!socket) return;
  webSocketConnection = null;
  joinedWebsocketNetwork = false;
  socket.close();
  enableDisableInternetError(false);
  failPendingCommands();
}

/** Fails all queued commands. For when no connection is possible any more. */
export function failQueuedCommands(): void {
  const waiting = websocketRequestQue;
  websocketRequestQue = [];
  for (const { callback } of waiting) runCallback(callback, notSent);
}
