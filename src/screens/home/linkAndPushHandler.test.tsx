import '@/testing/phone';
import '@/testing/audio';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { dispatch, getState } from '@/core/store';
import { putSlice } from '@/server/caches/slices';
import { disconnectWebsocket } from '@/server/socket/connection';
import { setDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';
import type { NotificationListEntry } from '@/state/notifications/records';
import { homeNavigation, openEmptyHome, shownRoutes } from '@/testing/emptyHome';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime } from '@/testing/time';
import { navigateToNotificationLocation } from '../alerts/notificationTargets';

const share = (kind: string, id?: number | string) =>
  act(() => dispatch(setDeepLinkingDetails(kind, id)));
const openAppLink = (address: string) =>
  act(() => putSlice('branchIODataCache', { '+non_branch_link': address }));

const importCommand = 'get_podcast_or_episode_from_itunes_link';
const followPath = 'v2/user/follow-multiple-users';

withSignedInUser();
beforeEach(() => {
  jest.useFakeTimers();
  serve({});
});
afterEach(async () => {
  // Waits out the double-tap guard, so that it doesn't ignore the next test's tap.
  await advanceTime(1000);
  jest.useRealTimers();
});

test.each<[NotificationListEntry['location'], ...unknown[]]>([
  ['feed_tab', 'Feed'],
  ['library_tab', 'Library'],
  ['search_tab', 'Search'],
  ['profile_tab', 'Profile'],
  ['all_episode_leaderboard', 'Search', 'Legal', 'TopEpisodesPage'],
  ['all_episode_leaderboard_indie', 'Search', 'Legal', 'TopEpisodesPage'],
  ['all_podcast_leaderboard', 'Search', 'Legal', 'SonaveraTop100Page'],
  ['all_podcast_leaderboard_indie', 'Search', 'Legal', 'SonaveraTop100Page'],
  ['podcaster_leaderboard', 'Search', 'Legal', 'MostPopularPodcastersPage'],
  ['most_listens_leaderboard', 'Search', 'Legal', 'PeopleWithTheMostListensPage'],
  ['most_reviews_leaderboard', 'Search', 'Legal', 'PeopleWithTheMostReviewsPage'],
  ['leaderboard_categories', 'Search', 'Legal', 'TopShowsByCategoryPage'],
  ['user_profile', 'Search', 'Legal', 'UserProfilePage userID=5'],
  ['feed_post', 'Search', 'Legal', 'SingleFeedPage feedItemID=5 headerTitle=Post'],
  ['comment', 'Search', 'Legal', 'TaggedCommentPage commentID=5 headerTitle=Comment'],
  ['group', 'Search', 'Legal', 'GroupPage groupID=5'],
  ['episode', 'Search', 'Legal', 'EpisodeDetailsPage episodeID=5'],
  ['podcast', 'Search', 'Legal', 'PodcastDetailsPage podcastID=5'],
  ['playlist', 'Search', 'Legal', 'ListDetailsPage playlistID=5'],
  [undefined, 'Search', 'Legal'],
])('a notification about %s leads there, also when tapped twice', async (location, ...routes) => {
  await openEmptyHome('Legal');
  const entry = { notification_id: 1, notification_title: [], notification_text: [] };
  const place = { location, location_id: 5, location_title: '' };
  for (const _ of ['tap', 'again']) {
    await act(() => navigateToNotificationLocation(homeNavigation, { ...entry, ...place }));
  }
  expect(shownRoutes()).toEqual(routes);
  expect(getState().leaderboard.isIndieOnly).toBe(String(location).endsWith('indie'));
});

describe.each(['at the start', 'under another page'])('a share link %s', (when) => {
  const below = when === 'at the start' ? ['Search'] : ['Search', 'Legal'];
  test.each([
    ['profile', 5, [...below, 'UserProfilePage userID=5'], 0],
    ['group', '5', [...below, 'GroupPage groupID=5'], 0],
    ['episode', 5, [...below, 'EpisodeDetailsPage episodeID=5'], 0],
    ['podcast', 5, [...below, 'PodcastDetailsPage podcastID=5'], 0],
    ['playlist', 5, [...below, 'ListDetailsPage playlistID=5'], 0],
    ['search_people', undefined, ['Search'], 1],
    ['peoplesearch', undefined, ['Search'], 1],
    ['search_group', undefined, ['Search'], 2],
    ['my_profile_groups', undefined, ['Profile'], 0],
    ['group', '5/../6', below, 0],
    ['constructor', 5, below, 0],
  ])('of %s %s', async (kind, id, routes, searchMode) => {
    if (when === 'at the start') await share(kind, id);
    await openEmptyHome(...below.slice(1));
    if (when !== 'at the start') await share(kind, id);
    await advanceTime(2000);
    expect(shownRoutes()).toEqual(routes);
    expect(getState().app.homeSearchMode).toBe(searchMode);
    expect(getState().onBoarding.deepLinkType).toBe(kind === 'my_profile_groups' ? kind : null);
  });
});

