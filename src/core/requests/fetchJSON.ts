import { parseJSON } from '../records/parseJSON';
import { restResponses } from './responseWatchers';

/** Milliseconds after which a request without a response is aborted. */
const timeout = 60_000;

export interface RawResponse {
  status: number;
  /** Undefined when the response isn't JSON. */
  body: unknown;
  /** The raw response body. */
  text?: string;
}

/** Rejects on a network error or timeout, but not on an error status. */
export async function fetchJSON(url: string, request: RequestInit): Promise<RawResponse> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeout);
  // Watchers skip anonymous requests, whose responses don't reflect the user's follows and
  // bookmarks.
  const notifyWatchers =
    'DjangoAuth' in (request.headers ?? {}) ? restResponses.expect() : undefined;
  try {
    const response = await fetch(url, { ...request, signal: controller.signal });
    const text = await response.text();
    const body = parseJSON(text);
    notifyWatchers?.(body);
    return { status: response.status, body, text };
  } finally {
    clearTimeout(timer);
  }
}
