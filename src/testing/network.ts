import { runInThisContext } from 'node:vm';

/**
 * Replaces the inert network mocks with Node's own implementations, so that a test can reach a real
 * server.
 */
export function openNetwork(): void {
  const { fetch, FormData, WebSocket } = runInThisContext('globalThis') as typeof globalThis;
  Object.assign(globalThis, { fetch, FormData, WebSocket });
}
