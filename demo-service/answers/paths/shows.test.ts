/*
 * Tests shows, episodes, reviews and subscriptions over both protocols: `request` calls the web
 * paths, and `ask` sends websocket messages. `seenTwice` puts the web answers under the
 * websocket's names so that the two can be compared after each change. The tests write reviews,
 * listens and subscriptions as they go, and several expect exact counts, so editing the demo data
 * or touching the same show in another test can break them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

/**
 * These ids are fixed in the demo data, and the tests rely on what belongs to them, such as the
 * 620 episodes of `signalDaily`.
 */
const [longWayHome, signalDaily, deepKitchen, goneQuiet] = [1, 2, 3, 4];
const reviewedEpisode = 1004;

type Episode = Fields & { episode_id: number; title: string };
type Review = Fields & { feed_item_id: number; review_stars: number };
type Reviews = { my_reviews: Review[]; other_reviews: Review[] };

const episodesOf = (showId: number, query = '') =>
  dana.request<Episode[]>(`podcast/episode-list?podcastId=${showId}${query}`);
/**
 * `fields` is spread last, so a caller can override the defaults. Leaving out `review_stars` sends
 * a review without stars.
 */
const write = (client: Client, fields: object) =>
  client.ask('create_feed_item', {
    data: { episode_id: reviewedEpisode, item_type: 'review', auto_hide: false, ...fields },
  });

/** A show and an episode as both protocols return them, under the websocket's field names. */
async function seenTwice() {
  const show = await dana.request(`podcast/details/?podcastId=${longWayHome}`);
  const episode = await dana.request(`episode/details/?episodeId=${reviewedEpisode}`);
  const { podcasts } = await dana.ask('get_podcasts_for_ids', { id_array: [longWayHome] });
  const { episodes } = await dana.ask('get_podcast_episodes_for_ids', {
    id_array: [reviewedEpisode],
  });
  // The web nests the count in `summary_listen_data`, while the websocket has it as
  // `listen_count`.
  const listens = (record: Fields) => {
    const { display_listen_count } = record.summary_listen_data as Fields;
    return { listen_count: display_listen_count };
  };
  // The web gives only a played duration, so the websocket's `listened_data` is derived from it: 0
  // becomes null, and otherwise the episode counts as played once the duration reaches the audio
  // length.
  const paths = {
    show: {
      title: show.title,
      image: show.image,
      track_count: show.track_count,
      subscribed: show.is_subscribed,
      bookmarked: show.is_bookmarked,
      friend_listen_data: listens(show),
    },
    episode: {
      title: episode.title,
      audio: episode.audio_url,
      audio_length: episode.audio_length,
      pub_date: episode.pub_date,
      review_average: episode.review_average,
      bookmarked: episode.is_bookmarked,
      listened_data:
        episode.played_duration === 0
          ? null
          : { is_played: Number(episode.played_duration) >= Number(episode.audio_length) },
      friend_listen_data: listens(episode),
    },
  };
  return { paths, socket: { show: podcasts, episode: episodes } };
}

test('a show and an episode are the same in both protocols, whatever happens to them', async () => {
  const bookmark = (item_type: string, item_id: number) =>
    dana.ask('add_remove_bookmark_with_item_id', { item_type, item_id });
  // `is_played` is sent apart from the duration, so an episode can be marked as played at 1000 of
  // 1800 seconds.
  const hear = (played_duration: string, is_played: boolean) =>
    dana.request('episode/set-listen-progress', {
      episode_id: reviewedEpisode,
      played_duration,
      total_duration: 1800,
      is_played,
    });
  // These are functions so that each change happens in its own turn of the loop. Each must alter
  // at least one field that `seenTwice` compares; the one-star review, for example, is there to
  // move the average.
  const happenings = [
    () => write(omar, { review_text: 'Oh!', review_stars: 1 }),
    () => bookmark('podcast', longWayHome),
    () => bookmark('episode', reviewedEpisode),
    () =>
      dana.request('podcast/manage-single-subscription', {
        podcast_id: longWayHome,
        itunes_id: String(longWayHome),
        should_subscribe: false,
      }),
    () => hear('30', false),
    () => hear('1000', true),
  ];
  let earlier = await seenTwice();
  for (const happen of happenings) {
    await happen();
    const { paths, socket } = await seenTwice();
    // Without this check, a change that did nothing would pass, as both protocols would agree on
    // the old state. The message is the source text of the function, which tells which step
    // failed.
    assert.notDeepEqual(paths, earlier.paths, String(happen));
    // The comparison is partial because the websocket's records may hold more fields than the ones
    // mapped above.
    assert.partialDeepStrictEqual(socket.show, [paths.show], String(happen));
    assert.partialDeepStrictEqual(socket.episode, [paths.episode], String(happen));
    // The next step is compared with the state just before it, not with the start.
    earlier = { paths, socket };
  }
});

test('reading the feed again brings one new episode, which subscribers hear of', async () => {
  const trackCount = async () =>
    (await (
      await service.get(`v2/podcast/track-count/?podcastId=${signalDaily}`)
    ).json()) as Fields;
  const first = await episodesOf(signalDaily, '&limit=100');
  assert.equal(first.length, 100);
  // Without a limit the whole list comes back, not a page of 100.
  assert.equal((await episodesOf(signalDaily)).length, 620);

  // The new episode comes first and pushes the rest down by one, so a page of 100 now holds it and
  // the first 99 of the earlier page.
  const [news, ...others] = await episodesOf(signalDaily, '&limit=100&forceGetRSS=true');
  assert.deepEqual(others, first.slice(0, 99));
  assert.deepEqual(await trackCount(), { track_count: 621 });
  // The news must reach a subscriber over the websocket as well as in the stored notifications,
  // which are read next.
  assert.partialDeepStrictEqual(await dana.heard(), [{ notification_type: 'updated_podcast' }]);
  const [notification] = await dana.request<Fields[]>(
    'notifications/updated-podcast-notifications?limit=1',
  );
  assert.equal(notification?.episode_id, news?.episode_id);
  const latest = await dana.ask('get_latest_episode_ids', { result_count: 1 });
  assert.deepEqual(latest.episode_ids, [news?.episode_id]);

  // A second forced reading adds nothing, so the count stays at 621.
  assert.equal((await episodesOf(signalDaily, '&forceGetRSS=true')).length, 621);
  // For this show a forced reading brings no new episode at all.
  assert.equal((await episodesOf(deepKitchen, '&forceGetRSS=true')).length, 8);
});

