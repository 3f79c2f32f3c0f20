import { printLog } from '@/core/logging';
import { getUniqueID } from '@/core/records/ids';
import { socketResponses } from '@/core/requests/responseWatchers';
import { type AnswerCallback, noAnswer, type ServerMessage } from './messages';

interface Waiting {
  callback: AnswerCallback;
  since: number;
}

/** The callbacks of the commands in flight, by request id. */
const websocketCallbacksQue = new Map<number, Waiting>();

/** The timeout for a response, in milliseconds. */
const patience = 60_000;

/** Registers a callback for a response and returns the request id to send with the command. */
export function awaitAnswer(callback: AnswerCallback): number {
  const id = getUniqueID();
  const showAnswer = socketResponses.expect();
  const answered: AnswerCallback = (message) => {
    showAnswer(message);
    callback(message);
  };
  websocketCallbacksQue.set(id, { callback: answered, since: Date.now() });
  return id;
}

export function runCallback<Answer>(
  callback: ((answer: Answer) => void) | undefined,
  answer: NoInfer<Answer>,
): void {
  try {
    callback?.(answer);
  } catch (failure) {
    printLog('WebSocket callback error!');
    printLog(String(failure));
  }
}

/** Unregisters and returns the callback for this response. The caller must run it. */
export function takeCallback({ request_id }: ServerMessage): AnswerCallback | undefined {
  if (request_id === undefined) return undefined;
  const waiting = websocketCallbacksQue.get(request_id);
  websocketCallbacksQue.delete(request_id);
  return waiting?.callback;
}

function giveUp(isHopeless: (waiting: Waiting) => boolean): void {
  const hopeless = [...websocketCallbacksQue].filter(([, waiting]) => isHopeless(waiting));
  for (const [id] of hopeless) websocketCallbacksQue.delete(id);
  for (const [, { callback }] of hopeless) runCallback(callback, noAnswer);
}

/** Fails all commands in flight with `noAnswer`. */
export const giveUpWaiting = (): void => giveUp(() => true);

/** Fails the commands that have timed out with `noAnswer`. */
export const giveUpOverdue = (): void => giveUp(({ since }) => Date.now() - since > patience);
