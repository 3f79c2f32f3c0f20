import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import { getAllReviewIDsForEpisode, UpdateEpisodeListenedData } from './episodes';
import { getPodcastListenedDataForPodcastID } from './listeners';
import { getPodcastEpisodeIDs, getPodcastInfo } from './shows';

const range = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
const show = () => cachedRecord('podcastsDataCache', 8);
const episode = (id: number) => cachedRecord('episodesDataCache', id);

beforeEach(() => {
  resetPhone();
  resetStore();
  putSlices({
    podcastsDataCache: RecordMap.of([
      { id: 8, track_count: 5, friend_listen_data: { follower_user_ids: [3] } },
    ]),
    episodesDataCache: RecordMap.of([{ id: 1, listened_data: null }, { id: 2 }]),
  });
});

test('show info updates the show named in the response, and its episodes', async () => {
  const socket = await joinNetwork();
  getPodcastInfo(null, 1234);
  expect(socket.sent[0]).toMatchObject({ podcast_id: null, itunes_id: 1234 });
  socket.answer('get_podcast_info', {
    podcast_id: 8,
    episode_ids: [1, 30],
    episode_ratings: [4.5, 2],
  });
  expect(show()).toMatchObject({ episodeIDs: [1, 30], track_count: 5 });
  expect(episode(1)).toMatchObject({ review_average: 4.5 });
  expect(episode(30)).toBeUndefined();
});

test('an episode without a rating costs no other its own, and a show may come without episodes', async () => {
  const socket = await joinNetwork();
  getPodcastEpisodeIDs(8);
  socket.answer('get_podcast_episode_ids', {
    episode_ids: [1, 2],
    episode_ratings: [null, 3],
  });
  expect(episode(1)).toEqual({ id: 1, listened_data: null });
  expect(episode(2)).toEqual({ id: 2, review_average: 3 });

  getPodcastInfo(8);
  socket.answer('get_podcast_info', { podcast_id: 8, track_count: 0 });
  expect(show()).toMatchObject({ episodeIDs: [], track_count: 0 });
});

test.each([
  ['in their plain order', [], range(10)],
  ['from the oldest', [true], undefined],
  ['by rating', [false, true], undefined],
])('episodes listed %s', async (_, flags, episodeIDs) => {
  const socket = await joinNetwork();
  getPodcastEpisodeIDs(8, 12, ...flags);
  const ids = range(12);
  socket.answer('get_podcast_episode_ids', {
    episode_ids: ids,
    episode_ratings: ids.map((id) => id / 4),
  });
  expect(show()?.episodeIDs).toEqual(episodeIDs);
  expect(episode(2)).toMatchObject({ review_average: 0.5 });

  // Ids and ratings differ in length, so the ratings are ignored.
  getPodcastEpisodeIDs(8);
  socket.answer('get_podcast_episode_ids', { episode_ids: [1, 2], episode_ratings: [1] });
  expect(episode(2)?.review_average).toBe(0.5);
});

test('listens: a first one is noted, and counts leave what else is known of friends', async () => {
  const socket = await joinNetwork();
  UpdateEpisodeListenedData(1);
  UpdateEpisodeListenedData(2);
  expect([1, 2].map((id) => episode(id)?.listened_data)).toEqual([{ is_played: false }, undefined]);

  getPodcastListenedDataForPodcastID(8);
  socket.answer('get_podcast_listened_data_for_podcast_id', { listen_count: 4 });
  expect(show()?.friend_listen_data).toEqual({
    follower_user_ids: [3],
    listen_count: 4,
  });
});

test('reviews of no episode are not asked for, and the caller hears of it', async () => {
  const socket = await joinNetwork();
  expect(await getAllReviewIDsForEpisode.ask(null, 20)).toEqual({ ok: false, isUnsent: true });
  expect(socket.sent).toEqual([]);
});
