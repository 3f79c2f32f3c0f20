import { phone } from '@/testing/phone';
import '@/testing/audio';
import '@shopify/flash-list/jestSetup';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { type ComponentProps, Profiler as MockProfiler } from 'react';
import { AppState, View as MockView } from 'react-native';
import { Provider } from 'react-redux';
import { followStatuses } from '@/core/constants/server';
import { dispatch, getState, store } from '@/core/store';
import { startPlayer } from '@/player/audioEvents';
import { closePlayerForGood } from '@/player/launch';
import { applyFollowStatus } from '@/server/commands/people';
import { outdatePosts } from '@/state/feed/changesElsewhere';
import {
  deleteFeedItem,
  setRefreshTrigger,
  updateNumOfCommentsInList,
} from '@/state/feed/FeedActionCreators';
import type { FeedLocation } from '@/state/feed/feeds';
import { GroupsActions } from '@/state/groups/GroupsActions';
import { setUpdateFollowStatusUserID } from '@/state/user/UserActionCreators';
import { USER_BLOCKED } from '@/state/user/UserActions';
import { watchFollows } from '@/state/user/watchFollows';
import { resetSound, simulate, sound } from '@/testing/audio';
import { episodePost } from '@/testing/posts';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { shownPosts } from '@/testing/slots';
import { putSlices } from '@/testing/store';
import { advanceTime, withFakeClock } from '@/testing/time';
import type { ShownPost } from '../posts/post';
import { FeedList } from './FeedList';

/** The ids of the posts whose cards have rendered, wholly or in part. */
const mockRendered = new Set<number>();

jest.mock('../posts/PostCard', () => {
  const { PostCard } = jest.requireActual('../posts/PostCard');
  return {
    PostCard: jest.requireActual('react').memo((shown: ShownPost) => (
      <MockProfiler id="card" onRender={() => mockRendered.add(shown.post.feed_item_id)}>
        <PostCard {...shown} />
      </MockProfiler>
    )),
  };
});
jest.mock('@/sharing/ShareMenu', () => ({
  ShareMenu: ({ episodeID }: { episodeID: number | null }) =>
    episodeID && <MockView testID={`sharing-${episodeID}`} />,
}));

type Props = Omit<ComponentProps<typeof FeedList>, 'navigation'>;

const Stack = createNativeStackNavigator<{ Start: undefined; Feed: Props }>();
const stack = createNavigationContainerRef<ParamListBase>();
async function settled(change: () => unknown) {
  await act(async () => void change());
  await advanceTime(100);
}
const open = (props: Props) => settled(() => stack.dispatch(StackActions.push('Feed', props)));
const trigger = (location: FeedLocation | null) =>
  settled(() => dispatch(setRefreshTrigger(true, location)));

const scrollTo = async (y: number) => {
  const [view] = screen.container.queryAll(({ type }) => type === 'RCTScrollView');
  if (!view) throw new Error('Nothing scrolls');
  const nativeEvent = {
    contentOffset: { x: 0, y },
    contentSize: { height: 5000, width: 400 },
    layoutMeasurement: { height: 800, width: 400 },
  };
  await settled(() => fireEvent.scroll(view, { nativeEvent }));
};

const texts = () => screen.queryAllByText(/^Post \d+$/).map(({ children }) => children.join(''));
const inCard = (id: number) => within(screen.getByTestId(`post-${id}`));

/**
 * Serves these pages in order, then empty ones. The returned function lists the requests made since
 * its last call.
 */
function servePages(...pages: (number[] | 'unreachable')[]) {
  const received = serve({
    'v2/feed/get-feed-items': () => {
      const page = pages.shift() ?? [];
      return page === 'unreachable' ? page : { body: page.map((id) => episodePost(id)) };
    },
    'v2/feed/like-feed-item': {},
    'v2/episode/my-listen-progress': { body: { played_duration: 0 } },
    'v2/episode/set-listen-progress': {},
  });
  return () => received.splice(0).flatMap(({ path }) => path.split('feedLocation=')[1] ?? []);
}

const shownIDs = () => shownPosts().followingFeedItems.map((post) => post.feed_item_id);
const upTo = (last: number) => Array.from({ length: last }, (_, at) => at + 1);

/** Ten posts overfill the list, so that it doesn't request another page by itself. */
const ten = (first: number) => Array.from({ length: 10 }, (_, at) => first + at);

