import { test as base, expect, type Page } from '@playwright/test';
import { type DemoService, startDemoService, steer } from './demoService';

export { expect };

/** As long as the app takes a second tap for a part of the first, and opens no further page. */
export const settle = (page: Page) => page.waitForTimeout(1000);

/** A demo service for each worker, its world made anew for each test. */
export const test = base.extend<{ service: DemoService; crashes: string[] }, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: this is how a fixture says that it needs none
    async ({}, use) => {
      const { address, stop } = await startDemoService();
      await use(address);
      stop();
    },
    { scope: 'worker' },
  ],

  baseURL: ({ address }, use) => use(address),

  service: [
    async ({ address }, use) => {
      const service = steer(address);
      await service.control('reset');
      await use(service);
    },
    { auto: true },
  ],

  // A journey that meets an uncaught error or a fallen page has found a fault, whatever it expects.
  crashes: [
    async ({ context }, use) => {
      const crashes: string[] = [];
      context.on('weberror', (failure) =>
        crashes.push(failure.error().stack ?? `${failure.error()}`),
      );
      context.on('console', (message) => {
        if (/^The page \w+ has fallen/.test(message.text())) crashes.push(message.text());
      });
      await use(crashes);
      expect(crashes, 'Uncaught errors and fallen pages').toEqual([]);
    },
    { auto: true },
  ],
});
