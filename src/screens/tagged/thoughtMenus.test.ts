/*
 * Checks which menu entries a post offers, and that hiding and editing a post reach its cached
 * record. Each test starts from a fresh store with a signed-in user and post 5 in the cache, and
 * the service is replaced by canned answers.
 */
import '@/testing/phone';
import { dispatch } from '@/core/store';
import { cachedRecord, putRecords } from '@/server/caches/entityCaches';
import { editFeedItem } from '@/state/feed/FeedActionCreators';
import { serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { postMenu, visibilityMenu } from './thoughtMenus';

/**
 * Reads the cache again on each call, so expectations see the current record and not an earlier
 * copy.
 */
const cachedPost = () => cachedRecord('feedItemDataCache', 5) ?? { id: 5 };

beforeEach(() => {
  resetStore();
  signIn();
  putRecords('feedItemDataCache', [{ id: 5, review_stars: 4 }]);
});

// A listen offers only "Share", a review by the same user can be reported too, and the review by
// user 7 has no entries.
test.each([
  [7, 'review', []],
  [2, 'listen', ['Share']],
  [2, 'review', ['Report as spam or inappropriate', 'Share']],
] as const)('the menu for user %i and a %s', (user, item_type, entries) => {
  const menu = postMenu({ id: 5, user, item_type }, { dispatch: () => {} });
  expect(menu.map(({ text }) => text)).toEqual(entries);
});

// The first answer carries an error message, so the post stays visible and "Hide" is offered
// again. The second succeeds, which turns the entry into "Unhide", and the third makes the post
// visible.
test('a post that was hidden can be shown again', async () => {
  const answers = [{ detail: { user_msg: 'No.' } }, {}, {}];
  serve({ 'v2/feed/set-feed-item-privacy': () => ({ body: answers.shift() }) });
  for (const offered of ['Hide', 'Hide', 'Unhide']) {
    const [entry] = visibilityMenu(cachedPost());
    expect(entry?.text).toBe(`${offered} from others`);
    await entry?.action?.();
  }
  expect(cachedPost()).toMatchObject({ is_hidden: false });
});

// The edit sends no stars, so the 4 must survive from the cached record. The mention goes in as a
// list item with `user_id` and is expected back in a map, with `userID`.
test('an edit reaches the cached post, which keeps its stars', async () => {
  serve({ 'v2/feed/edit-post': {} });
  await dispatch(editFeedItem(5, 'Hi ', [{ position: 2, user_id: 2, username: 'ann' }], null));
  expect(cachedPost()).toMatchObject({
    review_text: 'Hi ',
    review_stars: 4,
    tagged_user_data: { 2: { userID: 2, username: 'ann' } },
  });
});
