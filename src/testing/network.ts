import { runInThisContext } from 'node:vm';

/** Gives a test the way to a real service; without it, a phone's network is there that nobody answers. */
export function openNetwork(): void {
  const { fetch, FormData, WebSocket } = runInThisContext('globalThis') as typeof globalThis;
  Object.assign(globalThis, { fetch, FormData, WebSocket });
}
