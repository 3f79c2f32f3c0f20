import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch, getState } from '@/core/store';
import { delayResponses, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { openOwnFeeds, openPageOn, shownPosts } from '@/testing/slots';
import { putSlices } from '@/testing/store';
import { updateGroupDetails } from '../groups/groupRequests';
import { feedSlots, likesSlot, postSlot } from '../slots';
import { getUserProfileData } from '../user/UserActionCreators';
import * as feed from './FeedActionCreators';
import type { NewFeedSlice } from './newFeedSlice';
import type { FeedItem } from './records';

const post = (feed_item_id: number, more: object = {}) =>
  ({
    feed_item_id,
    linked_entity_type: 'None',
    is_liked: false,
    number_of_likes: 3,
    is_hidden: false,
    is_pinned_feed_item: false,
    ...more,
  }) as FeedItem;
const posts = (...ids: number[]) => ids.map((id) => post(id));
const idsOf = (rows: FeedItem[]) => rows.map(({ feed_item_id }) => feed_item_id);

const hold = (held: Partial<NewFeedSlice>) => putSlices({ newFeed: { ...shownPosts(), ...held } });

const feedPath = 'v2/feed/get-feed-items';

withSignedInUser();
beforeEach(openOwnFeeds);

test('a member who has gone already counts as removed', async () => {
  serve({
    'v2/groups/kick-user': refusal,
    'v2/groups/get-group-members': { body: { group_members: [{ user_id: 3 }] } },
  });
  const reload = jest.fn();
  expect(await dispatch(feed.removeUserFromGroup(5, 2, reload))).toMatchObject({ ok: true });
  expect(reload).toHaveBeenCalledTimes(1);
  expect(await dispatch(feed.removeUserFromGroup(5, 3, reload))).toMatchObject({ ok: false });
  expect(reload).toHaveBeenCalledTimes(1);
});

test('what each request sends', async () => {
  const received = serve({ 'v2/feed/create-feed-item': {} });
  const body = (fields: object) => JSON.stringify(fields);
  const cases = [
    [feed.getFollowingFeedItems(10, 0), '?feedLocation=feed_following&limit=10&offset=0'],
    [feed.getEveryoneFeedItems(10, 0), '?feedLocation=feed_everyone&limit=10&offset=0'],
    [feed.getGroupsFeedItems(10, 0), '?feedLocation=feed_groups&limit=10&offset=0'],
    [feed.getProfileFeedItems(10, 30), '?feedLocation=profile_feed&limit=10&offset=30'],
    [
      feed.getParticularUserFeedItems(10, 0, 5),
      '?feedLocation=particular_user&vieweeId=5&limit=10&offset=0',
    ],
    [
      feed.getParticularGroupFeedItems(10, 0, 6),
      '?feedLocation=particular_group&groupId=6&limit=10&offset=0',
    ],
  ] as const;
  for (const [request] of cases) await dispatch(request);
  expect(received.map(({ path }) => path)).toEqual(cases.map(([, query]) => feedPath + query));

  received.length = 0;
  await dispatch(feed.getSingleFeedItem(1));
  await dispatch(feed.getLikeUsers(1));
  await dispatch(feed.getVerifiedPeople(50));
  await dispatch(feed.createFeedItem({ linkedID: 9, linkedType: 'episode', stars: 4 }));
  await dispatch(feed.createFeedItem({ text: 'Hello', groupID: 6 }));
  await dispatch(feed.pinUnpinFeedItem(6, 1, true));
  await dispatch(feed.removeUserFromGroup(6, 5));
  await dispatch(feed.deleteGroupPostByAdmin(1));
  await dispatch(feed.editFeedItem(1, 'Hi ', [{ position: 0, user_id: 5, username: 'o' }], null));
  expect(received.map(({ path, body }) => [path.replace('v2/', ''), body])).toEqual([
    ['feed/get-single-post?feed_id=1', undefined],
    ['feed/get-feed-likes-users?feedItemId=1', undefined],
    ['search/verified-profiles/?limit=50', undefined],
    ['episode/onelist-all-user-listen-rating-reviews?limit=20&offset=0&episodeId=9', undefined],
    [
      'feed/create-feed-item',
      body({
        feed_item_type: 'review',
        linked_entity_id: 9,
        linked_entity_type: 'episode',
        review_stars: 4,
        tags: [],
        is_hidden: false,
        group_id: null,
      }),
    ],
    [
      'feed/create-feed-item',
      body({
        feed_item_type: 'review',
        review_text: 'Hello',
        tags: [],
        is_hidden: false,
        group_id: 6,
      }),
    ],
    ['groups/pin-unpin-post', body({ group_id: 6, post_id: 1, pin_status: true })],
    ['groups/kick-user', body({ group_id: 6, user_id: 5 })],
    ['groups/delete-post', body({ post_id: 1 })],
    [
      'feed/edit-post',
      body({
        feed_item_id: 1,
        review_text: 'Hi ',
        tagged_people: [{ position: 0, user_id: 5, username: 'o' }],
      }),
    ],
  ]);
});

test.each([
  ['whose subject is missing', { linked_entity_type: 'episode', linked_entity_data: null }],
  ['of an unknown type', { linked_entity_type: 'quiz', linked_entity_data: { quiz_id: 4 } }],
  ['of no type', { linked_entity_type: undefined }],
])('a post %s stays in the feed, with its text', async (_, subject) => {
  serve({ [feedPath]: { body: [post(1, { review_text: 'Hear this', ...subject })] } });
  await dispatch(feed.getEveryoneFeedItems(10, 0));
  expect(shownPosts().everyoneFeedItems).toMatchObject([
    { feed_item_id: 1, linked_entity_type: 'None', review_text: 'Hear this', number_of_likes: 3 },
  ]);
});

describe('pages of a feed', () => {
  test('go behind one another, also when a post changes meanwhile', async () => {
    serve({ [feedPath]: { body: posts(1, 2) } });
    await dispatch(feed.getEveryoneFeedItems(2, 0));
    serve({ [feedPath]: { body: posts(3) }, 'v2/feed/like-feed-item': {} });
    const page = dispatch(feed.getEveryoneFeedItems(2, 2));
    await Promise.all([page, dispatch(feed.likeUnlikeFeedItem(1, true))]);
    expect(idsOf(shownPosts().everyoneFeedItems)).toEqual([1, 2, 3]);
    expect(shownPosts().loadingEveryoneFeedItems).toBe(false);
  });

  test('are dropped when the feed has been loaded anew since', async () => {
    hold({ profileFeedItems: posts(1, 2) });
    serve({ [feedPath]: { body: posts(1, 2) } });
    const page = dispatch(feed.getProfileFeedItems(2, 2));
    dispatch(feed.clearProfileFeedItems());
    expect(shownPosts()).toMatchObject({ profileFeedItems: [], loadingProfileFeedItems: true });
    await Promise.all([page, dispatch(feed.getProfileFeedItems(2, 0))]);
    expect(idsOf(shownPosts().profileFeedItems)).toEqual([1, 2]);
  });

  test('of one person never lie among those of another', async () => {
    let answers = 0;
    serve({ [feedPath]: () => ({ body: posts(++answers) }) });
    openPageOn(feedSlots.particular_user, 5);
    await dispatch(feed.getParticularUserFeedItems(10, 0, 5));
    const late = dispatch(feed.getParticularUserFeedItems(10, 1, 5));
    openPageOn(feedSlots.particular_user, 6);
    await Promise.all([late, dispatch(feed.getParticularUserFeedItems(10, 0, 6))]);
    const postsOf = (userID: number) =>
      idsOf(feedSlots.particular_user.seenBy(userID).newFeed.particularUserFeedItems);
    expect([postsOf(5), postsOf(6)]).toEqual([[1, 2], [3]]);
  });

  test.each(['unreachable', refusal, { body: { posts: [] } }] as const)(
    'that fail end the loading (%#)',
    async (answer) => {
      hold({ groupsFeedItems: posts(1) });
      serve({ [feedPath]: answer });
      await dispatch(feed.getGroupsFeedItems(10, 1));
      expect(shownPosts()).toMatchObject({
        groupsFeedItems: posts(1),
        loadingGroupsFeedItems: false,
      });
    },
  );
});

const episode = post(1, {
  linked_entity_type: 'episode',
  linked_entity_data: { episode_id: 9, title: 'Nine' },
});

describe.each([
  [
    'a like',
    post(1),
    'feed/like-feed-item',
    () => feed.likeUnlikeFeedItem(1, true),
    { is_liked: true, number_of_likes: 4 },
  ],
  [
    'a like taken back',
    post(1, { is_liked: true }),
    'feed/like-feed-item',
    () => feed.likeUnlikeFeedItem(1, false),
    { is_liked: false, number_of_likes: 2 },
  ],
  [
    'hiding',
    post(1),
    'feed/set-feed-item-privacy',
    () => feed.setFeedItemPrivacy(1, true),
    { is_hidden: true },
  ],
  [
    'pinning',
    post(1),
    'groups/pin-unpin-post',
    () => feed.pinUnpinFeedItem(6, 1, true),
    { is_pinned_feed_item: true },
  ],
])('%s', (_, before, path, change, shown) => {
  const others = posts(2, 3);
  const withoutIt = posts(4);
  beforeEach(() =>
    hold({
      followingFeedItems: [before, ...others],
      profileFeedItems: [{ ...before }],
      groupsFeedItems: withoutIt,
      singleFeedItemObject: { ...before },
    }),
  );

  test('shows at once wherever the post is, and nowhere else', async () => {
    serve({ [`v2/${path}`]: {} });
    const sending = dispatch(change());
    const check = () => {
      const { followingFeedItems, profileFeedItems, singleFeedItemObject } = shownPosts();
      for (const row of [followingFeedItems[0], profileFeedItems[0], singleFeedItemObject]) {
        expect(row).toEqual({ ...before, ...shown });
      }
      expect(followingFeedItems[1]).toBe(others[0]);
      expect(followingFeedItems[2]).toBe(others[1]);
      expect(shownPosts().groupsFeedItems).toBe(withoutIt);
    };
    check();
    await sending;
    check();
  });

  test.each(['unreachable', refusal] as const)('goes back when it fails (%#)', async (answer) => {
    serve({ [`v2/${path}`]: answer });
    await dispatch(change());
    expect(shownPosts()).toMatchObject({
      followingFeedItems: [before, ...others],
      profileFeedItems: [before],
      singleFeedItemObject: before,
    });
  });
});

test.each([
  ['both', ['unreachable', 'unreachable'], false],
  ['the second', [{}, 'unreachable'], true],
  ['the first', ['unreachable', {}], false],
] as const)('of a like and its taking back, %s may fail', async (_, answers, isLiked) => {
  hold({ everyoneFeedItems: posts(1) });
  const queue = [...answers];
  serve({ 'v2/feed/like-feed-item': () => queue.shift() ?? {} });
  await Promise.all([
    dispatch(feed.likeUnlikeFeedItem(1, true)),
    dispatch(feed.likeUnlikeFeedItem(1, false)),
  ]);
  expect(shownPosts().everyoneFeedItems[0]).toMatchObject({
    is_liked: isLiked,
    number_of_likes: isLiked ? 4 : 3,
  });
});

test('posts show the new name of their group, and of the user', async () => {
  const own = { user_id: 1, first_name: 'Dana', last_name: 'Demo' };
  const other = post(2, { user_details: { user_id: 5 }, group_id: 4 });
  hold({
    groupsFeedItems: [post(1, { user_details: own, group_id: 3, group_name: 'Old' }), other],
  });
  serve({
    'v2/groups/details': { body: { group_id: 3 } },
    'v2/groups/update-group-details': {},
    'v2/user/profile': { body: { user_id: 1, last_name: 'Fox' } },
  });
  await dispatch(updateGroupDetails({ group_id: 3, name: 'Walkers' }));
  await dispatch(getUserProfileData());

  const { groupsFeedItems } = shownPosts();
  expect(groupsFeedItems[0]).toMatchObject({
    group_name: 'Walkers',
    user_details: { first_name: 'Dana', last_name: 'Fox' },
  });
  expect(groupsFeedItems[1]).toBe(other);
  await dispatch(getUserProfileData());
  expect(shownPosts().groupsFeedItems).toBe(groupsFeedItems);
});

describe('a removed post', () => {
  const path = 'v2/feed/delete-feed-item';

  test('leaves every feed at once, for good', async () => {
    hold({
      followingFeedItems: posts(1, 2),
      profileFeedItems: posts(2),
      groupsFeedItems: posts(1),
    });
    const { groupsFeedItems } = shownPosts();
    serve({ [path]: {} });
    const onSuccess = jest.fn();
    const removing = dispatch(feed.deleteFeedItem(2, onSuccess));
    expect(idsOf(shownPosts().followingFeedItems)).toEqual([1]);
    expect(shownPosts().profileFeedItems).toEqual([]);
    expect(shownPosts().groupsFeedItems).toBe(groupsFeedItems);
    await removing;
    expect(onSuccess).toHaveBeenCalledTimes(1);
    expect(idsOf(shownPosts().followingFeedItems)).toEqual([1]);
  });

  test.each([
    ['like', feed.likeUnlikeFeedItem(2, true), refusal, [1]],
    ['hide', feed.setFeedItemPrivacy(2, true), refusal, [1]],
    ['edit', feed.editFeedItem(2, 'Hi', [], null), refusal, [1]],
    ['edit', feed.editFeedItem(2, 'Hi', [], null), { body: post(2) }, [1, 2]],
    ['edit', feed.editFeedItem(2, 'Hi', [], null), { ...refusal, status: 429 }, [1, 2]],
  ] as const)('leaves the feeds with a refused %s, if it is gone', async (_, act, single, left) => {
    hold({ followingFeedItems: posts(1, 2) });
    serve({
      'v2/feed/like-feed-item': refusal,
      'v2/feed/set-feed-item-privacy': refusal,
      'v2/feed/edit-post': refusal,
      'v2/feed/get-single-post': single,
    });
    await dispatch(act);
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(idsOf(shownPosts().followingFeedItems)).toEqual(left);
  });

  test('comes back to its places when the removal is refused', async () => {
    hold({
      followingFeedItems: posts(1, 2, 3, 4),
      profileFeedItems: posts(2),
      everyoneFeedItems: posts(2),
    });
    serve({
      [path]: refusal,
      'v2/groups/delete-post': refusal,
      'v2/feed/get-single-post': { body: post(2) },
    });
    const removals = [dispatch(feed.deleteFeedItem(2)), dispatch(feed.deleteGroupPostByAdmin(3))];
    // A cleared feed gets the post back from the server, not from the rollback.
    dispatch(feed.clearEveryoneFeedItems());
    await Promise.all(removals);
    expect(idsOf(shownPosts().followingFeedItems)).toEqual([1, 2, 3, 4]);
    expect(idsOf(shownPosts().profileFeedItems)).toEqual([2]);
    expect(shownPosts().everyoneFeedItems).toEqual([]);
  });

  test('counts as removed, without an error, when another device was faster', async () => {
    const toast = jest.spyOn(Toast, 'show').mockReset();
    hold({ followingFeedItems: posts(1, 2, 3) });
    serve({ [path]: refusal, 'v2/feed/get-single-post': refusal });
    const forgetStars = jest.fn();
    expect(await dispatch(feed.deleteFeedItem(2, forgetStars))).toMatchObject({ ok: true });
    expect(idsOf(shownPosts().followingFeedItems)).toEqual([1, 3]);
    expect(forgetStars).toHaveBeenCalledTimes(1);
    expect(toast).not.toHaveBeenCalled();
  });

  test.each([
    ['before', path],
    ['after', feedPath],
  ])('is there once when the next page comes %s the refusal', async (_, later) => {
    hold({ everyoneFeedItems: posts(1, 2, 3) });
    serve({ [path]: refusal, [feedPath]: { body: posts(3, 4) } });
    const { fetch } = globalThis;
    globalThis.fetch = async (address, request) => {
      if (String(address).includes(later)) await new Promise((resolve) => setTimeout(resolve, 20));
      return fetch(address, request);
    };
    await Promise.all([
      dispatch(feed.deleteFeedItem(2)),
      dispatch(feed.getEveryoneFeedItems(10, 2)),
    ]);
    expect(idsOf(shownPosts().everyoneFeedItems)).toEqual([1, 2, 3, 4]);
  });
});

describe('a page in flight during the user’s change', () => {
  const removal = 'v2/feed/delete-feed-item';

  test('brings back neither a removed post nor the look of one that was hidden', async () => {
    serve({
      [feedPath]: { body: posts(1, 2, 3, 4) },
      [removal]: {},
      'v2/feed/set-feed-item-privacy': {},
    });
    const answer = delayResponses(feedPath);
    const page = dispatch(feed.getProfileFeedItems(10, 0));
    await dispatch(feed.deleteFeedItem(2));
    await dispatch(feed.setFeedItemPrivacy(3, true));
    // The test server doesn't know this path, so the request fails.
    await dispatch(feed.pinUnpinFeedItem(6, 4, true));
    answer();
    await page;
    expect(shownPosts().profileFeedItems).toMatchObject([
      { feed_item_id: 1, is_hidden: false },
      { feed_item_id: 3, is_hidden: true },
      { feed_item_id: 4, is_pinned_feed_item: false },
    ]);
  });

  test.each([
    ['granted', {}, [1, 3, 4], [1, 3]],
    ['refused', refusal, [1, 2, 3, 4], [1, 2, 3]],
  ])(
    'doubles and loses no post when a removal is %s after it',
    async (_, outcome, continued, begun) => {
      hold({ everyoneFeedItems: posts(1, 2, 3) });
      const pages = [posts(3, 4), posts(1, 2, 3)];
      serve({ [feedPath]: () => ({ body: pages.shift() }), [removal]: outcome });
      const answer = delayResponses(removal);
      const removing = dispatch(feed.deleteFeedItem(2));
      await dispatch(feed.getEveryoneFeedItems(10, 2));
      dispatch(feed.clearProfileFeedItems());
      await dispatch(feed.getProfileFeedItems(10, 0));
      expect(idsOf(shownPosts().profileFeedItems)).toEqual([1, 3]);
      answer();
      await removing;
      expect(idsOf(shownPosts().everyoneFeedItems)).toEqual(continued);
      expect(idsOf(shownPosts().profileFeedItems)).toEqual(begun);
    },
  );
});

describe('an edit', () => {
  const tagged = [{ position: 0, user_id: 5, username: 'omar' }];
  const path = 'v2/feed/edit-post';

  test('shows once it is saved, wherever the post is', async () => {
    hold({ everyoneFeedItems: [episode, post(2)], profileFeedItems: [post(1)] });
    const saved = { feed_item_id: 1, review_text: ' well', review_stars: 5, tagged_users: tagged };
    serve({ [path]: { body: saved } });
    const onSaved = jest.fn();
    const saving = dispatch(feed.editFeedItem(1, ' well', tagged, 'feed_everyone', 5, onSaved));
    expect(shownPosts()).toMatchObject({ updatingItemID: 1, feedItemUpdating: true });
    expect(shownPosts().everyoneFeedItems[0]).toBe(episode);
    await saving;

    const texts = { review_text: ' well', tagged_users: tagged };
    expect(shownPosts()).toMatchObject({
      updatingItemID: null,
      feedItemUpdating: false,
      singleFeedItemObject: null,
      everyoneFeedItems: [
        { ...texts, linked_entity_data: { title: 'Nine', user_episode_rating: 5 } },
        post(2),
      ],
      profileFeedItems: [{ ...texts, linked_entity_data: { user_episode_rating: 5 } }],
    });
    expect(onSaved).toHaveBeenCalledWith(saved);
  });

  test('without stars keeps those of the post', async () => {
    const linked_entity_data = { episode_id: 9, user_episode_rating: 4 };
    hold({ everyoneFeedItems: [post(1, { linked_entity_type: 'episode', linked_entity_data })] });
    serve({ [path]: { body: { feed_item_id: 1 } } });
    await dispatch(feed.editFeedItem(1, 'Well', [], null));
    expect(shownPosts().everyoneFeedItems).toMatchObject([
      { review_text: 'Well', linked_entity_data: { user_episode_rating: 4 } },
    ]);
  });

  test.each(['unreachable', refusal] as const)(
    'that fails says so, and ends the marks of the review lists too (%#)',
    async (answer) => {
      const toast = jest.spyOn(Toast, 'show').mockReset();
      hold({ everyoneFeedItems: [episode] });
      serve({ [path]: answer });
      const onSaved = jest.fn();
      for (const origin of ['episode', 'podcast'] as const) {
        const saving = dispatch(feed.editFeedItem(1, 'Well', [], origin, 5, onSaved));
        const { episodes, podcasts } = getState();
        expect([episodes.episodeFeedUpdating, podcasts.podcastEpisodeFeedUpdating]).toEqual([
          origin === 'episode',
          origin === 'podcast',
        ]);
        await saving;
      }
      expect(getState()).toMatchObject({
        newFeed: { feedItemUpdating: false, updatingItemID: null, everyoneFeedItems: [episode] },
        episodes: { episodeFeedUpdating: false, updatingEpisodeFeedID: null },
        podcasts: { podcastEpisodeFeedUpdating: false, updatingPodcastEpisodeFeedID: null },
      });
      expect(onSaved).not.toHaveBeenCalled();
      expect(toast).toHaveBeenCalledTimes(2);
    },
  );
});

test('a single post and its likers are those that the page shows', async () => {
  openPageOn(postSlot, 2);
  openPageOn(likesSlot, 2);
  let answers = 0;
  const likers = () => ({ body: { not_following: [{ user_id: ++answers }], all: [] } });
  serve({
    'v2/feed/get-single-post': () => ({ body: post(++answers) }),
    'v2/feed/get-feed-likes-users': likers,
  });
  await Promise.all([dispatch(feed.getSingleFeedItem(1)), dispatch(feed.getSingleFeedItem(2))]);
  expect(shownPosts().singleFeedItemObject?.feed_item_id).toBe(2);
  const close = openPageOn(postSlot, 3);
  const late = dispatch(feed.getSingleFeedItem(3));
  close();
  await late;
  expect(postSlot.seenBy(3).newFeed.singleFeedItemObject).toBeNull();

  answers = 0;
  await Promise.all([dispatch(feed.getLikeUsers(1)), dispatch(feed.getLikeUsers(2))]);
  dispatch(feed.moveFollowedUser(2));
  expect(shownPosts()).toMatchObject({
    loadingLikeUsers: false,
    likeUsersObject: { following: [{ user_id: 2 }], not_following: [], all: [] },
  });
});

test('comments are counted wherever the post is', () => {
  hold({ followingFeedItems: posts(1, 2), singleFeedItemObject: post(1) });
  dispatch(feed.updateNumOfCommentsInList(1, 8));
  const { followingFeedItems, singleFeedItemObject } = shownPosts();
  const counts = [...followingFeedItems, singleFeedItemObject].map(
    (row) => row?.number_of_comments,
  );
  expect(counts).toEqual([8, undefined, 8]);
});

test('people who were not loaded can’t be taken out', async () => {
  dispatch(feed.removeVerifiedPerson(5));
  expect(shownPosts().verifiedPeople).toBeNull();
  serve({ 'v2/search/verified-profiles/': { body: [{ user_id: 5 }, { user_id: 6 }] } });
  await dispatch(feed.getVerifiedPeople(50));
  dispatch(feed.removeVerifiedPerson(5));
  expect(shownPosts().verifiedPeople).toEqual([{ user_id: 6 }]);
});
