import { runCallback } from '../socket/callbacks';
import {
  checkWebSocketConnected,
  checkWebSocketConnectionExists,
  sendWebSocketMessage,
} from '../socket/connection';
import { type AnswerCallback, isRefused, noAnswer, type ServerMessage } from '../socket/messages';

/** Takes back what was shown before the server had answered. */
type Undo = () => void;

/** Leaves it to `fields` to say what the arguments are; the other functions may take fewer. */
type GivenBy<Args extends unknown[]> = Args extends unknown ? Args : never;

interface Command<Args extends unknown[]> {
  /**
   * What travels beside the command's name, in this order; a field that is undefined stays out. Null
   * says that there is nothing to ask.
   */
  fields?: (...args: Args) => Record<string, unknown> | null;
  /** Whether an offline device says so to the user. */
  offlineAlert?: boolean;
  /** Whether it is refused, not kept for later, while there is no connection. */
  onlyWhenOpen?: boolean;
  /** What shows at once while the connection stands; a refusal runs the way back. */
  atOnce?: (...args: GivenBy<Args>) => Undo | undefined;
  /** Brings the answer to the store, before the caller hears of it. Refusals don't come here. */
  onAnswer?: (answer: ServerMessage, ...args: GivenBy<Args>) => void;
}

/**
 * An operation that sends one websocket command. Its last argument may be a callback for the answer,
 * which runs in any case: when no answer can come, or the server refuses, with an error message that
 * `isRefused` knows.
 */
export function command<Args extends unknown[] = []>(
  name: string,
  { fields, offlineAlert = false, onlyWhenOpen = false, atOnce, onAnswer }: Command<Args> = {},
) {
  return (...given: [...Args, callback?: AnswerCallback]): void => {
    const last = given.at(-1);
    const callback = typeof last === 'function' ? (last as AnswerCallback) : undefined;
    const args = (callback ? given.slice(0, -1) : given) as unknown as Args;

    const sent = fields ? fields(...args) : {};
    if (!sent || (onlyWhenOpen && !checkWebSocketConnectionExists())) {
      runCallback(callback, noAnswer);
      return;
    }

    const undo = checkWebSocketConnected() ? atOnce?.(...args) : undefined;
    const takeAnswer = (answer: ServerMessage) => {
      try {
        if (isRefused(answer)) undo?.();
        else onAnswer?.(answer, ...args);
      } finally {
        callback?.(answer);
      }
    };
    const isAwaited = callback ?? onAnswer ?? undo;
    sendWebSocketMessage(
      { command: name, ...sent },
      offlineAlert,
      isAwaited ? takeAnswer : undefined,
    );
  };
}
