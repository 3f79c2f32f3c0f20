import '@/testing/phone';
import { getState, type RootState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { putSlices, resetStore } from '@/testing/store';
import { type EntityCacheKey, entityCaches, putRecords } from '../caches/entityCaches';
import type { ServerMessage } from './messages';
import { processMessage } from './processMessage';

type Slices = { [Key in keyof RootState]?: unknown };

const isCache = (key: string): key is EntityCacheKey => Object.hasOwn(entityCaches, key);

/** Caches are given as lists of their records. */
function put(slices: Slices): void {
  for (const [key, value] of Object.entries(slices)) {
    if (isCache(key)) putRecords(key, value as never);
    else putSlices({ [key]: value });
  }
}

const slicesNow = (keys: string[]) =>
  Object.fromEntries(
    keys.map((key) => {
      const value = getState()[key as keyof RootState];
      return [key, isCache(key) ? [...(value as Iterable<unknown>)] : value];
    }),
  );

beforeEach(() => {
  resetStore();
  putSlices({ apiConnectionCount: 5 });
});

const dana = { id: 7, username: 'dana', first_name: 'Dana' };
const ada = { username: 'ada', first_name: 'Ada', last_name: 'L', is_influencer: true };
const adaInside = { ...ada, profile_url: 'a.png', user_type: 'podcaster' };

test.each<[string, Slices, ServerMessage, Slices]>([
  [
    'a post is merged, and tells the news of its author, show and episode',
    {
      feedItemDataCache: [{ id: 1, review_text: 'Good', comment_ids: [4], apiConnectionCount: 2 }],
      podcastsDataCache: [{ id: 2, title: 'Old', subscribed: true }],
      episodesDataCache: [{ id: 3, title: 'Old', friend_listen_data: { is_friends: true } }],
      userProfileDataCache: [{ id: 7, first_name: 'Dana', apiConnectionCount: 5 }],
    },
    {
      message_id: 3,
      feed_items: [
        {
          id: 1,
          review_text: 'Better',
          user_data: { id: 7, username: 'dana' },
          podcast_data: { id: 2, title: 'New', artist: 'Nobody' },
          episode_data: { id: 3, title: 'New', image: 'e.png', review_average: 4 },
        },
        { id: 9, user_data: { id: 8 }, episode_data: { id: 33, title: 'Unknown' } },
      ],
    },
    {
      feedItemDataCache: [
        expect.objectContaining({ id: 1, review_text: 'Better', comment_ids: [4] }),
        expect.objectContaining({ id: 9, apiConnectionCount: 5 }),
      ],
      podcastsDataCache: [{ id: 2, title: 'New', subscribed: true }],
      episodesDataCache: [
        {
          id: 3,
          title: 'New',
          image: 'e.png',
          review_average: 4,
          friend_listen_data: { is_friends: true },
        },
      ],
      userProfileDataCache: [{ ...dana, apiConnectionCount: 5 }, { id: 8 }],
    },
  ],
  [
    'a show takes the place of the one before',
    { podcastsDataCache: [{ id: 2, title: 'Old', episodeIDs: [1] }] },
    { message_id: 4, podcasts: [{ id: 2, title: 'New' }] },
    { podcastsDataCache: [{ id: 2, title: 'New' }] },
  ],
  [
    'episodes are merged and stamped',
    { episodesDataCache: [{ id: 3, title: 'Old', audio: 'a.mp3', apiConnectionCount: 2 }] },
    { message_id: 7, episodes: [{ id: 3, title: 'New' }] },
    { episodesDataCache: [{ id: 3, title: 'New', audio: 'a.mp3', apiConnectionCount: 5 }] },
  ],
  [
    'a comment takes the place of the one before, and tells the news of its writer',
    {
      commentsDataCache: [{ id: 4, comment: 'Old', like_data: { liked: true } }],
      userProfileDataCache: [{ id: 8, username: 'a', short_bio: 'Counts' }],
    },
    {
      message_id: 19,
      feed_comments: [{ id: 4, comment: 'New', user_data: { id: 8, ...adaInside } }],
    },
    {
      commentsDataCache: [expect.not.objectContaining({ like_data: expect.anything() })],
      userProfileDataCache: [{ id: 8, ...adaInside, short_bio: 'Counts' }],
    },
  ],
  [
    'a notification tells the news of its sender, show and episode',
    {
      userProfileDataCache: [{ id: 8, user_type: 'listener' }],
      podcastsDataCache: [{ id: 2 }],
      episodesDataCache: [{ id: 3, image: 'e.png' }],
    },
    {
      message_id: 22,
      notifications: [
        {
          id: 6,
          sender_data: { id: 8, ...adaInside },
          extra_data: {
            podcast_data: { id: 2, title: 'Show' },
            episode_data: { id: 3, title: 'Episode' },
          },
        },
      ],
    },
    {
      userProfileDataCache: [{ id: 8, ...adaInside, user_type: 'listener' }],
      podcastsDataCache: [{ id: 2, title: 'Show' }],
      episodesDataCache: [{ id: 3, title: 'Episode', image: 'e.png' }],
    },
  ],
  [
    'counts go into the records inside a post, where it has them',
    { feedItemDataCache: [{ id: 1, like_data: { liked: true, like_count: 1 } }] },
    { message_id: 25, item_id: 1, feed_update: { like_count: 2, comment_count: 3 } },
    { feedItemDataCache: [{ id: 1, like_data: { liked: true, like_count: 2 } }] },
  ],
  [
    'an unknown comment is counted, not added',
    { feedItemDataCache: [{ id: 1, comment_data: { comment_count: 1 } }], commentsDataCache: [] },
    { message_id: 14, item_id: 1, comment_count: 2, comment: { id: 4 } },
    { feedItemDataCache: [{ id: 1, comment_data: { comment_count: 2 } }], commentsDataCache: [] },
  ],
  [
    'a comment page hears of new comments',
    { commentsStatus: { feedID: 1, commentsUpdated: false, cacheVersionNumber: 3 } },
    { message_id: 29, item_id: 4, comment_update: { new_comment: true } },
    { commentsStatus: { feedID: 1, commentsUpdated: true, cacheVersionNumber: 3 } },
  ],
  [
    'recommended shows of one category are for whoever has asked',
    { recommendedPodcastsIDCache: [1] },
    { message_id: 6, podcast_tag: 'arts', podcast_ids: [2] },
    { recommendedPodcastsIDCache: [1] },
  ],
  [
    'a refusal leaves a saved list as it was',
    { latestEpisodesIDCache: [1] },
    { message_id: 9, success: false },
    { latestEpisodesIDCache: [1] },
  ],
  [
    'ids go to the feed that they are of',
    { feedItemOwnIDsCache: [1], feedItemAllGroupsIDsCache: [1] },
    { message_id: 2, feed_type: 'all_my_groups', feed_ids: [2] },
    { feedItemOwnIDsCache: [1], feedItemAllGroupsIDsCache: [2] },
  ],
  [
    'a profile changed elsewhere',
    { userProfileData: dana },
    { message_id: 23, updated_fields: { first_name: 'D.' } },
    { userProfileData: { ...dana, first_name: 'D.' } },
  ],
  [
    'what was removed from the own profile elsewhere is gone; a null name is only a hole',
    { userProfileData: { ...dana, last_name: 'K', user_bio: 'Hi', user_website: 'd.example' } },
    {
      message_id: 23,
      updated_fields: { first_name: null, last_name: null, user_bio: null, user_website: null },
    },
    { userProfileData: { ...dana, last_name: '', user_bio: '', user_website: '' } },
  ],
  [
    'what somebody has removed from their profile is gone, and what isn’t told stays',
    { userProfileDataCache: [{ id: 8, last_name: 'L', profile_url: 'a.png', short_bio: 'Hi' }] },
    {
      message_id: 13,
      user_profiles: [{ id: 8, profile_url: null, short_bio: null }],
    },
    {
      userProfileDataCache: [
        { id: 8, last_name: 'L', profile_url: '', short_bio: '', apiConnectionCount: 5 },
      ],
    },
  ],
])('%s', (_, before, message, after) => {
  put(before);
  processMessage(message);
  expect(slicesNow(Object.keys(after))).toEqual(after);
});

test('notification data keeps what it does not say', () => {
  processMessage({ message_id: 21, notifications_count: 4, last_page: true });
  processMessage({ message_id: 21, notification_ids: [9], follow_Request_count: 2 });
  expect(getState().notificationsIDCache).toEqual([9]);
  expect(getState().notificationsMetaData).toMatchObject({
    lastPage: true,
    unreadNotifications: 4,
    unreadFollowRequests: 2,
  });
});

test('a record that comes again as it was stays the same object', () => {
  const message = { message_id: 7, episodes: [{ id: 3, podcast_data: { id: 2, title: 'Show' } }] };
  processMessage(structuredClone(message));
  const before = getState().episodesDataCache;
  processMessage(structuredClone(message));
  expect(getState().episodesDataCache).toBe(before);
});

test.each<[string, ServerMessage, string[]]>([
  [
    'a recommendation',
    { message_id: 26, notification_type: 'recommendation' },
    ['get_direct_recommendation_ids', 'get_notification_ids_list'],
  ],
  [
    'a request to follow',
    { message_id: 26, notification_type: 'follow_request' },
    ['get_follow_request_user_ids_list', 'get_notification_ids_list'],
  ],
  [
    'anything else',
    { message_id: 26, notification_type: 'new_comment' },
    ['get_notification_ids_list'],
  ],
  [
    'an own review',
    { message_id: 27, feed_item: { id: 1, item_type: 'review', owner: true } },
    ['own', 'every', 'follow', 'all_my_groups'],
  ],
  ['an own listen', { message_id: 27, feed_item: { id: 1, item_type: 'listen', owner: true } }, []],
])('what %s makes the client ask for', async (_, message, asked) => {
  const socket = await joinNetwork();
  socket.receive(message);
  expect(socket.sent.map(({ command, feed_type }) => feed_type ?? command)).toEqual(asked);
});