withFakeClock();
withSignedInUser();
beforeEach(async () => {
  resetSound();
  await render(
    <Provider store={store}>
      <NavigationContainer ref={stack}>
        <Stack.Navigator>
          <Stack.Screen name="Start">{() => null}</Stack.Screen>
          <Stack.Screen name="Feed">
            {({ navigation, route }) => <FeedList navigation={navigation} {...route.params} />}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
});

test('a post that two pages bring is drawn once, and counts twice for the offset', async () => {
  const asked = servePages([1, 2], [2, 3]);
  await open({ feedLocation: 'profile_feed' });
  await advanceTime(2000);
  expect(texts()).toEqual(['Post 1', 'Post 2', 'Post 3']);
  expect(asked()).toEqual([0, 2, 4].map((offset) => `profile_feed&limit=10&offset=${offset}`));
});

test('a feed that did not come says so and is tried again', async () => {
  servePages('unreachable');
  await open({ feedLocation: 'feed_following' });
  expect(screen.getByText('The posts could not be loaded.')).toBeTruthy();
  expect(screen.queryByText(/^No posts/)).toBeNull();
  await fireEvent.press(screen.getByText('Try again'));
  await advanceTime();
  expect(screen.getByText(/^No posts/)).toBeTruthy();
});

const followed = setUpdateFollowStatusUserID(2, true, false);
const inGroup = (type: string) => ({ type, payload: { group_id: 3 } });

test.each([
  ['a first follow', 'feed_following', [], followed, 'Post 11'],
  ['a further follow', 'feed_following', ten(1), followed, 'Post 1'],
  ['a block', 'feed_everyone', ten(1), { type: USER_BLOCKED, payload: 2 }, 'Post 11'],
  [
    'a first group',
    'feed_groups',
    [],
    inGroup(GroupsActions.JOIN_A_GROUP_PUBLIC_SUCCESS),
    'Post 11',
  ],
  [
    'a deleted group',
    'feed_groups',
    ten(1),
    inGroup(GroupsActions.DELETE_GROUP_SUCCESS),
    'Post 11',
  ],
] as const)('the first post after %s in %s', async (_, feedLocation, held, action, first) => {
  servePages([...held]);
  await open({ feedLocation });
  servePages(ten(11));
  await settled(() => dispatch(action));
  expect(texts()[0]).toBe(first);
});

test('the posts of somebody who is unfollowed leave “Following”, also those on their way', async () => {
  // The store shows changes again in a microtask after each response.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  watchFollows();
  const ivy = { user_id: 3, first_name: 'Ivy' };
  const pages = [1, 3].map((id) => [episodePost(id), episodePost(id + 1, { user_details: ivy })]);
  const received = serve({ 'v2/feed/get-feed-items': () => ({ body: pages.shift() ?? [] }) });
  const letPageArrive = delayResponses('offset=2');
  await open({ feedLocation: 'feed_following' });
  await settled(() => applyFollowStatus([3], followStatuses.notFollowing));
  expect(texts()).toEqual(['Post 1']);
  await settled(letPageArrive);
  expect(texts()).toEqual(['Post 1', 'Post 3']);
  // The server no longer counts the others either.
  await advanceTime(2000);
  expect(received.map(({ path }) => path.split('offset=')[1])).toEqual(['0', '2', '2']);

  await settled(() => applyFollowStatus([3], followStatuses.following));
  expect(texts()).toEqual(['Post 1', 'Post 2', 'Post 3', 'Post 4']);
});

test('somebody who is followed again while a page is on its way keeps their posts', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  watchFollows();
  const pages = [[episodePost(1), episodePost(2, { user_details: { user_id: 3 } })]];
  serve({ 'v2/feed/get-feed-items': () => ({ body: pages.shift() ?? [] }) });
  const letPageArrive = delayResponses('offset=2');
  await open({ feedLocation: 'feed_following' });
  await settled(() => applyFollowStatus([3], followStatuses.notFollowing));
  await settled(() => applyFollowStatus([3], followStatuses.following));
  await settled(letPageArrive);
  expect(texts()).toEqual(['Post 1', 'Post 2']);
});

