import { printLog } from '@/core/logging';
import { getUniqueID } from '@/core/records';
import { socketResponses } from '@/core/requests/responseWatchers';
import { type AnswerCallback, noAnswer, type ServerMessage } from './messages';

interface Waiting {
  callback: AnswerCallback;
  since: number;
}

/** Who waits for the answer to a command, by request id. */
const websocketCallbacksQue = new Map<number, Waiting>();

/** Milliseconds that an answer may take. */
const patience = 60_000;

/** Keeps a callback until its answer comes; returns the request id that the answer will carry. */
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

/** Whoever waits for this answer. From now on, it is for the caller to run the callback. */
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

/** Tells everybody who still waits that nothing will come. */
export const giveUpWaiting = (): void => giveUp(() => true);

/** Tells those whom the server has left without an answer for too long. */
export const giveUpOverdue = (): void => giveUp(({ since }) => Date.now() - since > patience);
