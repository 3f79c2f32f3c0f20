import { WS_MSG_ERROR } from '@/core/constants/server';
import { printLog } from '@/core/logging';
import { number, partial, type Shape } from '@/core/records/shapes';

/** What the server sends over the websocket; its other fields are for a shape to read. */
export interface ServerMessage {
  /** Names its kind. */
  message_id?: number;
  /** That of the command which it answers. */
  request_id?: number;
  [field: string]: unknown;
}

const envelope = partial({ message_id: number, request_id: number });

/** One that can't be read counts as a message that says nothing. */
export function readMessage(frame: unknown): ServerMessage {
  try {
    return envelope(JSON.parse(String(frame))) ?? {};
  } catch {
    printLog('The websocket has brought something unreadable');
    return {};
  }
}

type Effect = (message: ServerMessage) => void;

/** What messages do to the store, by `message_id`. */
export type Effects = Record<number, Effect>;

/** A message that doesn't fit the shape has no effect. */
export const effect =
  <Message>(shape: Shape<Message>, apply: (message: Message) => void): Effect =>
  (given) => {
    const message = shape(given);
    if (message !== undefined) apply(message);
  };

/** What the client sends. */
export interface ClientCommandMessage {
  command: string;
  request_id?: number;
  [field: string]: unknown;
}

/**
 * Takes the answer to a command as it has come. One that can't come any more is answered with an error
 * message, so a callback always runs, and once.
 */
export type AnswerCallback = (answer: ServerMessage) => void;

export const noAnswer: ServerMessage = { message_id: WS_MSG_ERROR };

export const isRefused = ({ message_id, success }: ServerMessage): boolean =>
  message_id === WS_MSG_ERROR || success === false;
