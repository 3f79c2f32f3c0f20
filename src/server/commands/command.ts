import { checkInternetIsConected } from '@/core/device/connection';
import type { Shape } from '@/core/records/shapes';
import type { Failure } from '@/core/requests/RequestResult';
import {
  checkWebSocketConnected,
  checkWebSocketConnectionExists,
  currentSocket,
  sendWebSocketMessage,
  type Withdraw,
} from '../socket/connection';
import { isRefused, noResponse, notSent, reasonOf, type ServerMessage } from '../socket/messages';

/**
 * The result of a command. It counts as rejected if the server has answered, but not with what the
 * command asks for.
 */
export type Outcome<Answer = unknown> = { ok: true; body: Answer } | Failure;

/** The outcome of a command that was sent with `ask`. */
export interface Asked<Answer> extends Promise<Outcome<Answer>> {
  /**
   * Takes the command back while it waits for a connection: it is never sent, and its outcome isn't
   * `ok`. Does nothing once the command has been sent.
   */
  withdraw: Withdraw;
}

/**
 * What a screen calls to send a command. A promise that it returns never rejects.
 *
 *     const outcome = await getBookmarks.ask(20);
 *     if (outcome.ok) show(outcome.body.bookmarks);
 */
export interface Command<Args extends unknown[], Answer> {
  /** For when the outcome doesn't matter. Waits for the next connection, however long that takes. */
  (...args: Args): void;
  /** For requests that the user waits for: fails soon without a connection. */
  ask: (...args: Args) => Asked<Answer>;
  /**
   * For changes that the screen shows already: waits for the next connection, however long that
   * takes. But a command with an `offlineAlert` fails at once while the device is offline, because
   * the user is told so.
   */
  whenConnected: (...args: Args) => Promise<Outcome<Answer>>;
}

/**
 * How long `ask` waits for a connection, in milliseconds. It waits as long again if a socket is being
 * opened by then: the server has answered the access check, so it is only slow.
 */
const connectionWaitMs = 10_000;

const unsent: Failure = { ok: false, isUnsent: true };

/** Rolls back an optimistic update. */
type Undo = () => void;

/** Makes TypeScript infer the arguments from `fields` alone; the other functions may take fewer. */
type GivenBy<Args extends unknown[]> = Args extends unknown ? Args : never;

interface Options<Args extends unknown[], Answer> {
  /**
   * Builds the message's fields, which are sent in this order; undefined ones are omitted.
   * Returning null fails the command without sending it.
   */
  fields?: (...args: Args) => Record<string, unknown> | null;
  /** Whether to show the offline alert when the device is offline. */
  offlineAlert?: boolean;
  /** Whether the command fails while the socket is closed, instead of being queued. */
  onlyWhenOpen?: boolean;
  /** Whether to send a `request_id`, and so get a response, even if nobody awaits the outcome. */
  alwaysAnswered?: boolean;
  /** The shape of the response. A response that lacks a required field counts as a failure. */
  answer?: Shape<Answer>;
  /**
   * Applies an optimistic update and returns its undo, which runs on failure. A command that is
   * queued for a connection applies the update only after the server has accepted it.
   */
  optimisticUpdate?: (...args: GivenBy<Args>) => Undo | undefined;
  /** Updates the store from a successful response, before the caller gets the outcome. */
  onAnswer?: (answer: NoInfer<Answer>, ...args: GivenBy<Args>) => void;
}

/** Creates a websocket command. */
export function command<Args extends unknown[] = [], Answer = unknown>(
  name: string,
  {
    fields,
    offlineAlert = false,
    onlyWhenOpen,
    alwaysAnswered,
    answer = (message) => message as Answer,
    optimisticUpdate,
    onAnswer,
  }: Options<Args, Answer> = {},
): Command<Args, Answer> {
  function outcomeOf(message: ServerMessage): Outcome<Answer> {
    if (message === notSent) return unsent;
    if (message === noResponse) return { ok: false };
    const body = isRefused(message) ? undefined : answer(message);
    return body === undefined
      ? { ok: false, message: reasonOf(message) ?? '' }
      : { ok: true, body };
  }

  /** Passes the outcome to `take`. The returned function exists if the command has to wait. */
  function send(args: Args, take?: (outcome: Outcome<Answer>) => void): Withdraw | undefined {
    const sent = fields ? fields(...args) : {};
    if (!sent || (onlyWhenOpen && !checkWebSocketConnectionExists())) {
      take?.(unsent);
      return;
    }

    const isDisconnected = !checkWebSocketConnected();
    const undo = isDisconnected ? undefined : optimisticUpdate?.(...args);
    const handleResponse = (message: ServerMessage) => {
      const outcome = outcomeOf(message);
      try {
        if (outcome.ok) {
          if (isDisconnected) optimisticUpdate?.(...args);
          onAnswer?.(outcome.body, ...args);
        } else {
          undo?.();
        }
      } finally {
        take?.(outcome);
      }
    };
    const isAwaited = alwaysAnswered || take || onAnswer || optimisticUpdate;
    return sendWebSocketMessage(
      { command: name, ...sent },
      offlineAlert,
      isAwaited ? handleResponse : undefined,
    );
  }

  return Object.assign((...args: Args) => void send(args), {
    ask(...args: Args) {
      const { promise, resolve } = Promise.withResolvers<Outcome<Answer>>();
      const withdraw = send(args, resolve);
      if (withdraw) {
        withdrawIfOffline(withdraw);
        const timer = setTimeout(() => {
          if (currentSocket()) setTimeout(withdraw, connectionWaitMs);
          else withdraw();
        }, connectionWaitMs);
        promise.then(() => clearTimeout(timer));
      }
      return Object.assign(promise, { withdraw: withdraw ?? (() => {}) });
    },
    whenConnected(...args: Args) {
      const { promise, resolve } = Promise.withResolvers<Outcome<Answer>>();
      const withdraw = send(args, resolve);
      if (withdraw && offlineAlert) withdrawIfOffline(withdraw);
      return promise;
    },
  });
}

/** Uses the same check as the offline alert, so that the alert is shown before the command fails. */
const withdrawIfOffline = (withdraw: Withdraw) =>
  checkInternetIsConected(false).then((online) => online || withdraw());
