import { WS_MSG_ERROR } from '@/core/constants/server';
import { printLog } from '@/core/logging';

/** What the server sends over the websocket; `message_id` names its kind. */
export interface ServerMessage {
  message_id?: number;
  /** That of the command which it answers. */
  request_id?: number;
  [field: string]: unknown;
}

/** One that can't be read counts as a message that says nothing. */
export function readMessage(frame: unknown): ServerMessage {
  try {
    return (JSON.parse(String(frame)) as ServerMessage | null) ?? {};
  } catch {
    printLog('The websocket has brought something unreadable');
    return {};
  }
}

/** What messages do to the store, by `message_id`; each effect reads the fields of its own kind. */
export type Effects = Record<number, (message: never) => void>;

/** What the client sends. */
export interface ClientCommandMessage {
  command: string;
  request_id?: number;
  [field: string]: unknown;
}

/**
 * Takes the answer to a command. One that can't come any more is answered with an error message, so
 * a callback always runs, and once.
 */
export type AnswerCallback = (answer: ServerMessage) => void;

export const noAnswer: ServerMessage = { message_id: WS_MSG_ERROR };

export const isRefused = ({ message_id, success }: ServerMessage): boolean =>
  message_id === WS_MSG_ERROR || success === false;
