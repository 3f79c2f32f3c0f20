import type { Page } from '@playwright/test';
import { stops } from '../walk/stops';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openAs, openRoute, startAs } from './steps';

const visibleTexts = { visible: true };
const list = (page: Page, location: string) => page.getByTestId(`feed-list-${location}`);
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** Scrolls the feed of followed people until the condition holds, letting each step render. */
async function scrollUntil(page: Page, isSo: () => Promise<boolean>) {
  while (!(await isSo())) {
    await list(page, 'feed_following').evaluate(async (element) => {
      for (const inner of element.querySelectorAll('*')) {
        if (getComputedStyle(inner).overflowY === 'auto') inner.scrollTop += 250;
      }
      await new Promise(requestAnimationFrame);
      await new Promise(requestAnimationFrame);
    });
  }
}

test('the feed has its carousels and further pages, and its tab leads back to the top', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Feed');
  const headerHeight = async () => (await page.getByTestId('feed-header').boundingBox())?.height;
  await expect(page.getByRole('article').first()).toBeVisible();
  expect(await headerHeight()).toBe(85);

  await scrollUntil(page, async () => (await headerHeight()) === 0);
  const cross = page.getByRole('button', { name: /^Remove / }).first();
  const name = (await cross.getAttribute('aria-label')) ?? '';
  await cross.click();
  await expect(button(page, name)).toBeHidden();

  await scrollUntil(page, () =>
    page.getByRole('heading', { name: 'Sonavera Team picks' }).isVisible(),
  );
  await scrollUntil(page, async () =>
    (await service.log()).some(({ path }) => path?.endsWith('feed_following&limit=10&offset=10')),
  );

  await tab(page, 'Feed').click();
  await expect.poll(headerHeight).toBe(85);
});

test('who has been followed on another phone is no longer suggested after a restart', async ({
  page,
  service,
}) => {
  const following = list(page, 'feed_following').getByRole('button', { name: /^Following$/ });
  const showSuggestions = async () => {
    await tab(page, 'Feed').click();
    await expect(page.getByRole('article').first()).toBeVisible();
    await scrollUntil(page, () => button(page, 'Follow').first().isVisible());
    await settle(page);
  };
  await startAs(page, service, 'dana');
  await showSuggestions();
  for (const command of ['get_promoted_user_ids', 'get_people_following_you']) {
    const { user_ids: id_array } = (await service.control('act', { as: 'dana', command })) as {
      user_ids: number[];
    };
    const follow = { command: 'follow_users_with_ids', id_array };
    await service.control('act', { as: 'dana', ...follow });
  }

  await page.reload();
  await showSuggestions();
  await expect(following).toHaveCount(0);
});

test('a like, a hide, an edit and a removal show wherever the post is', async ({
  page,
  service,
}) => {
  const { feed_item_id: id } = (await service.control('act', {
    as: 'dana',
    path: 'v2/feed/create-feed-item',
    review_text: 'First words',
  })) as { feed_item_id: number };
  await openAs(page, service, 'dana', 'Feed');
  await tab(page, 'Everyone').click();
  const inFeed = list(page, 'feed_everyone').getByTestId(`post-${id}`);
  await expect(inFeed).toContainText('First words');

  await openRoute(page, 'SingleFeedPage', { feedItemID: id });
  const alone = page.getByTestId(`post-${id}`).filter(visibleTexts).last();
  const choose = async (entry: string) => {
    await alone.getByRole('button', { name: 'Post menu' }).click();
    await page.getByTestId('cog-menu').getByRole('button', { name: entry }).click();
  };
  await alone.getByRole('switch', { name: 'Like post' }).click();
  await choose('Hide from others');
  await choose('Edit post');
  await page.getByRole('textbox').filter(visibleTexts).fill('Second thoughts');
  await page.getByRole('button', { name: /^Save/ }).click();
  for (const card of [alone, inFeed]) {
    await expect(card).toContainText(/Private.*Second thoughts.*1 Like/);
  }

  await settle(page);
  await alone.getByRole('button', { name: '1 Like' }).click();
  await expect(page.getByRole('heading', { name: '1 Like' })).toBeVisible();
  await expect(button(page, 'Dana Demo')).toBeVisible();
  await button(page, 'Back').click();

  await choose('Remove post');
  await expect(page.getByRole('tab', { name: /^Alerts/, selected: true })).toBeVisible();
  await expect(page.getByTestId(`post-${id}`)).toHaveCount(0);
});

