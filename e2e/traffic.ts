import type { Page } from '@playwright/test';
import { watchTraffic } from '../walk/traffic';

/** Tracks the page's pending REST requests and websocket commands. Call before the page loads. */
export function trafficOf(page: Page) {
  const traffic = watchTraffic();
  page.on('request', (request) => request.resourceType() === 'fetch' && traffic.began(request));
  page.on('requestfinished', traffic.ended);
  page.on('requestfailed', traffic.ended);
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => traffic.sent(payload));
    socket.on('framereceived', ({ payload }) => traffic.received(payload));
  });
  return traffic;
}
