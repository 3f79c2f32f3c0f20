import type { Shape } from '@/core/records/shapes';
import { showFailure } from '@/core/toast';
import { runCallback } from '../socket/callbacks';
import {
  checkWebSocketConnected,
  checkWebSocketConnectionExists,
  sendWebSocketMessage,
} from '../socket/connection';
import { isRefused, noAnswer, type ServerMessage } from '../socket/messages';
import { type Outcome, operation, refused, unanswered } from './operation';

/** Takes back what was shown before the server had answered. */
type Undo = () => void;

/** Leaves it to `fields` to say what the arguments are; the other functions may take fewer. */
type GivenBy<Args extends unknown[]> = Args extends unknown ? Args : never;

interface Command<Args extends unknown[], Answer> {
  /**
   * What travels beside the command's name, in this order; a field that is undefined stays out. Null
   * says that there is nothing to ask.
   */
  fields?: (...args: Args) => Record<string, unknown> | null;
  /** Whether an offline device says so to the user. */
  offlineAlert?: boolean;
  /** Whether the user is told of a refusal: they have asked for it, and no caller says so. */
  showsFailure?: boolean;
  /** Whether it is refused, not kept for later, while there is no connection. */
  onlyWhenOpen?: boolean;
  /** Whether it asks for an answer, by a `request_id`, though nobody waits for one. */
  alwaysAnswered?: boolean;
  /** What is read of the answer. One that lacks a needed field counts as a refusal. */
  answer?: Shape<Answer>;
  /**
   * The optimistic update, which returns its own undo for a refusal. A command that has to wait for
   * a connection applies it only once the server has agreed.
   */
  optimisticUpdate?: (...args: GivenBy<Args>) => Undo | undefined;
  /** Brings the answer to the store, before the caller hears of it. Refusals don't come here. */
  onAnswer?: (answer: NoInfer<Answer>, ...args: GivenBy<Args>) => void;
}

/** An operation that sends one websocket command. */
export function command<Args extends unknown[] = [], Answer = unknown>(
  name: string,
  row: Command<Args, Answer> = {},
) {
  const {
    fields,
    offlineAlert = false,
    onlyWhenOpen,
    alwaysAnswered,
    optimisticUpdate,
    onAnswer,
  } = row;
  const { showsFailure, answer = (message) => message as Answer } = row;

  function outcomeOf(message: ServerMessage): Outcome<Answer> {
    if (message === noAnswer) return unanswered;
    const body = isRefused(message) ? undefined : answer(message);
    return body === undefined ? refused : { ok: true, body };
  }

  return operation<Args, Answer>((args, callback) => {
    const sent = fields ? fields(...args) : {};
    if (!sent || (onlyWhenOpen && !checkWebSocketConnectionExists())) {
      runCallback(callback, refused);
      return;
    }

    const isQueued = !checkWebSocketConnected();
    const undo = isQueued ? undefined : optimisticUpdate?.(...args);
    const takeAnswer = (message: ServerMessage) => {
      const outcome = outcomeOf(message);
      try {
        if (outcome.ok) {
          if (isQueued) optimisticUpdate?.(...args);
          onAnswer?.(outcome.body, ...args);
        } else {
          undo?.();
          if (showsFailure) showFailure();
        }
      } finally {
        callback?.(outcome);
      }
    };
    const isAwaited = alwaysAnswered || showsFailure || callback || onAnswer || optimisticUpdate;
    sendWebSocketMessage(
      { command: name, ...sent },
      offlineAlert,
      isAwaited ? takeAnswer : undefined,
    );
  });
}
