/*
 * Dispatches the discovery action creators against a simulated service and checks the requests
 * sent and the resulting `search` slice. Each test calls `serve` before it dispatches, to set the
 * answers by path. Several tests leave a request unawaited on purpose, to look at the state in
 * between or to let a second action overtake it.
 */
import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { deleteGroup } from '../groups/groupRequests';
import * as search from './SearchActionCreators';
import type { SearchSlice } from './SearchReducer';

const slice = () => getState().search;
/**
 * Spreads the current slice first, so a test names just the fields that it needs.
 */
const hold = (held: Partial<SearchSlice>) => putSlices({ search: { ...slice(), ...held } });
const people = (...ids: number[]) => ids.map((user_id) => ({ user_id }));
/**
 * The same rows serve as the service's answer and as the expected state, so they include the empty
 * `member_pictures`.
 */
const groups = (...ids: number[]) => ids.map((group_id) => ({ group_id, member_pictures: [] }));

withSignedInUser();

test('what each loader requests, and whether it sends the token', async () => {
  // No answers are set up, but the requests are recorded all the same.
  const received = serve({});
  await Promise.all([
    dispatch(search.getFriendsOfFriends()),
    dispatch(search.getVerifiedPeople()),
    dispatch(search.getFollowThemBack(100)),
    dispatch(search.getMostPopularPodcasters(20, 40)),
    dispatch(search.getFriendsListenedTo()),
    dispatch(search.getFriendsListenedToList()),
    dispatch(search.getEditorsList(15, 0)),
    dispatch(search.getSonaveraRecommendedGroups()),
    dispatch(search.getMostActiveGroups(100)),
    dispatch(search.getSonaveraRecommendEpisodes()),
    dispatch(search.getPeopleInTheKnow()),
    dispatch(search.getEpisodesListByLength('up to 20')),
  ]);
  // Cuts the leading `v2/`, three characters, and notes whether the token's header is present. The
  // expected rows follow the order of the dispatches above.
  const asked = received.map(({ path, headers }) => [path.slice(3), 'DjangoAuth' in headers]);
  expect(asked).toEqual([
    ['search/friends-of-friends/?limit=50', true],
    ['search/verified-profiles/?limit=50', true],
    ['search/follow-them-back?limit=100', true],
    ['leaderboard/top-user-leaderboard?leaderboard=podcaster&limit=20&offset=40', true],
    ['search/friends-most-listened?limit=20&offset=0', true],
    ['search/friends-most-listened?limit=20&offset=0&duration=week', true],
    ['search/editorial-lists?limit=15&offset=0', true],
    ['groups/get-sonavera-recommended-groups?limit=30', true],
    ['groups/most-active-groups?limit=100', true],
    ['search/recommended-by-sonavera?limit=10', false],
    ['search/users-in-the-know', false],
    ['search/episodes-by-duration/?duration=up%20to%2020', false],
  ]);
  // Any field still true would be a loading flag that was not reset after its request ended.
  const busy = Object.entries(slice()).filter(([, value]) => value === true);
  expect(busy).toEqual([]);
});

test('a refused list keeps its rows and notes why, until the next answer', async () => {
  const path = 'v2/search/featured-podcasters';
  serve({ [path]: { body: people(1) } });
  await dispatch(search.getFeaturedPodcasters());
  // An object with `detail.user_msg` in place of a list counts as a refusal, and its text becomes
  // the error.
  serve({ [path]: { body: { detail: { user_msg: 'Not today.' } } } });
  await dispatch(search.getFeaturedPodcasters());
  expect(slice()).toMatchObject({
    featuredPodcasters: people(1),
    featuredPodcastersError: 'Not today.',
  });

  // This list isn't paged, so the new answer replaces person 1, and the success sets the error to
  // null.
  serve({ [path]: { body: people(2) } });
  await dispatch(search.getFeaturedPodcasters());
  expect(slice()).toMatchObject({
    featuredPodcasters: people(2),
    featuredPodcastersError: null,
  });
});

test('a leaderboard grows by pages, keeps them offline, and drops a page from before a reload', async () => {
  const rows = (id: number) => [{ user_data: { user_id: id } }];
  let page = 0;
  // The id counts the requests answered, not the offset, so it tells which answer a row came from:
  // 1 and 2 for the first two pages, 3 for the late page and 4 for the reload. The attempt made
  // offline takes no number.
  serve({ 'v2/leaderboard/top-user-leaderboard': () => ({ body: rows(++page) }) });
  await dispatch(search.getPeopleWithTheMostReviews(20, 0));
  await dispatch(search.getPeopleWithTheMostReviews(20, 20));
  phone.isOnline = false;
  // A first page empties the list only once it has arrived, so this failed reload leaves both
  // earlier rows in place.
  await dispatch(search.getPeopleWithTheMostReviews(20, 0));
  phone.isOnline = true;
  expect(slice().peopleWithTheMostReviews).toEqual([...rows(1), ...rows(2)]);

  // This page is still in flight when the list starts again from offset 0. The new start makes it
  // unwanted, so row 3 must not turn up next to row 4, and the loading flag must still end as
  // false.
  const late = dispatch(search.getPeopleWithTheMostReviews(20, 40));
  dispatch(search.clearPeopleWithTheMostReviews());
  await Promise.all([late, dispatch(search.getPeopleWithTheMostReviews(20, 0))]);
  expect(slice()).toMatchObject({
    peopleWithTheMostReviews: rows(4),
    peopleWithTheMostReviewsLoading: false,
  });
});

