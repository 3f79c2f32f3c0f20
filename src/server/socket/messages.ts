import { WS_MSG_ERROR } from '@/core/constants/server';
import { printLog } from '@/core/logging';
import { number, partial, type Shape, text } from '@/core/records/shapes';

/** A websocket message from the server. Read its other fields through a shape. */
export interface ServerMessage {
  /** The type of the message. */
  message_id?: number;
  /** The id of the command that this message responds to. */
  request_id?: number;
  [field: string]: unknown;
}

const envelope = partial({ message_id: number, request_id: number });

/** Parses a frame. An unreadable one becomes an empty message. */
export function readMessage(frame: unknown): ServerMessage {
  try {
    return envelope(JSON.parse(String(frame))) ?? {};
  } catch {
    printLog('The websocket has brought something unreadable');
    return {};
  }
}

type Effect = (message: ServerMessage) => void;

/** The store update for each `message_id`. */
export type Effects = Record<number, Effect>;

/** A message that doesn't fit the shape has no effect. */
export const effect =
  <Message>(shape: Shape<Message>, apply: (message: Message) => void): Effect =>
  (given) => {
    const message = shape(given);
    if (message !== undefined) apply(message);
  };

/** A websocket message from the client. */
export interface ClientCommandMessage {
  command: string;
  request_id?: number;
  [field: string]: unknown;
}

/**
 * Receives the raw response to a command. If no response can arrive any more it receives
 * `noResponse`, or `notSent` if the command never had a connection. So it always runs, exactly once.
 */
export type ResponseCallback = (message: ServerMessage) => void;

// They look alike to code that only asks whether a command has failed. `===` tells them apart.
export const noResponse: ServerMessage = { message_id: WS_MSG_ERROR };
export const notSent: ServerMessage = { message_id: WS_MSG_ERROR };

export const isRefused = ({ message_id, success }: ServerMessage): boolean =>
  message_id === WS_MSG_ERROR || success === false;

const refusal = partial({ comments: text });

/** The server's reason for refusing a command, if it gives one. */
export const reasonOf = (message: ServerMessage): string | undefined => refusal(message)?.comments;
