import { test as base, expect } from '@playwright/test';
import { controlsOf, type DemoService, startDemoService } from './demoService';
import { settle } from './settle';
import { unknownWrites } from './writes';

export { expect, settle };

/**
 * Tests click faster than any person, so whether the app took two clicks on one spot for a double
 * tap would depend on the machine's load. This script shifts the events' `timeStamp` at each press:
 * a click begins a second after the previous one ended, the second click of a double click
 * immediately.
 */
export function paceClicks() {
  const realTime = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')?.get;
  let offset = 0;
  let releasedAt = 0;
  Object.defineProperty(Event.prototype, 'timeStamp', {
    get() {
      return realTime?.call(this) + offset;
    },
  });

  const press = ({ detail, timeStamp }: UIEvent) => {
    offset += releasedAt + (detail > 1 ? 0 : 1000) - timeStamp;
  };
  const release = ({ timeStamp }: UIEvent) => {
    releasedAt = timeStamp;
  };
  for (const type of ['mousedown', 'touchstart'] as const) addEventListener(type, press, true);
  for (const type of ['mouseup', 'touchend'] as const) addEventListener(type, release, true);
}

/**
 * A browser loses a click if a toast slides under the pointer between press and release. On a phone the
 * touch stays with the view that it began on, so here a press elsewhere goes through the toasts.
 */
export function pressThroughToasts() {
  const toast = '[data-testid="toast"]';
  const style = new CSSStyleSheet({ disabled: true });
  style.replaceSync(`${toast}, ${toast} * { pointer-events: none !important }`);
  document.adoptedStyleSheets.push(style);

  const press = ({ target }: Event) => {
    style.disabled = (target as Element).closest(toast) !== null;
  };
  const release = () => {
    // Later, because the click follows in the same task.
    setTimeout(() => {
      style.disabled = true;
    });
  };
  addEventListener('pointerdown', press, true);
  for (const type of ['pointerup', 'pointercancel']) addEventListener(type, release, true);
}

/** Playwright's `test` with one demo service per worker, reset before each test. */
export const test = base.extend<{ service: DemoService; crashes: string[] }, { address: string }>({
  address: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright requires the pattern, even when empty
    async ({}, use) => {
      const { address, stop } = await startDemoService();
      await use(address);
      stop();
    },
    { scope: 'worker' },
  ],

  baseURL: ({ address }, use) => use(address),

  context: async ({ context }, use) => {
    await context.addInitScript(paceClicks);
    await context.addInitScript(pressThroughToasts);
    await use(context);
  },

  service: [
    async ({ address }, use) => {
      const service = controlsOf(address);
      await service.control('reset');
      await use(service);
      // Thus every journey looks out for changes that the table of all changes lacks.
      expect(unknownWrites(await service.log()), 'Writes without a row in changes.ts').toEqual([]);
    },
    { auto: true },
  ],

  // An uncaught error or a crashed page fails the test, whatever the test asserts.
  crashes: [
    async ({ context }, use) => {
      const crashes: string[] = [];
      context.on('weberror', (failure) =>
        crashes.push(failure.error().stack ?? `${failure.error()}`),
      );
      context.on('console', (message) => {
        if (/^The page \w+ has crashed/.test(message.text())) crashes.push(message.text());
      });
      await use(crashes);
      expect(crashes, 'Uncaught errors and crashed pages').toEqual([]);
    },
    { auto: true },
  ],
});
