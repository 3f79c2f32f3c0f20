import { showWarning } from '../logging';

/** `message` is set, possibly empty, only when the server rejected the request. */
export interface Failure {
  ok: false;
  message?: string;
  /** Nothing was sent, for example because there was no connection. */
  isUnsent?: true;
}

/** The result of any request. Both `Reply` and a command's `Outcome` are assignable to it. */
export type RequestResult = { ok: true } | Failure;

/** Whether the server rejected the request. */
export const isRefusal = (result: RequestResult): boolean =>
  !result.ok && result.message !== undefined;

/**
 * Sends a request that somebody else may have been faster with, for example another admin or the user's
 * own tablet. The server then refuses it, although what the user wants is true already. So after a
 * refusal `isDone` asks whether it is, and if so, that counts as a success.
 */
export async function succeedIfDone<Result extends RequestResult>(
  send: () => Promise<Result>,
  isDone: () => Promise<boolean>,
): Promise<Result | { ok: true; body: undefined }> {
  const result = await send();
  return isRefusal(result) && (await isDone()) ? { ok: true, body: undefined } : result;
}

/**
 * Logs an exception from a request and turns it into a failure, so that no loading state gets
 * stuck.
 */
export function asFailure(error: unknown): Failure {
  showWarning(`A request has thrown: ${error}`);
  return { ok: false };
}
