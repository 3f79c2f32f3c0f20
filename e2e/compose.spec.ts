import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button, openAs, openRoute } from './steps';

const box = (page: Page) => page.getByRole('textbox', { name: 'Write a review...' });
const home = (page: Page) => page.getByTestId('page-Search');

async function mentionOmar(page: Page, before: string) {
  await box(page).pressSequentially(`${before}@oma`);
  await button(page, 'Omar Reyes @omar').click();
}

test('a post to the own feed outlasts a refusal, and a double press sends it once', async ({
  page,
  service,
}) => {
  const params = { episodeID: 1004, podcastID: 1, userRating: 3, fromPlayer: true };
  await openAs(page, service, 'dana', 'ShareToFeedAddNotePage', params);
  await expect(page.getByRole('heading', { name: 'Rate & review' })).toBeVisible();
  await expect(page.getByRole('radio', { name: '3 stars' })).toBeChecked();
  await page.getByRole('radio', { name: '5 stars' }).click();
  await mentionOmar(page, 'For ');

  await service.refuse('create-feed-item');
  await button(page, 'Post to my feed').click();
  await expect(page.getByText('Not now.')).toBeVisible();
  const release = await service.hold('create-feed-item');
  await button(page, 'Post to my feed').dblclick();
  await release();
  await expect(home(page)).toBeVisible();

  const post = {
    feed_item_type: 'review',
    linked_entity_id: 1004,
    linked_entity_type: 'episode',
    review_text: 'For  ',
    review_stars: 5,
    tags: [],
    tagged_users: [{ position: 3, user_id: 2, username: 'omar' }],
    is_hidden: false,
    group_id: null,
  };
  expect(await service.bodiesTo('create-feed-item')).toEqual([post, post]);
});

test('a list goes to the group that was chosen, and both pages close', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'GroupSearchToPostPage', { playlistID: 501 });
  const search = page.getByRole('searchbox', { name: 'Search for one of your groups' });
  await expect(button(page, 'Next')).toBeDisabled();
  await search.fill('NIGHT l');
  await expect(page.getByRole('radio')).toHaveText(['Night Listeners']);
  await page.getByRole('radio').click();
  await search.fill('no such group');
  await expect(page.getByText('No matching groups')).toBeVisible();
  await button(page, 'Next').click();

  await expect(page.getByTestId('page-GroupPostAddNotePage')).toContainText('Rainy Sunday');
  await mentionOmar(page, 'Hear, ');
  await button(page, 'Post to a group').click();
  await expect(home(page)).toBeVisible();
  expect(await service.bodiesTo('create-feed-item')).toEqual([
    expect.objectContaining({
      linked_entity_id: 501,
      linked_entity_type: 'playlist',
      review_stars: 0,
      tagged_users: [{ position: 5, user_id: 2 }],
      group_id: 301,
    }),
  ]);
});

test('a recommendation goes to people in the order of choosing, and stays when refused', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'RecommendUsersPage', { podcastID: 1 });
  const person = (name: string) => page.getByRole('checkbox', { name });
  // Xenia and Yusra are not on the first page of twenty.
  await person('Alma Zeller').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(person('Yusra Baptiste')).toBeInViewport({ timeout: 200 });
  }).toPass();
  for (const name of ['Xenia Abara', 'Yusra Baptiste', 'Xenia Abara', 'Xenia Abara']) {
    await person(name).click();
    await expect(button(page, 'Next')).toBeEnabled();
  }
  await button(page, 'Next').click();

  await page.getByPlaceholder('Add a message...').fill('For the bus');
  await service.failCommand('create_recommendation');
  await button(page, 'Send recommendation').click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await button(page, 'Send recommendation').click();
  await expect(home(page)).toBeVisible();
  const last = (await service.log()).findLast(({ message }) =>
    message?.command.startsWith('create_recommendation'),
  );
  expect(last?.message).toMatchObject({
    item_id: 1,
    item_type: 'podcast',
    recommend_text: 'For the bus',
    id_array: [6, 43],
  });
});

test('both editors write mentions out and outlast a refusal; only one sends stars', async ({
  page,
  service,
}) => {
  const post = {
    id: 11532,
    review_text: 'Loved it, thanks ',
    tagged_user_data: { 16: { userID: 2, username: 'omar' } },
  };
  await openAs(page, service, 'dana', 'EditFeedPage', {
    feedPostDetails: { ...post, itemType: 'episode', review_star_rating: 3, episodeID: 1121 },
    feedLocation: 'episode_page',
  });
  await expect(box(page)).toHaveValue('Loved it, thanks @omar');
  await page.getByRole('radio', { name: '5 stars' }).click();
  await service.refuse('edit-post', 'Not yet.');
  await button(page, 'Save changes').click();
  await expect(page.getByText('Not yet.')).toBeVisible();
  await button(page, 'Save changes').click();
  await expect(home(page)).toBeVisible();
  await expect.poll(() => service.bodiesTo('offset=0&episodeId=1121')).toHaveLength(1);

  await openRoute(page, 'EditFeedPostPage', { feedPostDetails: post });
  await box(page).fill('Loved it');
  await service.refuse('edit-post');
  await button(page, 'Save changes').click();
  await expect(page.getByText('Not now.')).toBeVisible();
  await button(page, 'Save changes').click();
  await expect(home(page)).toBeVisible();

  const plain = { feed_item_id: 11532, review_text: 'Loved it', tagged_people: [] };
  const rated = {
    feed_item_id: 11532,
    review_text: 'Loved it, thanks ',
    review_stars: 5,
    tagged_people: [{ position: 16, user_id: 2, username: 'omar' }],
  };
  expect(await service.bodiesTo('edit-post')).toEqual([rated, rated, plain, plain]);
});