test('what is refused is said: a like goes back, and a post can be asked for again', async ({
  page,
  service,
}) => {
  await service.refuse('get-single-post', 'Not today.');
  await openAs(page, service, 'dana', 'SingleFeedPage');
  await expect(page.getByText('Not today.')).toHaveCount(1);
  await button(page, 'Try again').click();

  await service.refuse('like-feed-item', 'No likes now.');
  const card = page.getByTestId(`post-${stops.SingleFeedPage.feedItemID}`);
  await card.getByRole('switch', { name: 'Like post' }).click();
  await expect(page.getByText('No likes now.')).toBeVisible();
  await expect(card.getByRole('switch', { name: 'Like post' })).not.toBeChecked();
});

test('the banner comes after a rating, and leads to the people of the Search tab, once', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'ShareToFeedAddNotePage', { episodeID: 1004, userRating: 4 });
  // The service notifies only connected clients, so wait for the websocket.
  await expect
    .poll(async () => (await service.log()).map(({ message }) => message?.command))
    .toContain('reset_badge_count');
  await button(page, 'Post to my feed').click();
  await tab(page, 'Feed').click();
  await button(page, 'Find your friends on Sonavera!').click();
  await expect(tab(page, 'People')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Feed').click();
  await expect(button(page, 'Invite Friends')).toBeVisible();
  await expect(button(page, 'Find your friends on Sonavera!')).toBeHidden();
});

/** Creates a post as Omar, and opens it as Dana. */
async function openPostOfOmar(page: Page, service: DemoService, fields: object) {
  const { feed_item_id: id } = (await service.control('act', {
    as: 'omar',
    path: 'v2/feed/create-feed-item',
    review_text: 'Hear this',
    ...fields,
  })) as { feed_item_id: number };
  await openAs(page, service, 'dana', 'SingleFeedPage', { feedItemID: id });
  const card = page.getByTestId(`post-${id}`).filter(visibleTexts).last();
  const choose = async (entry: string) => {
    await card.getByRole('button', { name: 'Post menu' }).click();
    await page.getByTestId('cog-menu').getByRole('button', { name: entry, exact: true }).click();
  };
  return { id, card, choose };
}

const sentTo = (service: DemoService, path: string) =>
  expect.poll(async () =>
    (await service.log()).filter((entry) => entry.path?.endsWith(path)).map(({ body }) => body),
  );

test('an admin pins a post of the group, removes its author, and the post', async ({
  page,
  service,
}) => {
  const group_id = stops.GroupPage.groupID;
  await service.control('act', {
    as: 'omar',
    path: 'v2/groups/join-multiple-groups',
    group_ids: [group_id],
  });
  const { id, card, choose } = await openPostOfOmar(page, service, { group_id });
  await choose('Pin post');
  await expect(card.getByRole('img', { name: 'Pinned' })).toBeVisible();
  await sentTo(service, 'pin-unpin-post').toEqual([{ group_id, post_id: id, pin_status: true }]);

  await openRoute(page, 'GroupPage');
  const inGroup = list(page, 'particular_group').getByTestId(`post-${id}`);
  await expect(inGroup.getByRole('img', { name: 'Pinned' })).toBeVisible();
  await choose('Remove member');
  await sentTo(service, 'kick-user').toEqual([{ group_id, user_id: 2 }]);
  await sentTo(service, `groupId=${group_id}&limit=10&offset=0`).toHaveLength(2);

  await choose('Remove post');
  await expect(inGroup).toBeHidden();
  await sentTo(service, 'groups/delete-post').toEqual([{ post_id: id }]);
});

test('the post of a list is bookmarked, played, shared and reported', async ({ page, service }) => {
  const playlist_id = stops.ListDetailsPage.playlistID;
  await exposeAudioElement(page);
  const { card, choose } = await openPostOfOmar(page, service, {
    linked_entity_type: 'playlist',
    linked_entity_id: playlist_id,
  });
  await card.getByRole('switch', { name: /Bookmark/ }).click();
  await sentTo(service, 'bookmark-playlist').toEqual([{ playlist_id, is_bookmarked: true }]);
  await expect(card.getByRole('switch', { name: /Bookmark/ })).toBeChecked();

  await card.getByRole('button', { name: /^Play / }).click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);

  await page.evaluate(`navigator.share = async (shared) => { window.shared = shared; }`);
  await choose('Share');
  await expect.poll(() => page.evaluate('JSON.stringify(window.shared ?? "")')).toContain('http');

  await card.getByRole('button', { name: 'Share list' }).click();
  await expect(button(page, 'Copy link')).toBeVisible();
  await page.keyboard.press('Escape');

  await choose('Report');
  await expect(page.getByTestId('page-ReportUserPage')).toBeVisible();
});
