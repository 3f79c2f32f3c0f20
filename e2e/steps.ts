import { expect, type Locator, type Page } from '@playwright/test';
import { pageIDOf, placeholderOrigin, type Stop, type StopParams, stops } from '../walk/stops';
import type { DemoService } from './demoService';
import { storeSignIn } from './savedState';
import { settle } from './settle';

/** Matches the whole accessible name, not a part of it. */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
export const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true });

/** Like `button`, but ignores covered pages. */
export const shownButton = (page: Page, name: string | RegExp) =>
  button(page, name).filter({ visible: true });
export const shownHeading = (page: Page, name: string) =>
  heading(page, name).filter({ visible: true });

/** The page of a route or a tab, while it is visible. */
export const shown = (page: Page, name: Stop) =>
  page.getByTestId(pageIDOf(name)).filter({ visible: true });

/** Starts the app signed in as `username`, without waiting for any screen. */
export async function startAs(page: Page, service: DemoService, username: string, address = '/') {
  await storeSignIn(page, service.address, username);
  await page.goto(address);
}

/**
 * Starts the app, signed in unless `username` is null, and opens a route or a home tab. `params`
 * defaults to the route's entry in `walk/stops.ts`.
 */
export async function openAs<Name extends Stop>(
  page: Page,
  service: DemoService,
  username: string | null,
  name: Name,
  params?: StopParams[Name],
) {
  if (username) await storeSignIn(page, service.address, username);
  await page.goto('/');
  await page.getByTestId(pageIDOf(username ? 'Search' : 'IntroductionPage')).waitFor();
  await openRoute(page, name, params);
}

/** The script that opens a route or a home tab. Function parameters become no-ops. */
export function openRouteScript<Name extends Stop>(
  page: Page,
  name: Name,
  params: StopParams[Name] = stops[name],
) {
  const fields = Object.entries(params).map(
    ([key, value]) => `${key}: ${typeof value === 'function' ? '() => {}' : JSON.stringify(value)}`,
  );
  const written = fields.join().replaceAll(placeholderOrigin, new URL(page.url()).origin);
  return `window.openRoute('${name}', { ${written} })`;
}

/** Opens a route or a home tab in the running app. */
export async function openRoute<Name extends Stop>(
  page: Page,
  name: Name,
  params: StopParams[Name] = stops[name],
) {
  await page.evaluate(openRouteScript(page, name, params));
  await shown(page, name).waitFor();
}

/**
 * Types letter by letter from inside the page. Typing through Playwright can pause on a busy
 * machine, long enough for the debounced search to start.
 */
export async function typeInOneGo(field: Locator, text: string) {
  await field.focus();
  await field.page().evaluate(async (letters) => {
    for (const letter of letters) {
      document.execCommand('insertText', false, letter);
      await Promise.resolve();
    }
  }, text);
}

/** Taps a control, and the same spot again once `hasChanged` has seen what the first tap did. */
export async function doubleTap(control: Locator, hasChanged: () => Promise<unknown>) {
  const { mouse } = control.page();
  await control.click();
  await hasChanged();
  // A double click would select text, which cancels the press unless it ends first.
  await control.page().evaluate(() => {
    const prevent = (event: Event) => event.preventDefault();
    addEventListener('selectstart', prevent, { capture: true, once: true });
  });
  await Promise.all([mouse.down({ clickCount: 2 }), mouse.up({ clickCount: 2 })]);
}

/** Searches for a show on the Search tab, and waits for the results. */
export async function findShow(page: Page, name: string) {
  await page.getByRole('searchbox', { name: 'Search podcasts' }).fill(name);
  await page.keyboard.press('Enter');
  await expect(button(page, 'View all: Shows')).toBeVisible();
}

export async function openShow(page: Page, name: string) {
  await findShow(page, name);
  await button(page, name).click();
}

/** Opens an episode's page from the Search tab, by way of its show. */
export async function openEpisode(page: Page, show: string, title: string) {
  await openShow(page, show);
  await expect(page.getByRole('heading', { name: show })).toBeVisible();
  await settle(page);
  await page.getByText(title).click();
}
