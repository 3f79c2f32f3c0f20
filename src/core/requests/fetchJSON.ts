import { parseJSON } from '../records';
import { restResponses } from './responseWatchers';

/** Milliseconds after which a server that stays silent counts as one that doesn't answer. */
const patience = 60_000;

export interface Answer {
  status: number;
  /** Undefined when the answer isn't JSON. */
  body: unknown;
  /** As it has come. */
  text?: string;
}

/** Rejects when no answer comes. */
export async function fetchJSON(address: string, request: RequestInit): Promise<Answer> {
  const patienceEnds = new AbortController();
  const timer = setTimeout(() => patienceEnds.abort(), patience);
  // A response to an anonymous request knows nothing of the user's follows and bookmarks.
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