test('an empty feed loads again when it is shown again, and one with posts stays', async () => {
  const asked = servePages([], ten(1), ten(11));
  await open({ feedLocation: 'feed_following' });
  expect(screen.getByText(/^No posts/)).toBeTruthy();
  const leaveAndReturn = async () => {
    await settled(() => stack.dispatch(StackActions.push('Start')));
    asked();
    await settled(() => stack.dispatch(StackActions.pop()));
  };
  await leaveAndReturn();
  expect(texts()[0]).toBe('Post 1');
  await leaveAndReturn();
  expect(asked()).toEqual([]);
});

test.each([
  // The third post was deleted.
  { newest: [12, 11, 1, 2, ...ten(4)], shown: [12, 11, 1, 2, ...ten(4)] },
  { newest: ten(11), shown: ten(11) },
  { newest: 'unreachable' as const, shown: ten(1) },
])('a feed is renewed when the user returns after hours: %j', async ({ newest, shown }) => {
  const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
  const asked = servePages(ten(1), newest);
  await open({ feedLocation: 'feed_following' });
  const comeBack = () =>
    settled(() => {
      for (const [, changeState] of listen.mock.calls) changeState('active');
    });
  await advanceTime(50 * 60_000);
  asked();
  await comeBack();
  expect(asked()).toEqual([]);

  await advanceTime(20 * 60_000);
  await comeBack();
  expect(shownIDs()).toEqual(shown);
  expect(asked()).toEqual(['feed_following&limit=50&offset=0']);
  await advanceTime(70 * 60_000);
  await comeBack();
  expect(asked()).toEqual(['feed_following&limit=50&offset=0']);
});

test('a feed is renewed while a post is being removed', async () => {
  servePages(ten(1), [11, ...ten(1)]);
  await open({ feedLocation: 'feed_following' });
  await scrollTo(500);
  await advanceTime(70 * 60_000);
  const letRemove = delayResponses('delete-feed-item');
  await settled(() => dispatch(deleteFeedItem(2)));
  await scrollTo(0);
  expect(shownIDs()).toEqual([11, 1, ...ten(3).slice(0, 8)]);
  await settled(letRemove);
});

/**
 * Opens a feed that begins with post 11. More than an hour passes while somebody reads further down, and it
 * then begins with post 1.
 */
async function openOldFeed() {
  let newest = 11;
  const received = serve({
    'v2/feed/get-feed-items': (path) => {
      const query = new URLSearchParams(path.split('?')[1]);
      const first = newest + Number(query.get('offset'));
      const page = Array.from({ length: Number(query.get('limit')) }, (_, at) => first + at);
      return { body: page.map((id) => episodePost(id)) };
    },
  });
  await open({ feedLocation: 'feed_following' });
  await scrollTo(500);
  await advanceTime(70 * 60_000);
  newest = 1;
  received.length = 0;
  return () => received.flatMap(({ path }) => path.split('feed_following&')[1] ?? []);
}

test('an old feed stays as it is while somebody reads further down', async () => {
  const asked = await openOldFeed();
  // Another page with the same feed begins at its top.
  await open({ feedLocation: 'feed_following' });
  await settled(() => stack.dispatch(StackActions.pop()));
  const reconnect = () =>
    settled(() => putSlices({ apiConnectionCount: getState().apiConnectionCount + 1 }));
  await reconnect();
  phone.isOnline = false;
  await scrollTo(0);
  phone.isOnline = true;
  await scrollTo(500);
  expect(asked()).toEqual([]);
  expect(phone.alerts).toEqual([]);

  const letPostsArrive = delayResponses('offset=0');
  await scrollTo(0);
  await reconnect();
  await scrollTo(500);
  await settled(letPostsArrive);
  expect(asked()).toEqual(['limit=50&offset=0']);
  expect(shownIDs()).toEqual(ten(11));
  await scrollTo(0);
  expect(shownIDs()).toEqual(upTo(50));
});

test('new posts neither end a feed nor leave a gap in it', async () => {
  const asked = await openOldFeed();
  await scrollTo(4200);
  // The first page has only loaded posts.
  expect(asked()).toEqual(['limit=10&offset=10', 'limit=50&offset=20']);
  expect(new Set(shownIDs())).toEqual(new Set(upTo(70).slice(10)));

  const letPageArrive = delayResponses('offset=70');
  await scrollTo(4200);
  await scrollTo(0);
  await settled(letPageArrive);
  await scrollTo(4200);
  expect(shownIDs()).toEqual(upTo(60));
});

