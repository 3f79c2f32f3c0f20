import { showWarning } from '../logging';

/** `message` is set, possibly empty, only when the server rejected the request. */
export interface Failure {
  ok: false;
  message?: string;
}

/** The result of any request. Both `Reply` and a command's `Outcome` are assignable to it. */
export type RequestResult = { ok: true } | Failure;

/**
 * Logs an exception from a request and turns it into a failure, so that no loading state gets
 * stuck.
 */
export function asFailure(error: unknown): Failure {
  showWarning(`A request has thrown: ${error}`);
  return { ok: false };
}
