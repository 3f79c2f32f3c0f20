import { parseJSON } from '../records/parseJSON';
import { expectData } from './changes';
import { restResponses } from './responseWatchers';

export interface RawResponse {
  status: number;
  /** Null when the response is empty, undefined when it isn't JSON. */
  body: unknown;
  /** The raw response body. */
  text?: string;
}

/**
 * Rejects on a network error, but not on an error status. A request without a response is aborted
 * after `timeoutMs`, which rejects too.
 */
export async function fetchJSON(
  url: string,
  request: RequestInit,
  timeoutMs = 60_000,
): Promise<RawResponse> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeoutMs);
  // Watchers skip anonymous requests, whose responses don't reflect the user's follows and
  // bookmarks.
  const notifyWatchers =
    'DjangoAuth' in (request.headers ?? {}) ? restResponses.expect() : undefined;
  const showChangesAgain = expectData();
  try {
    const response = await fetch(url, { ...request, signal: controller.signal });
    const text = await response.text();
    const body = text.trim() === '' ? null : parseJSON(text);
    notifyWatchers?.(body);
    return { status: response.status, body, text };
  } finally {
    clearTimeout(timer);
    showChangesAgain();
  }
}
