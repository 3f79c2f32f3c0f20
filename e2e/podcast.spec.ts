/*
 * Drives the page of a show in a browser while a demo service supplies the data, with answers that
 * can be dropped, refused or replaced on demand. Before each test the app is started as `dana`;
 * the test then acts through the page and checks what it shows. Several tests also compare the
 * service's log with the exact requests expected, which proves that something was asked again, or
 * was not. Faults have to be armed just before the action they should hit, since an earlier
 * matching request could use them up.
 */
import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { button, findShow, heading, openShow, startAs, typeInOneGo } from './steps';

/** The logged requests to `/v2/podcast/<path>`, each as the rest of its URL. */
const requests = async (service: DemoService, path: string) =>
  (await service.log()).flatMap((entry) => {
    // Splitting at the prefix leaves the rest of the URL as second element, so
    // `/v2/podcast/episode-list?podcastId=1` gives `?podcastId=1` for `episode-list`. An entry
    // without a path, or with another one, has no second element and is dropped.
    const [, query] = entry.path?.split(`/v2/podcast/${path}`) ?? [];
    return query === undefined ? [] : [query];
  });

const scrollUntil = async (page: Page, text: string) => {
  // Wheel events go to whatever is under the pointer, so it has to be over the page's content
  // first.
  await page.mouse.move(200, 500);
  await expect(async () => {
    // At the very bottom a downward wheel moves nothing. Going up a little first makes every round
    // a real scroll, so a page that loads on scrolling gets another chance.
    await page.mouse.wheel(0, -100);
    await page.mouse.wheel(0, 2500);
    await expect(page.getByText(text, { exact: true })).toBeInViewport({ timeout: 50 });
  }).toPass({ intervals: [50] });
};

test.beforeEach(async ({ page, service }) => {
  await startAs(page, service, 'dana');
});

// `firstPage` is what the first request adds to the podcast's id; the request for the rest has no
// limit.
for (const [name, id, firstPage] of [
  ['The Long Way Home', 1, '&limit=30'],
  ['Signal Daily', 2, '&limit=100'],
] as const) {
  test(`${name} scrolls to its end, even when the rest is lost at first`, async ({
    page,
    service,
  }) => {
    const path = `v2/podcast/episode-list?podcastId=${id}`;
    // The title to scroll to is taken from the service's own full list, so the test doesn't depend
    // on a fixed last episode.
    const episodes = await service.control('act', { as: 'dana', path });
    const last = (episodes as { title: string }[]).at(-1)?.title ?? '';
    await openShow(page, name);
    await expect(heading(page, name)).toBeVisible();
    await expect(page.getByRole('status')).toHaveCount(0);

    // Armed only now that the first page is there; earlier, the drop would hit that request
    // instead of the one for the rest.
    await service.fault('episode-list', 'drop');
    await scrollUntil(page, last);
    const asked = `?podcastId=${id}`;
    // For id 1 this is `?podcastId=1&limit=30`, then `?podcastId=1` twice: the dropped request and
    // its repetition.
    expect(await requests(service, 'episode-list')).toEqual([asked + firstPage, asked, asked]);
  });
}

test('a show that is gone says so once and goes back', async ({ page }) => {
  await openShow(page, 'Gone Quiet');
  const alert = page.getByRole('alertdialog', { name: 'Sorry' });
  await expect(alert).toContainText('This podcast is no longer available');
  await button(page, 'OK').click();
  await expect(alert).toBeHidden();
  await expect(button(page, 'Gone Quiet')).toBeVisible();

  // Opening another show after things have settled would reveal an alert that comes back late.
  await settle(page);
  await openShow(page, 'Deep Kitchen');
  await expect(page.getByText('8 Episodes')).toBeVisible();
  await expect(alert).toBeHidden();
});

test('a show below another page keeps its place, and is brought up to date', async ({
  page,
  service,
}) => {
  await openShow(page, 'Deep Kitchen');
  const episode = page.getByText('Salt before, salt after');
  await episode.hover();
  await page.mouse.wheel(0, 300);
  await expect(heading(page, 'Deep Kitchen')).not.toBeInViewport();
  await settle(page);
  // Measured after scrolling has settled, because the comparison at the end is exact.
  const place = await episode.boundingBox();
  await episode.click();
  await expect(button(page, 'Subscribe to Show')).toBeHidden();

  // The subscription changes behind the page's back, so the show below can only learn of it by
  // loading again.
  await service.control('act', {
    as: 'dana',
    path: 'v2/podcast/manage-single-subscription',
    podcast_id: 3,
    should_subscribe: true,
  });
  await button(page, 'Back').click();
  // Has to come before the position is compared: only once the button has changed is it certain
  // that the update didn't move the list.
  await expect(button(page, 'Subscribed to show')).toBeAttached();
  expect(await episode.boundingBox()).toEqual(place);
});

