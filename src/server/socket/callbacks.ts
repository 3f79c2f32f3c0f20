import { printLog } from '@/core/logging';
import { getUniqueID } from '@/core/records/ids';
import { expectData } from '@/core/requests/changes';
import { socketResponses } from '@/core/requests/responseWatchers';
import { noResponse, type ResponseCallback, type ServerMessage } from './messages';

interface PendingCommand {
  callback: ResponseCallback;
  since: number;
  /** How many messages had arrived when the command was sent. */
  arrivedBefore: number;
}

/** The callbacks of the commands in flight, by request id. */
const websocketCallbacksQue = new Map<number, PendingCommand>();

/** The timeout for a response, in milliseconds. */
const responseTimeoutMs = 60_000;

let arrivedMessages = 0;

/** Registers a callback for a response and returns the request id to send with the command. */
export function registerCallback(callback: ResponseCallback): number {
  const id = getUniqueID();
  const notifyWatchers = socketResponses.expect();
  const showChangesAgain = expectData();
  const answered: ResponseCallback = (message) => {
    try {
      notifyWatchers(message);
      callback(message);
    } finally {
      showChangesAgain();
    }
  };
  websocketCallbacksQue.set(id, {
    callback: answered,
    since: Date.now(),
    arrivedBefore: arrivedMessages,
  });
  return id;
}

export function runCallback(callback: ResponseCallback | undefined, message: ServerMessage): void {
  try {
    callback?.(message);
  } catch (failure) {
    printLog('WebSocket callback error!');
    printLog(String(failure));
  }
}

/** Unregisters and returns the callback for this response. The caller must run it. */
export function takeCallback({ request_id }: ServerMessage): ResponseCallback | undefined {
  arrivedMessages += 1;
  if (request_id === undefined) return undefined;
  const pending = websocketCallbacksQue.get(request_id);
  websocketCallbacksQue.delete(request_id);
  return pending?.callback;
}

function failCommands(shouldFail: (pending: PendingCommand) => boolean): void {
  const failed = [...websocketCallbacksQue].filter(([, pending]) => shouldFail(pending));
  for (const [id] of failed) websocketCallbacksQue.delete(id);
  for (const [, { callback }] of failed) runCallback(callback, noResponse);
}

/** Fails all commands in flight with `noResponse`. */
export const failPendingCommands = (): void => failCommands(() => true);

/**
 * Fails the commands that have timed out with `noResponse`. Returns whether the connection is dead:
 * nothing at all has arrived since one of them was sent.
 */
export function failTimedOutCommands(): boolean {
  let isDead = false;
  failCommands(({ since, arrivedBefore }) => {
    const hasTimedOut = Date.now() - since > responseTimeoutMs;
    isDead ||= hasTimedOut && arrivedBefore === arrivedMessages;
    return hasTimedOut;
  });
  return isDead;
}
