import '@/testing/phone';
import { type DeferredAction, dispatch } from '@/core/store';
import { delayResponses, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { openPageOn } from '@/testing/slots';
import * as feed from '../feed/FeedActionCreators';
import { episodeListenersSlot, episodeSlot, showListenersSlot } from '../slots';
import * as episodes from './EpisodeActionCreators';
import * as podcasts from './PodcastActionCreators';

withSignedInUser();

const review = (feed_item_id: number, review_stars = 0) => ({
  feed_item_id,
  review_stars,
  tagged_users: [],
});
const page = (my_reviews: object[], other_reviews: object[]) => ({
  body: { my_reviews, other_reviews },
});
const ofEpisode = 'v2/episode/onelist-all-user-listen-rating-reviews';
const ofShow = 'v2/podcast/onelist-all-user-listen-rating-reviews';

type Load = (id: number, offset?: number, isNextPage?: boolean) => DeferredAction<Promise<unknown>>;

/** A show's list and an episode's list, which follow the same rules. */
const lists = [
  {
    name: 'a show',
    path: ofShow,
    query: '?podcastId=1&limit=20&offset=20',
    load: podcasts.getAllPodcastUserListenRatingReviews as Load,
    slot: showListenersSlot,
    remove: podcasts.deletePodcastEpisodeFeedListenPost,
    editing: podcasts.PodcastActions.EDIT_PODCAST_EPISODE_REVIEW_ITEM_LOCAL_REQUEST,
    edit: podcasts.editPodcastEpisodeReviewPost,
    held: () => {
      const slice = showListenersSlot.seenOnTop().podcasts;
      return {
        ...slice.podcastEpisodeRatingAndReviews,
        isLoading: slice.podcastEpisodeRatingAndReviewsLoading,
        updating: slice.podcastEpisodeFeedUpdating && slice.updatingPodcastEpisodeFeedID,
      };
    },
  },
  {
    name: 'an episode',
    path: ofEpisode,
    query: '?limit=20&offset=20&episodeId=1',
    load: episodes.getAllUserListenRatingReviews as Load,
    slot: episodeListenersSlot,
    remove: episodes.deleteEpisodeFeedListenPost,
    editing: episodes.EpisodeActions.EDIT_EPISODE_REVIEW_ITEM_LOCAL_REQUEST,
    edit: episodes.editEpisodeReviewPost,
    held: () => {
      const slice = episodeListenersSlot.seenOnTop().episodes;
      return {
        ...slice.episodeRatingAndReviews,
        isLoading: slice.episodeRatingAndReviewsLoading,
        updating: slice.episodeFeedUpdating && slice.updatingEpisodeFeedID,
      };
    },
  },
];

describe.each(lists)('the reviews of $name', ({ path, query, held, ...list }) => {
  let closePage: () => void;
  beforeEach(() => {
    closePage = openPageOn(list.slot, 1);
  });

  test('pages follow one another, a first page begins anew', async () => {
    serve({ [path]: page([review(1)], [review(2)]) });
    await dispatch(list.load(1));
    serve({ [path]: { body: { other_reviews: [review(3)] } } });
    await dispatch(list.load(1, 20, true));
    expect(held()).toMatchObject({
      my_data: [review(1)],
      other_users: [review(2), review(3)],
      isLoading: false,
      pages: 2,
      hasEnded: false,
    });
    serve({ [path]: page([], []) });
    await dispatch(list.load(1, 40, true));
    expect(held().hasEnded).toBe(true);
    await dispatch(list.load(1));
    expect(held()).toMatchObject({ my_data: [], other_users: [], pages: 1, hasEnded: false });
  });

  test('the reviews stay after a failure, and a new post outdates them', async () => {
    serve({ [path]: page([], [review(1)]) });
    await dispatch(list.load(1));
    serve({ [path]: { status: 500, body: {} } });
    expect(await dispatch(list.load(1))).toMatchObject({ ok: false });
    dispatch({ type: 'CREATE_FEED_ITEM_SUCCESS' });
    expect(held()).toMatchObject({ other_users: [{ feed_item_id: 1 }], isOutdated: true });
  });

  test('answers for a list that was left or begun anew are dropped', async () => {
    const received = serve({ [path]: page([], [review(1)]) });
    const late = dispatch(list.load(1));
    closePage();
    openPageOn(list.slot, 1);
    await late;
    expect(held()).toMatchObject({ other_users: [], isLoading: false });

    await dispatch(list.load(1));
    await Promise.all([dispatch(list.load(1)), dispatch(list.load(1, 20, true))]);
    expect(held()).toMatchObject({ other_users: [review(1)], isLoading: false });
    expect(received.at(-1)?.path).toBe(path + query);
  });

  test('another one’s reviews never show, also if its own never come', async () => {
    serve({ [path]: page([], [review(1)]) });
    await dispatch(list.load(1));
    serve({ [path]: 'unreachable' });
    openPageOn(list.slot, 2);
    await dispatch(list.load(2));
    expect(held()).toMatchObject({ itemID: 2, other_users: [], isLoading: false });
  });

  test('an edit changes its own review, and its saving state always ends', async () => {
    serve({ [path]: page([review(1), review(2)], []) });
    await dispatch(list.load(1));
    const [first] = held().my_data;

    dispatch({ type: list.editing, payload: 2 });
    expect(held().updating).toBe(2);
    dispatch({ type: feed.FeedActions.EDIT_FEED_ITEM_FAILURE });
    expect(held().updating).toBe(false);

    dispatch({ type: list.editing, payload: 2 });
    dispatch(list.edit(2, { review_stars: 5, review_text: 'Yes', tagged_users: [] }));
    expect(held()).toMatchObject({ updating: false, my_data: [{}, { review_text: 'Yes' }] });
    expect(held().my_data[0]).toBe(first);
  });

  test('an edit that was made elsewhere shows too', async () => {
    serve({ [path]: page([review(1), review(2)], []), 'v2/feed/edit-post': {} });
    await dispatch(list.load(1));
    await dispatch(feed.editFeedItem(2, 'Yes', [], 'profile_feed', 5));
    expect(held().my_data).toEqual([
      review(1),
      { ...review(2, 5), review_text: 'Yes', tagged_users: [] },
    ]);
  });

  test('removed reviews leave at once, and each that is refused comes back', async () => {
    const reviews = [review(1), review(2), review(3)];
    const answers = [refusal, {}, 'unreachable'] as const;
    let count = 0;
    serve({
      [path]: page(reviews, []),
      'v2/feed/delete-feed-item': () => answers[count++] ?? 'unreachable',
    });
    await dispatch(list.load(1));
    dispatch(list.remove(1));
    const removals = [1, 2, 3].map((id) => dispatch(feed.deleteFeedItem(id)));
    expect(held().my_data).toEqual([]);
    await Promise.all(removals);
    expect(held().my_data).toEqual([review(1), review(3)]);
  });

  test.each([
    ['a further page', [3], true],
    ['the first page again', [1, 2, 3], false],
  ])('a removal holds while %s arrives, and is undone if refused', async (_, ids, isNextPage) => {
    const shown = () => held().my_data.map(({ feed_item_id }) => feed_item_id);
    serve({ [path]: page([review(1), review(2)], []) });
    await dispatch(list.load(1));

    serve({
      [path]: page(
        ids.map((id) => review(id)),
        [],
      ),
      'v2/feed/delete-feed-item': refusal,
    });
    const refuse = delayResponses('delete-feed-item');
    const removal = dispatch(feed.deleteFeedItem(1));
    await dispatch(list.load(1, 0, isNextPage));
    expect(shown()).toEqual([2, 3]);
    refuse();
    await removal;
    expect(shown()).toEqual([1, 2, 3]);
  });
});

const shown = () => episodeSlot.seenBy(1).episodes;

test('the stars of the open episode follow the user’s own review', async () => {
  serve({
    'v2/episode/details/': { body: { episode_id: 1, user_episode_rating: 4 } },
    [ofEpisode]: page([review(1, 4)], []),
    'v2/feed/edit-post': {},
    'v2/feed/delete-feed-item': refusal,
  });
  openPageOn(episodeSlot, 1);
  await dispatch(episodes.getEpisodeInfo(1));
  await dispatch(episodes.getReviewsForEpisodePage(1));
  const stars = () => shown().currentEpisodeInfo?.user_episode_rating;

  await dispatch(feed.editFeedItem(1, '', [], 'episode_page', 2));
  expect(stars()).toBe(2);
  const removal = dispatch(feed.deleteFeedItem(1));
  expect(stars()).toBe(0);
  await removal;
  expect(stars()).toBe(2);
  await dispatch(feed.editFeedItem(7, '', [], 'profile_feed', 5));
  expect(stars()).toBe(2);

  await dispatch(feed.editFeedItem(1, 'The text alone', [], null));
  expect(stars()).toBe(2);
  expect(shown().reviewsForEpisodesPage.my_data).toMatchObject([
    { review_text: 'The text alone', review_stars: 2 },
  ]);
});

test('the user’s stars may be in any of their reviews', async () => {
  serve({
    'v2/episode/details/': { body: { episode_id: 1 } },
    [ofEpisode]: page([review(3), review(2, 4), review(1, 2)], []),
    'v2/feed/edit-post': {},
  });
  openPageOn(episodeSlot, 1);
  await dispatch(episodes.getEpisodeInfo(1));
  await dispatch(episodes.getReviewsForEpisodePage(1));
  expect(shown().currentEpisodeInfo?.user_episode_rating).toBe(4);
  await dispatch(feed.editFeedItem(3, 'The text alone', [], null));
  expect(shown().currentEpisodeInfo?.user_episode_rating).toBe(4);
});

test('the reviews of the episode page are those of the open episode', async () => {
  serve({
    'v2/episode/details/': { body: { episode_id: 1 } },
    [ofEpisode]: page([review(1, 4)], [review(2)]),
  });
  openPageOn(episodeSlot, 1);
  await dispatch(episodes.getEpisodeInfo(1));
  const onCount = jest.fn();
  await dispatch(episodes.getReviewsForEpisodePage(1, 0, false, 20, onCount));
  const reviews = shown().reviewsForEpisodesPage;
  expect(reviews).toMatchObject({ itemID: 1, my_data: [review(1, 4)], other_users: [review(2)] });
  expect(onCount).toHaveBeenCalledWith(2);
  expect(shown().currentEpisodeInfo?.user_episode_rating).toBe(4);

  // The player requests the stars of the episode that it plays.
  serve({ [ofEpisode]: page([], []) });
  await dispatch(episodes.getReviewsForEpisodePage(7, 0, false, 20, onCount));
  expect(onCount).toHaveBeenLastCalledWith(0);
  expect(shown()).toMatchObject({
    episodeRatingSyncState: { episodeID: 7, rating: 0 },
    currentEpisodeInfo: { user_episode_rating: 4 },
  });
  expect(shown().reviewsForEpisodesPage).toBe(reviews);
});

test.each(lists)('the reviews of $name follow a new text, also past a slow page', async (list) => {
  serve({
    [list.path]: page([review(5, 4)], []),
    'v2/feed/create-feed-item': { body: { feed_item_id: 5 } },
  });
  const written = [{ feed_item_id: 5, review_stars: 4, review_text: 'Lovely', tagged_users: [] }];
  openPageOn(list.slot, 1);
  await dispatch(list.load(1));
  const release = delayResponses(list.path);
  const slowPage = dispatch(list.load(1));
  await dispatch(feed.createFeedItem({ linkedID: 1, linkedType: 'episode', text: 'Lovely' }));
  expect(list.held().my_data).toEqual(written);

  release();
  await slowPage;
  expect(list.held().my_data).toEqual(written);
});
