/*
 * Checks the lists of listeners and the writing, changing and removing of reviews in a browser,
 * against a demo service that can refuse a request or hold back its answer. The order of paging is
 * read from the offsets in the service's log, as one string that grows with each request. Tests
 * hold an answer to look at the page in between, then release it and compare the final state.
 * Tests that count requests include the failed attempts in their totals.
 */
import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { button, openAs, openRoute } from './steps';

/**
 * The status is 200 although the request is refused, so the page has to recognise the failure by
 * the body.
 */
const refusal = { status: 200, body: { detail: { user_msg: 'Not today.' } } };

const entries = (page: Page) => page.getByRole('article').filter({ visible: true });
const own = (page: Page) => entries(page).filter({ hasText: 'Dana Demo' });

/**
 * Requests for 0, 20 and 40 give `0,20,40`, in the order logged. Paths that don't match add
 * nothing, and a page asked for twice appears twice.
 */
async function offsetsAsked(service: DemoService) {
  const paths = (await service.log()).map(({ path = '' }) => path);
  return paths.flatMap((path) => path.match(/onelist.*offset=(\d+)/)?.[1] ?? []).join();
}

/**
 * Compares the whole history, so `offsets` must include everything asked since the start. One
 * request too many makes it fail for good, however far it scrolls.
 */
async function scrollUntil(page: Page, service: DemoService, offsets: string) {
  await page.mouse.move(200, 400);
  // The small step up makes sure that there is movement even at the bottom, where a step down
  // alone would do nothing.
  await expect(async () => {
    await page.mouse.wheel(0, -40);
    await page.mouse.wheel(0, 3000);
    expect(await offsetsAsked(service)).toBe(offsets);
  }).toPass({ intervals: [100] });
}

test('listeners come page by page, and anew once the first was loaded again', async ({
  page,
  service,
}) => {
  await service.fault('onelist', refusal);
  await openAs(page, service, 'dana', 'EpisodeDetailsPage', { episodeID: 1004 });
  await expect(page.getByText('The listeners could not be loaded.')).toBeVisible();
  await button(page, 'Try again').click();
  // The two zeros are the refused first page and its repetition; the further pages follow in steps
  // of 20.
  await scrollUntil(page, service, '0,0,20,40,60');

  let release: () => Promise<unknown> = async () => {};
  // The first page is also requested before the stars are sent, to look for an earlier post.
  await page.route('**/create-feed-item', async (route) => {
    // Holding starts only when the post is being sent. The earlier lookup gets its answer, and the
    // reload after posting is the one kept waiting.
    release = await service.hold('onelist');
    await route.continue();
  });
  await page.getByRole('radio', { name: '2 stars' }).click();
  // The first of the new zeros is the lookup, the second the held reload. Until it is released,
  // the old entries have to stay on screen.
  await expect.poll(() => offsetsAsked(service)).toMatch(/60,0,0$/);
  await expect(entries(page).first()).toBeVisible();
  await release();
  await expect(own(page).getByRole('img', { name: '2 of 5 stars' })).toBeVisible();
  // After the reload, paging starts over at 20 instead of going on after 60, since a new post
  // shifts the entries.
  await scrollUntil(page, service, '0,0,20,40,60,0,0,20,40,60');

  await page.getByRole('heading', { name: 'Ratings & reviews' }).scrollIntoViewIfNeeded();
  await button(page, 'Post menu').click();
  await page.getByText('Remove post').click();
  // Removing the post asks for the first page just once, without a lookup before it.
  await expect.poll(() => offsetsAsked(service)).toMatch(/60,0$/);
  await expect(entries(page).first()).toBeVisible();
  await expect(own(page)).toHaveCount(0);
  await expect(page.getByRole('radio', { name: '2 stars' })).not.toBeChecked();
});

test('a show’s listeners lead to their episodes, and are still there on the way back', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'FriendListensPage', { podcastID: 1, listenCount: 3 });
  await settle(page);
  const episode = entries(page).getByRole('button', { name: 'The last bus' }).first();
  await episode.click();
  await expect(page.getByRole('heading', { name: 'The last bus' })).toBeVisible();
  await button(page, 'Back').click();
  await expect(episode).toBeVisible();
  const asked = await service.requestsTo('podcast/onelist');
  // A single request for the whole visit: the way back shows the list as it was loaded before.
  expect(asked).toHaveLength(1);
});