test('a pressed notification shows the Alerts tab, also from another page', async () => {
  await openEmptyHome('Legal');
  await act(() => phone.pressNotification?.());
  expect(shownRoutes()).toEqual(['Alerts']);
});

test('a shared profile opens before the follow is answered; nobody follows themselves', async () => {
  const received = serve({ [followPath]: {} });
  const answer = delayResponses(followPath);
  await openEmptyHome();
  await share('profile', 5);
  expect(shownRoutes()).toEqual(['Search', 'UserProfilePage userID=5']);

  await share('profile', 7);
  answer();
  await advanceTime();
  expect(shownRoutes()).toEqual(['Search', 'UserProfilePage userID=5', 'UserProfilePage userID=7']);
  const follows = received.filter(({ path }) => path === followPath);
  expect(follows.map(({ body }) => body)).toEqual(['{"followee_ids":[5]}']);
});

test('an invitation that shares a profile leaves that page in front', async () => {
  await joinNetwork();
  await openEmptyHome();
  const custom_object = { share_type: 'profile', share_item_id: 5 };
  const link = { link_type: 'invite_friends', custom_object };
  await act(() => putSlice('branchIODataCache', link));
  await share('profile', 5);
  await advanceTime(1000);
  expect(shownRoutes()).toEqual(['Search', 'UserProfilePage userID=5']);
  expect(getState().app.homeSearchMode).toBe(1);
});

test('an import link waits for the connection, and its pop-up can always be left', async () => {
  disconnectWebsocket();
  await openEmptyHome('Legal');
  await openAppLink('sonavera://import_url_https://directory.example/id9');
  await act(() => putSlice('pushNotificationData', { title: 'News' }));
  await advanceTime(5000);
  expect(getState().pushNotificationData).toEqual({ title: 'News' });

  const socket = await act(() => joinNetwork());
  await advanceTime(799);
  expect(socket.commands()).not.toContain(importCommand);
  await advanceTime(201);
  expect(socket.sent.at(-1)).toMatchObject({ itunes_link: 'https://directory.example/id9' });
  expect(getState()).toMatchObject({ branchIODataCache: null, pushNotificationData: null });

  await act(() => socket.answer(importCommand, { podcast_info: { podcast: { id: 9 } } }));
  await advanceTime();
  expect(screen.queryByText('Subscribe')).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  expect(screen.queryByText('Cancel')).toBeNull();
});

test('an imported episode that was hidden stays hidden in the user’s feed', async () => {
  putSlice('unsentProtections', [{ kind: 'posts about episode', id: 4 }]);
  const socket = await joinNetwork();
  await openEmptyHome('Legal');
  await openAppLink('sonavera://import_url_https://directory.example/id9');
  await advanceTime(1000);
  const found = { podcast: { id: 9, title: 'Runs' }, epsiode: { id: 4, image: 'run.png' } };
  await act(() => socket.answer(importCommand, { podcast_info: found }));
  await advanceTime();
  await fireEvent.press(screen.getByText('Add to feed'));
  await advanceTime();
  expect(socket.sent.at(-1)).toMatchObject({ data: { episode_id: 4, auto_hide: true } });
});

test.each([
  [{ '+non_branch_link': 'fb1234567://sonavera://import_url_x' }, { isKept: true, mode: 0 }],
  [{ '+non_branch_link': 'sonavera://x', link_type: 'invite_friends' }, { mode: 0 }],
  [{ link_type: '', '~feature': 'invite_friends' }, { mode: 1 }],
  [{ link_type: 'share_group', '~feature': 'invite_friends' }, { mode: 0 }],
])('the link %j imports nothing', async (link, expected) => {
  const socket = await joinNetwork();
  putSlice('branchIODataCache', link);
  await openEmptyHome();
  await advanceTime(1000);
  expect(socket.commands()).not.toContain(importCommand);
  expect(getState().branchIODataCache !== null).toBe('isKept' in expected);
  expect(getState().app.homeSearchMode).toBe(expected.mode);
});
