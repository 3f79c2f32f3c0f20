import '@/testing/phone';
import '@/testing/audio';
import { dispatch, getState, store } from '@/core/store';
import { delayResponses, refusal, serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { playerLaunched } from './PlayerActions';
import { isHiddenFromFeed, rate, switchFeed } from './ratingAndVisibility';

const postPath = 'v2/feed/create-feed-item';
const reviewsPath = 'v2/episode/onelist-all-user-listen-rating-reviews';

const shown = () => {
  const { playingEpisodeRating } = getState().episodePlayer;
  return { stars: playingEpisodeRating, isHidden: isHiddenFromFeed(getState()) };
};
const before = { stars: 2, isHidden: false };
const after = { stars: 4, isHidden: true };

const play = () => {
  resetStore();
  signIn();
  const episodeDetails = { episode_id: 1, user_episode_rating: 2 };
  dispatch(
    playerLaunched({ episodeID: 1, playlistID: null, playNextEpisode: false, episodeDetails }),
  );
};

test.each([
  ['stays when the server agrees', {}, after],
  ['goes back when it refuses', refusal, before],
])('a change of rating or visibility is optimistic and %s', async (_, answer, inTheEnd) => {
  play();
  const received = serve({
    [postPath]: answer,
    [reviewsPath]: { body: { my_reviews: [{ feed_item_id: 1, review_stars: 4 }] } },
    'v2/feed/get-single-post': { body: { feed_item_id: 1 } },
  });
  const release = delayResponses('v2/feed');
  const requests = [rate(4), switchFeed()];
  expect(shown()).toEqual(after);

  release();
  await Promise.all(requests);
  expect(shown()).toEqual(inTheEnd);
  const posts = received.filter(({ path }) => path === postPath);
  expect(posts.map(({ body }) => JSON.parse(String(body)))).toMatchObject([
    { linked_entity_id: 1, linked_entity_type: 'episode', is_hidden: true },
    { linked_entity_id: 1, linked_entity_type: 'episode', review_stars: 4, is_hidden: false },
    { linked_entity_id: 1, linked_entity_type: 'episode', is_hidden: true },
  ]);
});

test.each([
  ['stay when accepted too', {}, [2, 3, 5]],
  ['go back to those when refused', refusal, [2, 3, 5, 3]],
])('newer stars outlast the reply to older ones, and %s', async (_, answer, inTurn) => {
  play();
  const answers = [{}, answer];
  serve({ [postPath]: () => answers.shift() ?? {} });
  const seen = [shown().stars];
  const stop = store.subscribe(() => {
    if (seen.at(-1) !== shown().stars) seen.push(shown().stars);
  });
  await Promise.all([rate(3), rate(5)]);
  stop();
  expect(seen).toEqual(inTurn);
});

test('the feed switch sends its latest position after the response, and stars wait for it', async () => {
  play();
  const answers = [{}, {}, refusal];
  const received = serve({ [postPath]: () => answers.shift() ?? {} });
  const release = delayResponses(postPath);
  const requests = [switchFeed(), rate(4), switchFeed(), switchFeed(), switchFeed()];
  expect(shown().isHidden).toBe(false);

  release();
  await Promise.all(requests);
  const posts = received.filter(({ path }) => path === postPath);
  expect(posts.map(({ body }) => JSON.parse(String(body)))).toMatchObject([
    { is_hidden: true },
    { is_hidden: true, review_stars: 4 },
    { is_hidden: false },
  ]);
  expect(shown().isHidden).toBe(true);
});

test('stars that wait for a refused "Hide" are public', async () => {
  play();
  const answers = [refusal, {}];
  const received = serve({ [postPath]: () => answers.shift() ?? {} });
  await Promise.all([switchFeed(), rate(4)]);
  const posts = received.filter(({ path }) => path === postPath);
  expect(posts.map(({ body }) => JSON.parse(String(body)).is_hidden)).toEqual([true, false]);
});
