import { printLog } from '@/core/logging';
import { getUniqueID } from '@/core/records';
import { type AnswerCallback, noAnswer, type ServerMessage } from './messages';

/** Callbacks of commands that are out, by request id. */
const websocketCallbacksQue = new Map<number, AnswerCallback>();

/** Keeps a callback until its answer comes; returns the request id that the answer will carry. */
export function awaitAnswer(callback: AnswerCallback): number {
  const id = getUniqueID();
  websocketCallbacksQue.set(id, callback);
  return id;
}

export function runCallback(callback: AnswerCallback | undefined, answer: ServerMessage): void {
  try {
    callback?.(answer);
  } catch (failure) {
    printLog('WebSocket callback error!');
    printLog(String(failure));
  }
}

/** Whoever waits for this answer. From now on, it is for the caller to run the callback. */
export function takeCallback({ request_id }: ServerMessage): AnswerCallback | undefined {
  if (request_id === undefined) return undefined;
  const callback = websocketCallbacksQue.get(request_id);
  websocketCallbacksQue.delete(request_id);
  return callback;
}

/** Tells everybody who still waits that nothing will come. */
export function giveUpWaiting(): void {
  const waiting = [...websocketCallbacksQue.values()];
  websocketCallbacksQue.clear();
  for (const callback of waiting) runCallback(callback, noAnswer);
}