test('outdated posts of a person load again', async () => {
  servePages(ten(1), ten(11));
  await open({ feedLocation: 'particular_user', particularUserID: 2 });
  await settled(() => dispatch(outdatePosts('particular_user', 2)));
  expect(texts()[0]).toBe('Post 11');
});

test('a covered group whose posts are outdated loads them on return, and no other does', async () => {
  const asked = servePages(ten(1), ten(11), ten(21));
  await open({ feedLocation: 'particular_group', particularGroupID: 5 });
  await open({ feedLocation: 'particular_group', particularGroupID: 6 });
  asked();
  await settled(() => dispatch(outdatePosts('particular_group', 5)));
  expect(asked()).toEqual([]);
  await settled(() => stack.dispatch(StackActions.pop()));
  expect(asked()).toEqual(['particular_group&groupId=5&limit=10&offset=0']);
  expect(texts()[0]).toBe('Post 21');
});

test('a trigger for a place that nobody shows holds up no other, and ends when one opens', async () => {
  const asked = servePages(ten(1), ten(11), ten(21), ten(31));
  await open({ feedLocation: 'profile_feed' });
  asked();
  await trigger('particular_user');
  expect(asked()).toEqual([]);
  await trigger('profile_feed');
  expect(texts()[0]).toBe('Post 11');

  await trigger('particular_user');
  asked();
  await open({ feedLocation: 'particular_user', particularUserID: 2 });
  expect(asked()).toEqual(['particular_user&vieweeId=2&limit=10&offset=0']);
  expect(getState().newFeed.triggerRefresh).toBe(false);

  await trigger(null);
  expect(asked().map((path) => path.split('&')[0])).toEqual(['profile_feed', 'particular_user']);
});

test('a profile under another one keeps its posts, and follows their changes', async () => {
  const asked = servePages(ten(1), ten(11), ten(21));
  await open({ feedLocation: 'particular_user', particularUserID: 2 });
  await open({ feedLocation: 'particular_user', particularUserID: 3 });
  expect(screen.getAllByText('Post 11', { includeHiddenElements: true })).toHaveLength(1);
  asked();
  await trigger('particular_user');
  expect(asked()).toEqual(['particular_user&vieweeId=3&limit=10&offset=0']);
  await settled(() => dispatch(updateNumOfCommentsInList(1, 8)));

  // Opens the first profile again, on top of both.
  await open({ feedLocation: 'particular_user', particularUserID: 2 });
  expect(texts()[0]).toBe('Post 1');
  await settled(() => stack.dispatch(StackActions.pop(2)));
  expect(asked()).toEqual([]);
  expect(texts()[0]).toBe('Post 1');
  expect(inCard(1).getByText(/8 Comments/)).toBeTruthy();
});

test('of two lists of one place, the one in front opens the share menu', async () => {
  servePages(ten(1), ten(1));
  await open({ feedLocation: 'profile_feed' });
  await open({ feedLocation: 'profile_feed' });
  await fireEvent.press(inCard(1).getByText('Share episode'));
  expect(screen.getAllByTestId('sharing-101', { includeHiddenElements: true })).toHaveLength(1);
  expect(screen.getByTestId('sharing-101')).toBeTruthy();
});

test('a like redraws one card, and an episode that plays none', async () => {
  servePages(ten(1));
  const stop = startPlayer();
  await open({ feedLocation: 'feed_groups' });
  await advanceTime(1000);
  expect(mockRendered.size).toBeGreaterThan(3);

  mockRendered.clear();
  await fireEvent.press(inCard(2).getByRole('switch', { name: 'Like post' }));
  await advanceTime();
  expect(inCard(2).getByText('1 Like')).toBeTruthy();
  expect([...mockRendered]).toEqual([2]);

  mockRendered.clear();
  await fireEvent.press(inCard(3).getByRole('button', { name: 'Play Episode 3' }));
  await advanceTime();
  await simulate.arrived(600);
  for (const position of [1, 10, 40, 70]) {
    await simulate.reached(position);
    await advanceTime(10_000);
  }
  expect(sound.state).toBe('playing');
  expect([...mockRendered]).toEqual([]);
  await act(async () => closePlayerForGood());
  stop();
});
