import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';

/** Milliseconds of silence to wait for, in case a response triggers another request. */
const quietTime = 120;

/** Tracks the app's pending requests and commands, to tell when a page has finished loading. */
function watchTraffic() {
  const pending = new Set<unknown>();
  let lastSeen = 0;
  const note = (change: 'add' | 'delete') => (request: unknown) => {
    lastSeen = Date.now();
    if (request !== undefined) pending[change](request);
  };
  const began = note('add');
  const ended = note('delete');
  const requestOf = (frame: unknown) => /"request_id":([^,}]+)/.exec(String(frame))?.[1];

  return {
    began,
    ended,
    sent: (frame: unknown) => began(requestOf(frame)),
    received: (frame: unknown) => ended(requestOf(frame)),
    /** A closed socket answers no more commands. */
    closed: () => {
      for (const request of pending) if (typeof request === 'string') ended(request);
    },
    /**
     * Waits for the traffic to end, at most 10 s: a page that is still loading shows a placeholder.
     */
    async untilIdle() {
      const start = Date.now();
      lastSeen = start;
      const isBusy = () => pending.size > 0 || Date.now() - lastSeen < quietTime;
      while (isBusy() && Date.now() - start < 10_000) await wait(20);
      pending.clear();
    },
  };
}

/** Tracks the page's pending REST requests and websocket commands. Call before the page loads. */
export function trafficOf(page: Page) {
  const traffic = watchTraffic();
  page.on('request', (request) => request.resourceType() === 'fetch' && traffic.began(request));
  page.on('requestfinished', traffic.ended);
  page.on('requestfailed', traffic.ended);
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => traffic.sent(payload));
    socket.on('framereceived', ({ payload }) => traffic.received(payload));
    socket.on('close', traffic.closed);
  });
  return traffic;
}