test('shows go by either number, and some can’t be served', async () => {
  const search = await service.get('directory/search?term=teapot%20exp');
  const { results } = (await search.json()) as { results: { collectionId: number }[] };
  // If the search finds nothing the id becomes 0, and the requests below then fail the test.
  const itunesId = results[0]?.collectionId ?? 0;
  const show = await dana.request(`podcast/details/?itunesId=${itunesId}`);
  // Sends the show's own id in both fields, which must lead to the same show as its directory id
  // did.
  const both = `podcast/details?podcastId=${show.podcast_id}&itunesId=${show.podcast_id}`;
  assert.deepEqual(await dana.request(both), show);
  // The directory id goes into `podcast_id` too, as a client does that knows the show only by that
  // number.
  const subscription = {
    podcast_id: itunesId,
    itunes_id: String(itunesId),
    should_subscribe: true,
  };
  await dana.request('podcast/manage-single-subscription', subscription);
  // Reading by the other number proves that the subscription landed on the same show.
  assert.equal((await dana.request(both)).is_subscribed, true);

  // These requests go through `service` because the status itself is being tested.
  const asDana = { DjangoAuth: `Bearer ${await service.signIn('dana')}` };
  const statusOf = async (id: number) =>
    (await service.get(`v2/podcast/details/?podcastId=${id}`, asDana)).status;
  // A show that exists but can't be served gives 500, and an id that matches no show gives 400.
  assert.equal(await statusOf(goneQuiet), 500);
  assert.equal(await statusOf(999_999), 400);
});

test('finds a show’s episodes by their title before their notes', async () => {
  // The term has a space and a curly apostrophe, so it must be encoded for the query.
  const term = encodeURIComponent('grandmother’s door');
  const path = `podcast/search-for-episodes-in-podcasts?searchOrderingPosition=0&podcastId=1&searchTerm=${term}`;
  const { search_results } = await dana.request<{ search_results: Episode[] }>(path);
  assert.ok(search_results.some(({ episode_id }) => episode_id === reviewedEpisode));
  assert.match(search_results[0]?.title ?? '', /grandmother’s door/);
});

test('reviews come in pages, yours apart and your stars first', async () => {
  const page = (offset: number) =>
    dana.request<Reviews>(
      `episode/onelist-all-user-listen-rating-reviews?limit=20&offset=${offset}&episodeId=${reviewedEpisode}`,
    );
  await write(dana, { review_text: 'Hear this', review_stars: 4 });
  // No stars are given here, which the list below shows as 0.
  await write(dana, { review_text: 'Heard it again' });
  const pages = await Promise.all([0, 20, 40, 60].map(page));
  // Two full pages and an empty one at offset 60 mean that other people wrote between 40 and 60 of
  // these reviews.
  assert.deepEqual(pages.map(({ other_reviews }) => other_reviews.length).slice(0, 2), [20, 20]);
  assert.deepEqual(pages.at(-1), { my_reviews: [], other_reviews: [] });
  const ids = pages.flatMap(({ other_reviews }) => other_reviews.map((one) => one.feed_item_id));
  // No review may turn up on two pages.
  assert.equal(new Set(ids).size, ids.length);
  // The review with stars leads although it was written before the other.
  assert.deepEqual(
    pages[0]?.my_reviews.map(({ review_stars }) => review_stars),
    [4, 0],
  );
  const details = await dana.request(`episode/details?episodeId=${reviewedEpisode}`);
  // The later review without stars must not replace the rating of 4.
  assert.equal(details.user_episode_rating, 4);

  const ofShow = await dana.request<Reviews>(
    `podcast/onelist-all-user-listen-rating-reviews?podcastId=${longWayHome}&limit=20&offset=0`,
  );
  assert.partialDeepStrictEqual(ofShow.my_reviews[0], {
    episode_id: reviewedEpisode,
    review_text: 'Hear this',
    user_details: { user_id: known.dana },
  });
});

test('suggests what new people are interested in', async () => {
  const suggested = () =>
    dana.request<Fields[]>('podcast/get-podcasts-based-on-interests?limit=21');
  await dana.request('user/select-user-interests', { user_interest_tags: [] });
  // With no interests chosen, shows of all categories are suggested, enough to fill the page.
  assert.equal((await suggested()).length, 21);
  // The unknown tag must be ignored without spoiling the valid one.
  await dana.request('user/select-user-interests', { user_interest_tags: ['news', 'no such'] });
  const shows = await suggested();
  assert.ok(shows.some(({ podcast_id }) => podcast_id === signalDaily));
  const podcast_ids = shows.map(({ podcast_id }) => podcast_id);
  await dana.request('podcast/subscribe-to-podcasts', { podcast_ids });
  const subscribed = await dana.ask('get_subscibed_podcast_ids', {});
  // Checks only that the new ones are included, since dana may have other subscriptions.
  assert.ok(podcast_ids.every((id) => (subscribed.podcast_ids as unknown[]).includes(id)));
});
