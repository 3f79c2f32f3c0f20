import type { ID } from '../records';

/**
 * For requests that overtake each other. What it returns notes a new request, and tells later whether
 * that is still the latest: of all requests, or of those with the same key.
 */
export function latestRequest() {
  const latest = new Map<string, object>();
  return (key: ID = ''): (() => boolean) => {
    const request = {};
    latest.set(String(key), request);
    return () => latest.get(String(key)) === request;
  };
}
