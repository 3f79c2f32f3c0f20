import { parseJSON } from '../records/parseJSON';
import { startTimeout } from '../timing/startTimeout';
import { expectData } from './changes';
import { restResponses } from './responseWatchers';

export interface RawResponse {
  status: number;
  /** Null when the response is empty, undefined when it isn't JSON. */
  body: unknown;
  /** The raw response body. */
  text?: string;
}

interface Options {
  timeoutMs?: number;
  /** The response is about the signed-in user, whose follows and bookmarks are learned from it. */
  isWatched?: boolean;
}

/**
 * Rejects on a network error, but not on an error status. A request without a response is aborted
 * after `timeoutMs`, which rejects too.
 */
export async function fetchJSON(
  url: string,
  request: RequestInit,
  { timeoutMs = 60_000, isWatched = false }: Options = {},
): Promise<RawResponse> {
  const controller = new AbortController();
  const cancelTimeout = startTimeout(timeoutMs, () => controller.abort());
  const notifyWatchers = isWatched ? restResponses.expect() : undefined;
  const showChangesAgain = expectData();
  try {
    const response = await fetch(url, { ...request, signal: controller.signal });
    const text = await response.text();
    const body = text.trim() === '' ? null : parseJSON(text);
    notifyWatchers?.(body);
    return { status: response.status, body, text };
  } finally {
    cancelTimeout();
    // The watchers may have stored what the user has changed since the request.
    showChangesAgain();
  }
}
