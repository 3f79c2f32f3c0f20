import { showWarning } from '../logging';

/** `message` is set, possibly empty, only when the server rejected the request. */
export interface Failure {
  ok: false;
  message?: string;
}

/** The result of any request. Both `Reply` and a command's `Outcome` are assignable to it. */
export type RequestResult = { ok: true } | Failure;

/** Whether the server rejected the request, which can mean that somebody else was faster. */
export const isRefusal = (result: RequestResult): boolean =>
  !result.ok && result.message !== undefined;

/**
 * Logs an exception from a request and turns it into a failure, so that no loading state gets
 * stuck.
 */
export function asFailure(error: unknown): Failure {
  showWarning(`A request has thrown: ${error}`);
  return { ok: false };
}