test('searching in a show', async ({ page, service }) => {
  await openShow(page, 'The Long Way Home');
  const field = page.getByRole('searchbox', { name: 'Search Show' });
  const count = page.getByText('120 Episodes');
  const episode = (name: string) => page.getByText(name, { exact: true });
  await expect(count).toBeVisible();

  // The trailing space is deliberate: it reaches the request as `%20`, and the one logged search
  // shows that typing in one go asks once.
  await typeInOneGo(field, 'slow train ');
  await expect(count).toBeHidden();
  await expect(episode('A slow train towards the sea')).toBeVisible();
  await expect(episode('The mail boat past the lighthouse at Skarn')).toBeHidden();
  await expect(field).toBeFocused();
  expect(await requests(service, 'search-for-episodes-in-podcasts')).toEqual([
    '?searchOrderingPosition=0&podcastId=1&searchTerm=slow%20train%20',
  ]);

  await field.fill('zzzz');
  await expect(page.getByText('No results found...')).toBeVisible();
  await service.fault('search-for-episodes', 'drop');
  await field.fill('boat');
  await expect(page.getByText('The search didn’t work.')).toBeVisible();
  await button(page, 'Try again').click();
  await expect(episode('The mail boat past the lighthouse at Skarn')).toBeVisible();

  await button(page, 'Clear search').click();
  await expect(count).toBeVisible();
  // The four are `slow train `, `zzzz`, the dropped `boat` and its repetition. Clearing the field
  // adds none.
  expect(await requests(service, 'search-for-episodes-in-podcasts')).toHaveLength(4);
});

test('subscribing, bookmarking, and what the server refuses', async ({ page, service }) => {
  await openShow(page, 'Deep Kitchen');
  const path = 'manage-single-subscription';
  await service.refuse(path, 'Not today.');
  await button(page, 'Subscribe to Show').click();
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(button(page, 'Subscribe to Show')).toBeVisible();

  await button(page, 'Subscribe to Show').click();
  await expect(button(page, 'Subscribed to show')).toBeVisible();
  const subscribe = { podcast_id: 3, should_subscribe: true };
  // Both presses must ask to subscribe. Had the refused one left the page believing it was
  // subscribed, the second would have asked for the opposite.
  await expect.poll(() => service.bodiesTo(path)).toMatchObject([subscribe, subscribe]);

  const bookmark = button(page, 'Bookmark').first();
  await bookmark.click();
  await expect(bookmark).toHaveAttribute('aria-pressed', 'true');
});

test('episodes that are new, missing, or out of reach', async ({ page, context, service }) => {
  // An empty list with status 200 is no failure, so the page offers an update instead of a retry,
  // and that update adds `forceGetRSS=true`.
  await service.fault('episode-list', { status: 200, body: [] });
  await openShow(page, 'Signal Daily');
  await expect(page.getByText('No results found...')).toBeVisible();
  await button(page, 'Update episodes').click();
  await expect(button(page, 'Download').first()).toBeVisible();
  await expect(page.getByText('621 Episodes')).toBeVisible();
  expect(await requests(service, 'episode-list')).toEqual([
    '?podcastId=2&limit=100',
    '?podcastId=2&limit=100&forceGetRSS=true',
  ]);
  await button(page, 'Back').click();

  await findShow(page, 'Deep Kitchen');
  // The show has to be found, and the page quiet, before the connection goes; only the opening of
  // the show should fail.
  await settle(page);
  await context.setOffline(true);
  await button(page, 'Deep Kitchen').click();
  await button(page, 'Ok').click();
  await expect(page.getByText('This podcast could not be loaded.')).toBeVisible();
  // Keeps the socket closed: on reconnect the page would retry by itself and race the press.
  await service.control('sockets', { close: true, refuse: 60_000 });
  await context.setOffline(false);
  await button(page, 'Try again').click();
  await expect(page.getByText('8 Episodes')).toBeVisible();
});
