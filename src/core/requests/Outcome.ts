/** It has a message, which may be empty, when it is the server that refuses. */
export interface Failure {
  ok: false;
  message?: string;
}

/** How something ended that was asked of the server. The reply of any road is one. */
export type Outcome = { ok: true } | Failure;
