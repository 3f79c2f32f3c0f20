/** It has a message, which may be empty, when it is the server that refuses. */
export interface Failure {
  ok: false;
  message?: string;
}

/** How a request has ended. A `Reply` is one, and so is the `Outcome` of a command. */
export type Ending = { ok: true } | Failure;
