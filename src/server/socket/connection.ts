import { checkInternetIsConected } from '@/core/device/connection';
import { enableDisableInternetError } from '@/core/dialogs/alerts';
import { injected } from '@/core/injected';
import { printLog } from '@/core/logging';
import { getState } from '@/core/store';
import { awaitAnswer, giveUpWaiting, runCallback } from './callbacks';
import { type AnswerCallback, type ClientCommandMessage, noAnswer } from './messages';

/** Commands that wait for a connection, oldest first; one more is refused. */
const mostWaiting = 20;

/** Milliseconds that a person is kept waiting for a connection. */
const patience = 10_000;

interface WaitingCommand {
  message: ClientCommandMessage;
  callback?: AnswerCallback;
}

let webSocketConnection: WebSocket | null = null;
let joinedWebsocketNetwork = false;
let websocketRequestQue: WaitingCommand[] = [];

export const currentSocket = () => webSocketConnection;

/** The socket that is being opened; `joined` follows when the server has taken the client in. */
export function setSocket(socket: WebSocket): void {
  webSocketConnection = socket;
}

/** Opens the way for commands. Those that have waited go with `sendWaitingCommands`. */
export function joined(): void {
  joinedWebsocketNetwork = true;
}

export const checkWebSocketConnectionExists = (): boolean =>
  webSocketConnection?.readyState === WebSocket.OPEN;

export const checkWebSocketConnected = (): boolean =>
  checkWebSocketConnectionExists() && joinedWebsocketNetwork;

/** Whether there can be a connection: somebody is signed in, and the server still takes them in. */
export function mayConnect(): boolean {
  const { loginData, apiSupportedState, userDeactivatedState } = getState();
  return (
    loginData !== null &&
    apiSupportedState?.api_supported !== false &&
    userDeactivatedState?.user_deactivated !== true
  );
}

/** Sends a command, or keeps it for the next connection. The callback runs in any case, once. */
export function sendWebSocketMessage(
  message: ClientCommandMessage,
  showOfflineAlert: boolean,
  callback?: AnswerCallback,
): void {
  if (checkWebSocketConnected()) {
    const request = callback ? { ...message, request_id: awaitAnswer(callback) } : message;
    webSocketConnection?.send(JSON.stringify(request));
  } else if (!mayConnect()) {
    runCallback(callback, noAnswer);
  } else {
    if (websocketRequestQue.length < mostWaiting) websocketRequestQue.push({ message, callback });
    else runCallback(callback, noAnswer);
    if (!checkWebSocketConnectionExists()) injected.establishWebSocketConnection();
    printLog('Connecting or disconnected from websocket, saving request!');
  }
  if (showOfflineAlert) checkInternetIsConected(true);
}

/**
 * For what a person waits for. What `send` leaves waiting for a connection is refused and never sent
 * when the device is offline, or when none comes in time.
 */
export function sendSoonOrNever(send: () => void): void {
  const before = new Set(websocketRequestQue);
  send();
  const added = websocketRequestQue.filter((command) => !before.has(command));
  if (added.length === 0) return;

  const timer = setTimeout(withdraw, patience);
  // By the same road as the offline alert, so that the alert comes first.
  checkInternetIsConected(false).then((online) => online || withdraw());

  function withdraw(): void {
    clearTimeout(timer);
    const unsent = added.filter((command) => websocketRequestQue.includes(command));
    websocketRequestQue = websocketRequestQue.filter((command) => !unsent.includes(command));
    for (const { callback } of unsent) runCallback(callback, noAnswer);
  }
}

/** Sends what has waited for the connection. */
export function sendWaitingCommands(): void {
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

/** Ends the connection. What is out gets no answer any more; what waits goes out with the next. */
export function disconnectWebsocket(): void {
  const socket = webSocketConnection;
  if (!socket) return;
  webSocketConnection = null;
  joinedWebsocketNetwork = false;
  socket.close();
  enableDisableInternetError(false);
  giveUpWaiting();
}

/** Drops what waits, for when no connection can come any more. */
export function forgetWaitingCommands(): void {
  const waiting = websocketRequestQue;
  websocketRequestQue = [];
  for (const { callback } of waiting) runCallback(callback, noAnswer);
}