test('the user’s own listen is reviewed and removed, and its page closes', async ({
  page,
  service,
}) => {
  const episodeID = 1500;
  await openAs(page, service, 'dana', 'FriendListensPage', { episodeID, listenCount: 0 });
  await expect(page.getByText('No listeners yet')).toBeVisible();
  await button(page, 'Back').click();

  // The listen is created directly at the service, so the page opened next has one entry to
  // review.
  const data = { episode_id: episodeID, item_type: 'listen' };
  await service.control('act', { as: 'dana', command: 'create_feed_item', data });
  await openRoute(page, 'FriendListensPage', { episodeID, listenCount: 1 });
  await settle(page);
  await button(page, 'Rate & review').click();
  await page.getByRole('radio', { name: '3 stars' }).click();
  await page.getByRole('textbox').fill('Short and sound.');
  await button(page, 'Save changes').click();
  await expect(own(page)).toContainText('Short and sound.');

  const remove = async () => {
    await button(page, 'Post menu').click();
    await page.getByText('Remove post').click();
  };
  // The first removal is refused, and the review must survive it with its stars; only the second
  // one goes through.
  await service.fault('delete-feed-item', refusal);
  await remove();
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(own(page).getByRole('img', { name: '3 of 5 stars' })).toBeVisible();
  await remove();
  // With its only entry removed the page has nothing left to show, so its heading disappears.
  await expect(page.getByRole('heading', { name: '1 Listener' })).toBeHidden();
});

test('a review is posted once, with its tags, after a try that failed', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'AllToReviewEpisodesPage');
  await openRoute(page, 'ReviewMainPage', { episodeID: 1500 });
  await page.getByRole('radio', { name: '1 star' }).click();
  await expect(button(page, 'Post')).toBeEnabled();
  // Pressing the chosen star again takes it back, which leaves neither stars nor text and disables
  // the button. The review is therefore sent with `review_stars` 0.
  await page.getByRole('radio', { name: '1 star' }).click();
  await expect(button(page, 'Post')).toBeDisabled();
  await page.getByRole('textbox').fill('Fine.');
  await settle(page);
  await button(page, 'Post').click();
  // `No FOMO` is pressed twice and so ends up unchecked; the two others are sent, in the order
  // chosen.
  for (const name of ['No FOMO', 'Road trip', 'Ear candy', 'No FOMO']) {
    await page.getByRole('checkbox', { name }).click();
  }

  const match = 'create_feed_item';
  await service.failCommand(match);
  await button(page, 'Post my review').click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  // With the answer held, the second click of the double click comes while the first post is still
  // pending.
  const release = await service.hold(match);
  await button(page, 'Post my review').dblclick();
  await release();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();

  const sent = (await service.log()).filter(({ message }) => message?.command === match);
  // One command from the failed try and one from the double click; a third would be a duplicate
  // review.
  expect(sent).toHaveLength(2);
  expect(sent[1]?.message).toHaveProperty('data', {
    episode_id: 1500,
    item_type: 'review',
    auto_hide: false,
    review_text: 'Fine.',
    review_stars: 0,
    feed_tags: '["road_trip","ear_candy"]',
  });
});

test('the card of a cached post bookmarks its episode, not its show, and hides', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'TaggedThoughtPage');
  const bookmark = entries(page).getByRole('switch', { name: 'Bookmark' });
  // The bookmark is set and then removed, so the card must follow changes in both directions.
  for (const checked of [true, false]) {
    await bookmark.click();
    await expect(bookmark).toBeChecked({ checked });
  }
  const bookmarks = async () =>
    (await service.log()).filter(({ message }) => message?.command.startsWith('add_remove_book'));
  // Polls because the switch may change before the command is in the log.
  await expect
    .poll(bookmarks)
    .toContainEqual(
      expect.objectContaining({ message: expect.objectContaining({ item_type: 'episode' }) }),
    );

  await button(page, 'Public').click();
  await page.getByText('Hide from others').click();
  await expect(button(page, 'Private')).toBeVisible();
});
