import '@/testing/phone';
import { episodePost } from '@/testing/posts';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { postFinder } from './findPost';
import { rememberChanges } from './knownPosts';

withSignedInUser();

const now = Date.parse('2021-03-04T10:00:00Z');

/** The user's post about episode 101. */
const listed = (more: object = {}) =>
  episodePost(1, {
    is_own_feed_item: true,
    review_text: 'For ',
    tagged_users: [{ position: 3, user_id: 2, username: 'omar' }],
    ...more,
  });
const find = (post: object, more: object = {}, path = 'get-feed-items') => {
  serve({ [`v2/feed/${path}`]: { body: path === 'get-feed-items' ? [post] : post } });
  return postFinder({ subject: 'episode 101', text: 'For  ', mentionedIDs: [2], ...more })(now);
};

test('finds what was posted, and nothing similar', async () => {
  expect(await find(listed())).toMatchObject({ feed_item_id: 1 });
  const similar = [
    { review_text: 'From ' },
    { tagged_users: [{ position: 3, user_id: 3, username: 'ezra' }] },
    { linked_entity_type: 'podcast', linked_entity_data: { podcast_id: 101 } },
    { group_id: 4 },
    { is_own_feed_item: false },
    { created_date: '2021-03-04 09:59:59' },
  ];
  for (const one of similar) expect(await find(listed(one))).toBeUndefined();
  expect(await find(listed({ group_id: 4 }), { groupID: 4 })).toMatchObject({ feed_item_id: 1 });
});

test('finds a text that has joined an old listen', async () => {
  rememberChanges([{ id: 1, subject: 'episode 101', text: '' }]);
  const joined = listed({ created_date: '2020-01-01 10:00:00' });
  const findSingle = (post: object) => find(post, {}, 'get-single-post');
  expect(await findSingle(joined)).toMatchObject({ feed_item_id: 1 });
  expect(await findSingle({ ...joined, review_text: '' })).toBeUndefined();
});
