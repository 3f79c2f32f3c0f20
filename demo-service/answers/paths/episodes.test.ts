/*
 * Tests listening progress, the choice of the next episode, and episode ratings through the demo
 * clients. The tests share Dana's account, so what one changes is there for the next. They also
 * rely on the ids and the order of the demo world's episodes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dana, omar } from '../../testingClients.ts';

/**
 * Without a list the show decides what follows; with one, the playlist does.
 */
const next = (episodeId: number, playlistId?: unknown) => {
  const list = playlistId === undefined ? '' : `&playlist_id=${playlistId}`;
  return dana.request(`player/next-episode?episode_id=${episodeId}${list}`);
};
/**
 * The answer when nothing follows; the id is -1, not null.
 */
const nothing = { episode_id: -1, episode_data: null };

test('remembers how far you got', async () => {
  const progress = () => dana.request('episode/my-listen-progress?episodeId=1100');
  assert.deepEqual(await progress(), { played_duration: 0 });
  // The position is sent as a string on purpose; it has to come back as the number 75.
  const listen = { episode_id: 1100, played_duration: '75', total_duration: 900, is_played: false };
  await dana.request('episode/set-listen-progress', listen);
  assert.deepEqual(await progress(), { played_duration: 75 });
  const { episode_ids } = await dana.ask('get_continue_listening_episode_ids', { result_count: 1 });
  assert.deepEqual(episode_ids, [1100]);
  // Each case spoils one field of a valid request: an episode that doesn't exist, then a position
  // that isn't a number.
  for (const refused of [{ episode_id: 1 }, { played_duration: 'a while' }]) {
    assert.ok(
      (await dana.request('episode/set-listen-progress', { ...listen, ...refused })).detail,
    );
  }
});

test('a show goes on with its next newer episode, until the newest', async () => {
  // In the demo data the newer episode has the lower id, so going on leads from 1002 to 1001.
  const [newest, second] = [1001, 1002];
  assert.partialDeepStrictEqual(await next(second), {
    episode_id: newest,
    episode_data: { episode_id: newest, parent_podcast_id: 1 },
  });
  assert.deepEqual(await next(newest), nothing);
});

test('nothing follows for who has turned auto play off', async () => {
  await dana.request('user/toggle-autoplay?autoplay_on=false');
  assert.deepEqual(await next(1002), nothing);
  // Turned on again, since later tests with the same person expect a next episode.
  await dana.request('user/toggle-autoplay?autoplay_on=true');
  assert.equal((await next(1002)).episode_id, 1001);
});

test('a list goes on in the order that pages show it, last added first', async () => {
  const { playList_id: playlist_id } = await dana.ask('add_playlist', { title: 'On the road' });
  const add = (fields: object) =>
    dana.ask('add_playlist_item_to_playlist', { playlist_id, ...fields });
  // The list is stored as 1500, show 3, 1200 and displayed in reverse. After 1200 comes 1500,
  // because shows in a list are skipped.
  await add({ episode_id: [1500], podcast_id: null });
  await add({ episode_id: null, podcast_id: [3] });
  await add({ episode_id: [1200], podcast_id: null });
  assert.equal((await next(1200, playlist_id)).episode_id, 1500);
  assert.deepEqual(await next(1500, playlist_id), nothing);
  // Episode 1300 isn't in the list, so nothing follows, and its own show isn't used instead.
  assert.deepEqual(await next(1300, playlist_id), nothing);
  // Once the list is private, Omar can't learn its contents by asking what comes next.
  await dana.ask('update_playlist', { playlist_id, is_public: false });
  const path = `player/next-episode?episode_id=1200&playlist_id=${playlist_id}`;
  assert.ok((await omar.request(path)).detail);
});

test('two reviews of an episode by one person are one rating, the later', async () => {
  // Counting both reviews would give 2 ratings with an average of 3.5; keeping the later one gives
  // 1 rating of 5.
  for (const review_stars of [2, 5]) {
    await dana.ask('create_feed_item', {
      data: { episode_id: 1500, review_text: 'Hm', review_stars },
    });
  }
  const { rating_count, review_average } = await dana.request('episode/details/?episodeId=1500');
  assert.deepEqual([rating_count, review_average], [1, 5]);
});
