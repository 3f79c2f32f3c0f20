import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { dispatch, getState } from '@/core/store';
import { cacheSlices } from '@/server/caches/cacheSlices';
import { isStillToBeHidden, maxKnownPosts } from '@/server/ownPosts/knownPosts';
import { episodePost } from '@/testing/posts';
import { delayResponses, pathsOf, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { openOwnFeeds, shownPosts } from '@/testing/slots';
import { putSlices, resetStore, signIn } from '@/testing/store';
import {
  createFeedItem,
  deleteFeedItem,
  editFeedItem,
  getFollowingFeedItems,
  getProfileFeedItems,
  setFeedItemPrivacy,
} from './FeedActionCreators';
import { rateEpisode } from './rateEpisode';

withSignedInUser();
beforeEach(openOwnFeeds);

const feedPath = 'v2/feed/get-feed-items';
const privacyPath = 'v2/feed/set-feed-item-privacy';
const postPath = 'v2/feed/create-feed-item';

/** The user's own post about episode 101. */
const own = (feed_item_id: number, more: object = {}) =>
  episodePost(1, { feed_item_id, is_own_feed_item: true, ...more });
const hidden = (id: number) => own(id, { is_hidden: true });
const shown = (id: number) => own(id, { is_hidden: false });

let received: ReturnType<typeof serve>;

async function load(posts: { feed_item_id: number }[], answers: Parameters<typeof serve>[0] = {}) {
  received = serve({
    [feedPath]: { body: posts },
    [privacyPath]: {},
    [postPath]: {},
    'v2/feed/get-single-post': (path) => ({
      body: posts.find(({ feed_item_id }) => path.endsWith(`=${feed_item_id}`)),
    }),
    'v2/feed/edit-post': {},
    'v2/feed/delete-feed-item': {},
    ...answers,
  });
  await dispatch(getFollowingFeedItems(10, 0));
}

const post = (more: object = {}) =>
  dispatch(createFeedItem({ linkedID: 101, linkedType: 'episode', ...more }));
const lastSentHidden = () =>
  JSON.parse(String(received.findLast(({ path }) => path === postPath)?.body)).is_hidden;
async function isPostedHidden(more?: object) {
  await post(more);
  return lastSentHidden();
}

function restart() {
  const saved = JSON.parse(JSON.stringify(getState().ownPostsCache));
  resetStore();
  signIn();
  putSlices({ ownPostsCache: cacheSlices.ownPostsCache.saved(saved) });
}

test('a post that could not be unhidden need not be hidden again once it is removed', async () => {
  await load([hidden(1)], { [privacyPath]: 'unreachable' });
  await dispatch(setFeedItemPrivacy(1, false));
  await dispatch(deleteFeedItem(1));
  expect(getState().unsentProtections).toEqual([]);
});

describe('a new post', () => {
  test.each([
    ['a hidden post', [hidden(1)], true],
    ['a public post', [shown(1)], false],
    ['a hidden post and an older public one', [hidden(2), shown(1)], true],
    ['a public post and an older hidden one', [shown(2), hidden(1)], false],
    ['a hidden post in a group', [{ ...hidden(1), group_id: 6 }], false],
    ['somebody else’s hidden post', [episodePost(1, { is_hidden: true })], false],
  ])('after %s has arrived, and a restart', async (_, posts, isHidden) => {
    await load(posts);
    restart();
    expect(await isPostedHidden({ text: '', stars: 0 })).toBe(isHidden);
    expect(await isPostedHidden({ text: 'Hello all', groupID: 6 })).toBe(false);
  });

  test('about a show or a list stays hidden too', async () => {
    const about = (id: number, type: string) => ({
      ...hidden(id),
      linked_entity_type: type,
      linked_entity_data: { [`${type}_id`]: 101 },
    });
    await load([about(1, 'podcast'), about(2, 'playlist')]);
    expect(await isPostedHidden({ linkedType: 'podcast' })).toBe(true);
    expect(await isPostedHidden({ linkedType: 'playlist' })).toBe(true);
    expect(await isPostedHidden()).toBe(false);
  });

  test.each([
    [[true], [{}], true],
    [[true], [refusal], false],
    [[true, false], [{}, {}], false],
    [[true, false], [{}, refusal], true],
    [[true, false, true], [{}], true],
  ])('after hiding %j in quick succession, answered %j', async (wishes, answers, isHidden) => {
    const left = [...answers];
    await load([own(1)], { [privacyPath]: () => left.shift() ?? {} });
    await Promise.all(wishes.map((wish) => dispatch(setFeedItemPrivacy(1, wish))));
    expect(shownPosts().followingFeedItems[0]?.is_hidden).toBe(isHidden);
    expect(await isPostedHidden()).toBe(isHidden);
  });

  test('doesn’t hold up a "Hide", which is sent again after it, and before the next post', async () => {
    await load([shown(1)]);
    const release = delayResponses(postPath);
    const slow = post({ text: 'Lovely' });
    await new Promise(setImmediate);
    const requests = [slow, dispatch(setFeedItemPrivacy(1, true)), post({ stars: 4 })];
    await new Promise(setImmediate);
    const sent = [feedPath, postPath, privacyPath];
    expect(pathsOf(received)).toEqual(sent);

    release();
    await Promise.all(requests);
    expect(pathsOf(received)).toEqual([...sent, privacyPath, postPath]);
    expect(lastSentHidden()).toBe(true);
  });

  test('is hidden when the app was closed before "Hide" was answered', async () => {
    await load([shown(1)]);
    const release = delayResponses(privacyPath);
    const hiding = dispatch(setFeedItemPrivacy(1, true));
    expect(getState().ownPostsCache[0]).toMatchObject({ subject: 'episode 101', isHidden: true });
    release();
    await hiding;
  });

  test('is hidden when the app was closed before the player’s switch was answered', async () => {
    await load([shown(1)]);
    putSlices({ unsentProtections: [{ kind: 'posts about episode', id: 101 }] });
    expect(await isPostedHidden()).toBe(true);
  });

  test('is hidden although a page that was written before "Hide" comes after it', async () => {
    await load([shown(1)]);
    const release = delayResponses(feedPath);
    const page = dispatch(getProfileFeedItems(10, 0));
    await dispatch(setFeedItemPrivacy(1, true));
    release();
    await page;
    expect(await isPostedHidden()).toBe(true);
  });

  test.each([
    ['the public post above a hidden one', [shown(2), hidden(1)], true],
    ['the hidden post above a public one', [hidden(2), shown(1)], false],
    ['the only, hidden post', [hidden(2)], true],
    ['the only, public post', [shown(2)], false],
  ])('after removing %s, and a restart', async (_, posts, isHidden) => {
    await load(posts);
    await dispatch(deleteFeedItem(2));
    restart();
    expect(await isPostedHidden()).toBe(isHidden);
    expect(await isPostedHidden({ text: 'Hello all' })).toBe(false);
  });

  describe('when the existing one was written on another phone', () => {
    const reviewsPath = 'v2/episode/onelist-all-user-listen-rating-reviews';
    const singlePath = 'v2/feed/get-single-post';
    const reviews = { body: { my_reviews: [{ feed_item_id: 1 }, { feed_item_id: 2 }] } };

    test.each([
      ['hidden', hidden(1), true],
      ['public', shown(1), false],
    ])('is as %s as that, whatever a group was told', async (_, existing, isHidden) => {
      const posts = [own(2, { group_id: 6, is_hidden: !isHidden }), existing];
      const answers = { [reviewsPath]: reviews, [singlePath]: () => ({ body: posts.shift() }) };
      await load([], answers);
      expect(await isPostedHidden({ stars: 4 })).toBe(isHidden);
      expect(posts).toEqual([]);
    });

    test.each([
      ['has hidden the public one', [hidden(2)]],
      ['has removed the public one above a hidden one', [refusal.body, hidden(1)]],
    ])('is hidden after the other phone %s, also if the list lacks that', async (_, posts) => {
      const body = { my_reviews: [{ feed_item_id: 1 }] };
      const answers = { [reviewsPath]: { body }, [singlePath]: () => ({ body: posts.shift() }) };
      await load([shown(2)], answers);
      expect(await isPostedHidden({ stars: 4 })).toBe(true);
    });

    test.each([
      [{ [reviewsPath]: 'unreachable' as const }],
      [{ [reviewsPath]: reviews, [singlePath]: 'unreachable' as const }],
    ])('waits until the server can be asked: %j', async (answers) => {
      const toast = jest.spyOn(Toast, 'show').mockReset();
      await load([], answers);
      expect(await post({ isAutomatic: true })).toEqual({ ok: false });
      expect(toast).not.toHaveBeenCalled();
      expect(await post({ stars: 4 })).toEqual({ ok: false });
      expect(toast).toHaveBeenCalledTimes(1);
      expect(pathsOf(received)).not.toContain(postPath);
    });
  });

  describe('while an earlier run of the app has left a "Hide" that the server hasn’t got', () => {
    const left = [{ kind: 'post' as const, id: 1 }];

    test.each([
      ['stays unanswered', true, 'unreachable', true],
      ['is refused', true, refusal, false],
      ['has been taken back', false, {}, false],
      ['could not be taken back', false, 'unreachable', true],
      ['could not be taken back, by refusal', false, refusal, true],
    ] as const)('is as visible as the card when that %s', async (_, wish, answer, isHidden) => {
      putSlices({ unsentProtections: left });
      await load([shown(1)], { [privacyPath]: answer });
      await dispatch(setFeedItemPrivacy(1, wish));
      expect(isStillToBeHidden(getState(), 1)).toBe(isHidden);
      expect(await isPostedHidden()).toBe(isHidden);
      expect(getState().unsentProtections).toEqual(isHidden ? left : []);
    });

    test.each([
      ['the player’s switch', () => post({ isHidden: false })],
      ['the card', () => dispatch(setFeedItemPrivacy(1, false))],
    ])('is public once %s has made it so', async (_, unhide) => {
      putSlices({ unsentProtections: [...left, { kind: 'posts about episode', id: 101 }] });
      await load([shown(1)]);
      await unhide();
      expect(getState().unsentProtections).toEqual([]);
      expect(await isPostedHidden()).toBe(false);
    });
  });

  test('stays hidden when "Unhide" had no answer, and so does the existing one', async () => {
    await load([hidden(1)], { [privacyPath]: 'unreachable' });
    await dispatch(setFeedItemPrivacy(1, false));
    expect(getState().unsentProtections).toEqual([{ kind: 'post', id: 1 }]);
    expect(await isPostedHidden()).toBe(true);
  });

  test('that waits for its turn is not sent after a sign-out, and nothing is remembered', async () => {
    await load([shown(1)]);
    const release = delayResponses(privacyPath);
    const requests = [dispatch(setFeedItemPrivacy(1, true)), post({ text: 'Mine' })];
    resetStore();
    release();
    await Promise.all(requests);
    expect(pathsOf(received)).not.toContain(postPath);
    expect(getState().ownPostsCache).toEqual([]);
  });

  test('stays hidden however many public posts follow', async () => {
    const later = Array.from({ length: maxKnownPosts }, (_, index) =>
      episodePost(index + 2, { is_own_feed_item: true, is_hidden: false }),
    );
    await load([...later, hidden(1)]);
    expect(getState().ownPostsCache).toHaveLength(2000);
    expect(await isPostedHidden()).toBe(true);
  });
});

describe('a loaded card', () => {
  const cards = (list: 'followingFeedItems' | 'profileFeedItems' = 'followingFeedItems') =>
    shownPosts()[list].map(({ review_text, linked_entity_data }) => [
      review_text,
      linked_entity_data.user_episode_rating,
    ]);

  test.each([
    ['names the post', { feed_item_id: 1 }, { feed_item_id: 2 }],
    ['names no post', {}, {}],
  ])('follows a first text and stars when the response %s', async (_, same, second) => {
    const answers = [same, same, same, second];
    await load([own(1, { review_text: '' })], {
      [postPath]: () => ({ body: answers.shift() }),
      'v2/feed/get-single-post': { body: own(1, { review_text: 'Lovely' }) },
    });
    await post({ text: 'Lovely', stars: null });
    await rateEpisode(101, 5);
    await post({ text: '', stars: 0 });
    await post({ text: 'A second text is a post of its own' });
    expect(cards()).toEqual([['Lovely', 5]]);
  });

  test('keeps a new text that its slow page lacks', async () => {
    await load([own(1, { review_text: '' })]);
    const release = delayResponses(feedPath);
    const page = dispatch(getProfileFeedItems(10, 0));
    await dispatch(editFeedItem(1, 'Lovely', [], null, 4));
    release();
    await page;
    expect(cards('profileFeedItems')).toEqual([['Lovely', 4]]);
  });

  test.each([
    ['posted', () => rateEpisode(101, 5)],
    ['edited', () => dispatch(editFeedItem(1, '', [], null, 5))],
  ])('shows the episode’s new average once the user’s stars are %s', async (_, rate) => {
    await load([own(1, { linked_entity_data: { episode_id: 101, review_average: 4 } })], {
      'v2/episode/details/': { body: { episode_id: 101, review_average: 4.5 } },
    });
    await rate();
    await waitFor(() =>
      expect(shownPosts().followingFeedItems).toMatchObject([
        { linked_entity_data: { review_average: 4.5 } },
      ]),
    );
  });

  test('follows the player’s switch, and the own profile’s feed is loaded anew', async () => {
    await load([shown(1)]);
    await post({ isHidden: true });
    const { followingFeedItems, feedVersions } = shownPosts();
    expect(followingFeedItems[0]?.is_hidden).toBe(true);
    expect(feedVersions.profile_feed).toEqual({ isOutdated: true });
  });
});

test.each([
  [3, null, { episodeID: 101, rating: 3 }],
  [0, null, { episodeID: null, rating: 0 }],
  [3, 6, { episodeID: null, rating: 0 }],
])(
  '%s stars that are edited in group %s leave the episode’s at %j',
  async (stars, group, rated) => {
    await load([own(1, { group_id: group })]);
    await dispatch(editFeedItem(1, 'Fine', [], 'profile_feed', stars));
    expect(getState().episodes.episodeRatingSyncState).toEqual(rated);
  },
);
