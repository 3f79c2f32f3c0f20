import { parseJSON } from '../records';
import { restResponses } from './responseWatchers';

/** Milliseconds after which a request without a response is aborted. */
const patience = 60_000;

export interface Answer {
  status: number;
  /** Undefined when the response isn't JSON. */
  body: unknown;
  /** The raw response body. */
  text?: string;
}

/** Rejects on a network error or timeout, but not on an error status. */
export async function fetchJSON(address: string, request: RequestInit): Promise<Answer> {
  const patienceEnds = new AbortController();
  const timer = setTimeout(() => patienceEnds.abort(), patience);
  // Watchers skip anonymous requests, whose responses don't reflect the user's follows and
  // bookmarks.
  const showAnswer = 'DjangoAuth' in (request.headers ?? {}) ? restResponses.expect() : undefined;
  try {
    const response = await fetch(address, { ...request, signal: patienceEnds.signal });
    const text = await response.text();
    const body = parseJSON(text);
    showAnswer?.(body);
    return { status: response.status, body, text };
  } finally {
    clearTimeout(timer);
  }
}
