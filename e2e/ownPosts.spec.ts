import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { savedSlices } from './savedState';
import { exposeAudioElement, goToSecond, secondsPlayed } from './sound';
import { button, openAs, openRoute, shown, shownButton } from './steps';

/** Nobody has posted about this episode. */
const episodeID = 1100;

const act = (service: DemoService, as: string, path: string, fields = {}) =>
  service.control('act', { as, path: `v2/feed/${path}`, ...fields }) as Promise<
    Record<string, unknown>
  >;

/**
 * Creates Dana's post about the episode before the app starts, and opens it. Returns a function
 * that fetches the post as a given user.
 */
async function openOwnPost(page: Page, service: DemoService, review_text: string) {
  const fields = { linked_entity_type: 'episode', linked_entity_id: episodeID, review_text };
  const feedItemID = Number((await act(service, 'dana', 'create-feed-item', fields)).feed_item_id);
  await openAs(page, service, 'dana', 'SingleFeedPage', { feedItemID });
  return (as: string) => act(service, as, 'get-single-post', { feed_id: feedItemID });
}

test('a hidden review stays hidden after a restart, until the player’s switch shows it', async ({
  page,
  service,
}) => {
  await exposeAudioElement(page);
  const postFor = await openOwnPost(page, service, 'Between us');
  await button(page, 'Public').click();
  await button(page, 'Hide from others').click();
  await expect.poll(() => savedSlices(page, {}, 'ownPostsCache')).toContain('"isHidden":true');

  await openAs(page, service, 'dana', 'EpisodeDetailsPage', { episodeID });
  await shownButton(page, 'Play episode').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToSecond(page, 61);
  await expect
    .poll(() => service.bodiesTo('create-feed-item'))
    .toMatchObject([{ is_hidden: true }]);
  await expect(postFor('omar')).rejects.toThrow('answered 400');

  await page.getByTestId('mini-player').filter({ visible: true }).click();
  const feedSwitch = page.getByRole('switch', { name: 'Show on my feed' });
  await expect(feedSwitch).not.toBeChecked();
  await feedSwitch.click();
  await expect
    .poll(() => postFor('omar').catch(() => ({})))
    .toMatchObject({ review_text: 'Between us' });
});

test('a post stays private while the server gets no "Hide", before and after a restart', async ({
  page,
  service,
}) => {
  await openOwnPost(page, service, 'Between us');
  await service.hold('set-feed-item-privacy');
  await button(page, 'Public').click();
  await button(page, 'Hide from others').click();
  await expect.poll(() => service.requestsTo('set-feed-item-privacy')).toHaveLength(1);
  const [{ id: feedItemID } = {}] = await service.records('posts', { text: 'Between us' });

  await service.fault('set-feed-item-privacy', 'drop', 10);
  await openAs(page, service, 'dana', 'SingleFeedPage', { feedItemID: Number(feedItemID) });
  await expect.poll(() => service.requestsTo('set-feed-item-privacy')).toHaveLength(2);
  await settle(page);
  await expect(button(page, 'Private')).toBeVisible();
  await openRoute(page, 'EpisodeDetailsPage', { episodeID });
  await page.getByRole('radio', { name: '4 stars' }).click();
  await expect
    .poll(() => service.bodiesTo('create-feed-item'))
    .toMatchObject([{ review_stars: 4, is_hidden: true }]);
});

test('a listen that was hidden on another phone stays hidden when it is rated', async ({
  page,
  service,
}) => {
  const listen = { linked_entity_type: 'episode', linked_entity_id: episodeID, is_hidden: true };
  await act(service, 'dana', 'create-feed-item', listen);
  await openAs(page, service, 'dana', 'EpisodeDetailsPage', { episodeID });
  await page.getByRole('radio', { name: '4 stars' }).click();
  await expect
    .poll(() => service.bodiesTo('create-feed-item'))
    .toMatchObject([{ review_stars: 4, is_hidden: true }]);
});

test('an editor that is opened while a review is on its way starts from that review', async ({
  page,
  service,
}) => {
  const postFor = await openOwnPost(page, service, '');
  await expect(page.getByText('Rate & review')).toBeVisible();
  await openRoute(page, 'EpisodeDetailsPage', { episodeID });
  const box = page.getByRole('textbox', { name: 'Write a review...' }).filter({ visible: true });
  await box.fill('Worth the wait');

  const { promise: isReleased, resolve: release } = Promise.withResolvers<void>();
  await page.route('**/create-feed-item', (route) => isReleased.then(() => route.continue()));
  await shownButton(page, 'Post').click();
  await shownButton(page, 'Back').click();
  await settle(page);
  await page.getByText('Rate & review').click();
  await expect(box).toHaveValue('Worth the wait');
  release();
  await page.getByRole('radio', { name: '4 stars' }).filter({ visible: true }).click();
  await button(page, 'Save changes').click();
  await expect(shown(page, 'SingleFeedPage')).toContainText('Worth the wait');
  expect(await postFor('dana')).toMatchObject({
    review_text: 'Worth the wait',
    linked_entity_data: { user_episode_rating: 4 },
  });
});
