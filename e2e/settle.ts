import type { Page } from '@playwright/test';

/**
 * Waits out the second in which the app treats another tap as a double tap and opens no page. The
 * timer runs in the page, so it fires after the app's own however busy the machine is.
 */
export const settle = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1000)));
