import type { Shape } from '@/core/records/shapes';
import { showFailure } from '@/core/toast';
import { runCallback } from '../socket/callbacks';
import {
  checkWebSocketConnected,
  checkWebSocketConnectionExists,
  sendWebSocketMessage,
} from '../socket/connection';
import { isRefused, noResponse, type ServerMessage } from '../socket/messages';
import { type Outcome, operation, refused, unanswered } from './operation';

/** Rolls back an optimistic update. */
type Undo = () => void;

/** Makes TypeScript infer the arguments from `fields` alone; the other functions may take fewer. */
type GivenBy<Args extends unknown[]> = Args extends unknown ? Args : never;

interface Command<Args extends unknown[], Answer> {
  /**
   * Builds the message's fields, which are sent in this order; undefined ones are omitted.
   * Returning null fails the command without sending it.
   */
  fields?: (...args: Args) => Record<string, unknown> | null;
  /** Whether to show the offline alert when the device is offline. */
  offlineAlert?: boolean;
  /** Whether to show an error on failure. For user actions whose callers don't report it. */
  showsFailure?: boolean;
  /** Whether the command fails while the socket is closed, instead of being queued. */
  onlyWhenOpen?: boolean;
  /** Whether to send a `request_id`, and so get a response, even without a callback. */
  alwaysAnswered?: boolean;
  /** The shape of the response. A response that lacks a required field counts as a failure. */
  answer?: Shape<Answer>;
  /**
   * Applies an optimistic update and returns its undo, which runs on failure. A command that is
   * queued for a connection applies the update only after the server has accepted it.
   */
  optimisticUpdate?: (...args: GivenBy<Args>) => Undo | undefined;
  /** Updates the store from a successful response, before the caller's callback runs. */
  onAnswer?: (answer: NoInfer<Answer>, ...args: GivenBy<Args>) => void;
}

/** Creates an operation that sends one websocket command. */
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
    if (message === noResponse) return unanswered;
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
    const handleResponse = (message: ServerMessage) => {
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
      isAwaited ? handleResponse : undefined,
    );
  });
}
