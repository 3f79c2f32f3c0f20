import { showWarning } from '../logging';

/** It has a message, which may be empty, when it is the server that refuses. */
export interface Failure {
  ok: false;
  message?: string;
}

/** How a request has ended. A `Reply` is one, and so is the `Outcome` of a command. */
export type RequestResult = { ok: true } | Failure;

/** Code that stumbles over an answer has failed too: it must leave nothing busy, and not in silence. */
export function asFailure(error: unknown): Failure {
  showWarning(`A request has thrown: ${error}`);
  return { ok: false };
}