test('a list that was closed before its first page came doesn’t hold that twice', async () => {
  serve({ 'v2/search/friends-most-listened': { body: [{ episode_id: 1, podcast_id: 2 }] } });
  const late = dispatch(search.getFriendsListenedToList());
  // Clearing doesn't count as a new start, so the late answer is still stored. The second load
  // then empties the list before appending, which leaves one row, not two.
  dispatch(search.clearFriendsListenedToList());
  await late;
  await dispatch(search.getFriendsListenedToList());
  expect(slice().friendsListendToList).toHaveLength(1);
});

test('sign-up learns of verified people once they are in the store, and only then', async () => {
  // The expectation inside the callback checks the store at the moment of the call, not after the
  // whole request.
  const onLoaded = jest.fn(() => expect(slice().verifiedPeople).toEqual(people(1, 2)));
  // Without an answer the load fails, and the callback must not run.
  serve({});
  await dispatch(search.getVerifiedPeople(50, onLoaded));
  expect(onLoaded).not.toHaveBeenCalled();
  serve({ 'v2/search/verified-profiles/': { body: people(1, 2) } });
  await dispatch(search.getVerifiedPeople(50, onLoaded));
  expect(onLoaded).toHaveBeenCalledWith(people(1, 2));
});

test('the group search shows what was searched for last', async () => {
  // Holds the function that answers each request, so that the test decides the order.
  const answers: (() => void)[] = [];
  serve({});
  globalThis.fetch = (_, request) =>
    new Promise((resolve) => {
      const { search_term } = JSON.parse(String(request?.body));
      // The length of the term becomes the group's id: "n" finds group 1 and "night" finds group
      // 5.
      const found = JSON.stringify(groups(search_term.length));
      answers.push(() => resolve(new Response(found)));
    });
  const searches = ['n', 'night'].map((search_term) =>
    dispatch(search.groupSearch({ search_term })),
  );
  // Both requests must be waiting before either is answered; `fetch` isn't reached within the
  // dispatch itself.
  while (answers.length < 2) await Promise.resolve();
  // Answers "night" first and "n" last. The older search is no longer the latest, so its group 1
  // must not replace group 5.
  for (const answer of answers.toReversed()) answer();
  await Promise.all(searches);
  expect(slice()).toMatchObject({
    groupSearchResultsArray: groups(5),
    groupSearchLoading: false,
  });
});

test.each([
  ['a public group', () => search.joinAGroupInList({ group_id: 5 }, false), 'is_user_member', true],
  [
    'a private group',
    () => search.joinAGroupInList({ group_id: 5 }, true),
    'is_user_pending',
    true,
  ],
  ['leaving', () => search.leaveGroupInList({ group_id: 5 }), 'is_user_member', false],
])('membership from the search results: %s', async (_, act, flag, is) => {
  // Starts with the opposite of the expected flag, so that the change is visible. Group 6 stands
  // beside it to show that other rows are left alone.
  const row = { group_id: 5, member_pictures: [], [flag]: !is };
  hold({ groupSearchResultsArray: [row, ...groups(6)] });
  serve({ 'v2/groups/join-a-group': 'unreachable', 'v2/groups/leave-group': 'unreachable' });
  // Not awaited yet, so that the busy flag can be seen while the request runs.
  const refused = dispatch(act());
  expect(slice().isJoiningOrUnjoiningInList).toBe(true);
  await refused;
  expect(slice()).toMatchObject({
    groupSearchResultsArray: [row, ...groups(6)],
    isJoiningOrUnjoiningInList: false,
  });

  serve({ 'v2/groups/join-a-group': {}, 'v2/groups/leave-group': {} });
  // `act` creates a new action for the second attempt, which succeeds and flips the flag.
  await dispatch(act());
  expect(slice()).toMatchObject({
    groupSearchResultsArray: [{ group_id: 5, [flag]: is }, ...groups(6)],
    isJoiningOrUnjoiningInList: false,
  });
});

test('a rejection without a message still counts as an error', async () => {
  // The refusal has a code but no `user_msg`, so the general text is stored.
  serve({ 'v2/search/featured-podcasters': { body: { detail: { code: 3 } } } });
  await dispatch(search.getFeaturedPodcasters());
  expect(getState().search.featuredPodcastersError).toBe('An error has occurred.');
});

test('a deleted group is suggested no more', async () => {
  hold({ mostActiveGroups: groups(5, 6) });
  serve({ 'v2/groups/delete-group': { body: { success: true } } });
  // The deletion is a request of the groups' own code, yet the row must also leave the suggestions
  // held in this slice.
  await dispatch(deleteGroup({ group_id: 5 }));
  expect(slice().mostActiveGroups.map(({ group_id }) => group_id)).toEqual([6]);
});
