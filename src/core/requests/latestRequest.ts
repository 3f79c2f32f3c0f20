import type { ID } from '../records/ids';

/**
 * Guards against out-of-order responses. Call the returned function when a request is sent; it
 * returns a check for whether that request is still the latest, overall or for its key.
 */
export function latestRequest() {
  const latest = new Map<string, object>();
  return (key: ID = ''): (() => boolean) => {
    const request = {};
    latest.set(String(key), request);
    return () => latest.get(String(key)) === request;
  };
}
