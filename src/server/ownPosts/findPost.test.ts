import '@/testing/phone';
import { episodePost } from '@/testing/posts';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { postFinder } from './findPost';
import { rememberChanges } from './knownPosts';

withSignedInUser();

/** The user's post about episode 101. */
const own = (more: object = {}) =>
  episodePost(1, {
    is_own_feed_item: true,
    review_text: 'For ',
    tagged_users: [{ position: 3, user_id: 2, username: 'omar' }],
    ...more,
  });
const find = (answers: Parameters<typeof serve>[0], groupID?: number) => {
  serve(answers);
  const written = { subject: 'episode 101', text: 'For  ', mentionedIDs: [2], groupID };
  return postFinder(written)(Date.parse('2021-03-04T10:00:00Z'));
};

test('finds what was posted, and nothing similar', async () => {
  const findIn = (post: object, groupID?: number) =>
    find({ 'v2/feed/get-feed-items': { body: [post] } }, groupID);
  expect(await findIn(own())).toMatchObject({ feed_item_id: 1 });
  expect(await findIn(own({ group_id: 4 }), 4)).toMatchObject({ feed_item_id: 1 });
  const similar = [
    { review_text: 'From ' },
    { tagged_users: [{ position: 3, user_id: 3, username: 'ezra' }] },
    { linked_entity_type: 'podcast', linked_entity_data: { podcast_id: 101 } },
    { group_id: 4 },
    { is_own_feed_item: false },
    { created_date: '2021-03-04 09:59:59' },
  ];
  for (const one of similar) expect(await findIn(own(one))).toBeUndefined();
});

test.each([true, false])('finds a text that has joined an old listen, known: %s', async (known) => {
  if (known) rememberChanges([{ id: 1, subject: 'episode 101', text: '' }]);
  const findWith = (review_text: string) =>
    find({
      'v2/episode/onelist-all-user-listen-rating-reviews': {
        body: { my_reviews: [{ feed_item_id: 1 }] },
      },
      'v2/feed/get-single-post': {
        body: own({ review_text, created_date: '2020-01-01 10:00:00' }),
      },
    });
  expect(await findWith('')).toBeUndefined();
  expect(await findWith('For ')).toMatchObject({ feed_item_id: 1 });
});
