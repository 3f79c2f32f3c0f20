import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { episodePost } from '@/testing/posts';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { editFeedItem, getProfileFeedItems, setFeedItemPrivacy } from './FeedActionCreators';
import { rateEpisode } from './rateEpisode';

withSignedInUser();

/** Post 1 is about episode 101. */
async function holdPost(group_id: number | null) {
  const received = serve({
    'v2/feed/get-feed-items': { body: [episodePost(1, { is_own_feed_item: true, group_id })] },
    'v2/feed/set-feed-item-privacy': {},
    'v2/feed/create-feed-item': {},
    'v2/feed/edit-post': {},
  });
  await dispatch(getProfileFeedItems(10, 0));
  return received;
}

test.each([
  [null, [true], true],
  [null, [true, false], false],
  [6, [true], false],
])('in group %s, after hiding %j, new stars are hidden: %s', async (group, wishes, is_hidden) => {
  const received = await holdPost(group);
  for (const isPrivate of wishes) await dispatch(setFeedItemPrivacy(1, isPrivate));
  await dispatch(rateEpisode(101, 4));
  expect(JSON.parse(String(received.at(-1)?.body))).toMatchObject({ review_stars: 4, is_hidden });
});

test.each([
  [null, { episodeID: 101, rating: 3 }],
  [6, { episodeID: null, rating: 0 }],
])('stars that are edited in group %s leave the episode’s at %j', async (group, rated) => {
  await holdPost(group);
  await dispatch(editFeedItem(1, 'Fine', [], 'profile_feed', 3));
  expect(getState().episodes.episodeRatingSyncState).toEqual(rated);
});
