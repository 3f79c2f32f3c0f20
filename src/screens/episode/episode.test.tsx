import { setBookmarkOverREST } from '@/state/library/bookmarks';
import '@/testing/phone';
import '@/testing/audio';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import type { RouteParams } from '@/core/navigation/routes';
import { dispatch, store } from '@/core/store';
import { Text } from '@/core/text/Text';
import { startPlayer } from '@/player/audioEvents';
import { closePlayerForGood, launchPlayer } from '@/player/launch';
import { resetSound, simulate, sound } from '@/testing/audio';
import { joinNetwork } from '@/testing/joined';
import { pullToRefresh } from '@/testing/pullToRefresh';
import { delayResponses, pathsOf, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { EpisodeDetailsPage } from './EpisodeDetailsPage';

// The tab bar has its own tests.
jest.mock('../tabBar/HomeTabBar', () => ({ HomeTabBar: () => null }));

const details = 'v2/episode/details/';
const post = 'v2/feed/create-feed-item';

const episode = {
  episode_id: 1,
  title: 'One',
  audio_url: 'https://a.example/1',
  audio_length: 600,
};

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<ParamListBase>();
const go = (action: ReturnType<typeof StackActions.push | typeof StackActions.pop>) =>
  act(async () => navigation.dispatch(action));

async function open(params: Partial<RouteParams['EpisodeDetailsPage']> = {}) {
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator>
          <Stack.Screen name="Library">{() => <Text>Library</Text>}</Stack.Screen>
          <Stack.Screen name="ToRate">{() => <Text>To rate</Text>}</Stack.Screen>
          <Stack.Screen component={EpisodeDetailsPage as never} name="Episode" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await go(StackActions.push('ToRate'));
  await go(StackActions.push('Episode', { episodeID: 1, ...params }));
}

/** Delays the requests that create a post until the returned function is called. */
function holdPosts() {
  const send = globalThis.fetch;
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  globalThis.fetch = async (...request) => {
    if (String(request[0]).includes(post)) await isLetThrough;
    return send(...request);
  };
  return () => act(async () => letThrough());
}

/** Presses without awaiting the handler's promise, which `fireEvent` would await. */
const tap = (element: ReturnType<typeof screen.getByRole>) =>
  act(async () => {
    element.props.onClick({ nativeEvent: {}, stopPropagation: () => {} });
  });

withSignedInUser();
beforeEach(resetSound);

test('a page below another episode’s keeps its own, and needs no service on the way back', async () => {
  let isDown = false;
  const received = serve({
    [details]: () => {
      if (isDown) return refusal;
      const isFirst = received.at(-1)?.path.endsWith('=1');
      return { body: isFirst ? episode : { episode_id: 2, title: 'Two' } };
    },
  });
  await open();
  expect(await screen.findByRole('heading', { name: 'One' })).toBeTruthy();
  await go(StackActions.push('Episode', { episodeID: '2' }));
  expect(await screen.findByRole('heading', { name: 'Two' })).toBeTruthy();

  isDown = true;
  await go(StackActions.pop());
  expect(screen.getByRole('heading', { name: 'One' })).toBeTruthy();
  expect(screen.queryByRole('heading', { name: 'Two' })).toBeNull();
  expect(received.filter(({ path }) => path.startsWith(details))).toHaveLength(2);
});

test('a page that could not be loaded comes back with the service', async () => {
  serve({ [details]: 'unreachable' });
  await open();
  await screen.findByRole('button', { name: 'Try again' });
  serve({ [details]: { body: episode } });
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  await act(async () => putSlices({ apiConnectionCount: 2 }));
  later.mockRestore();
  expect(await screen.findByRole('heading', { name: 'One' })).toBeTruthy();
});

test.each([
  [0, 600, 'Play episode', null],
  [20, 600, 'Play episode', null],
  [21, 600, 'Resume Episode', null],
  [579, 600, 'Resume Episode', 'seek 549'],
  [580, 600, 'Replay Episode', 'seek 0'],
  [15, 30, 'Replay Episode', 'seek 0'],
  [0, 15, 'Play episode', null],
  [90, undefined, 'Resume Episode', 'seek 60'],
])('%d s of %s heard', async (played_duration, audio_length, label, start) => {
  serve({ [details]: { body: { ...episode, played_duration, audio_length } } });
  await open();
  await fireEvent.press(await screen.findByRole('button', { name: label }));
  const seeks = sound.orders.filter((order) => order.startsWith('seek'));
  expect(seeks.at(-1) ?? null).toBe(start);
  expect(sound.orders).toContain('play');
});

test('who presses “Replay” again in the middle of the episode stays there', async () => {
  serve({ [details]: { body: { ...episode, played_duration: 600 } } });
  await open();
  const replay = await screen.findByRole('button', { name: 'Replay Episode' });
  await fireEvent.press(replay);
  await act(async () => sound.setProgress(200, 600));
  await fireEvent.press(replay);
  expect(sound.progress.position).toBe(200);
  await act(async () => sound.setProgress(595));
  await fireEvent.press(replay);
  expect(sound.progress.position).toBe(0);
});

test('a replay is continued where it was left, also in an episode longer than its feed says', async () => {
  const stopPlayer = startPlayer();
  serve({ [details]: { body: { ...episode, played_duration: 600 } } });
  await open();
  await fireEvent.press(await screen.findByRole('button', { name: 'Replay Episode' }));
  await simulate.arrived(700);
  for (const position of [5, 300, 590]) {
    await simulate.reached(position);
    await act(closePlayerForGood);
    await fireEvent.press(await screen.findByRole('button', { name: /^(Play|Resume) episode$/i }));
    await simulate.arrived(700);
    expect(sound.progress.position).toBe(Math.max(position - 30, 0));
  }
  await act(closePlayerForGood);
  stopPlayer();
});

test.each([
  ['finished', 700, 'Replay Episode'],
  ['left in its last minute', 650, 'Resume Episode'],
])(
  'an episode that was %s here says so, where the server knows only 600 of its 700 s',
  async (_, position, label) => {
    const stopPlayer = startPlayer();
    serve({ [details]: { body: { ...episode, played_duration: 600 } } });
    dispatch(launchPlayer(1, episode));
    await simulate.arrived(700);
    await simulate.reached(position);
    await act(closePlayerForGood);
    await open();
    expect(await screen.findByRole('button', { name: label })).toBeTruthy();
    stopPlayer();
  },
);

const chosen = (name: string) => screen.findByRole('radio', { checked: true, name });

test('stars show at once; refused ones go back, others leave the list of what waits for them', async () => {
  const removeFromEpisodeArrayFunction = jest.fn();
  let answer: object = refusal;
  const received = serve({
    [details]: { body: { ...episode, user_episode_rating: 2 } },
    [post]: () => answer,
    'v2/episode/onelist-all-user-listen-rating-reviews': () => ({
      body: { my_reviews: [{ feed_item_id: 9, review_stars: answer === refusal ? 2 : 4 }] },
    }),
    'v2/feed/get-single-post': { body: { feed_item_id: 9 } },
  });
  // Functions in a page's parameters can't be saved; these never are.
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  await open({ removeFromEpisodeArrayFunction });
  const four = await screen.findByRole('radio', { name: '4 stars' });
  const letThrough = holdPosts();
  await tap(four);
  await chosen('4 stars');
  await letThrough();
  await chosen('2 stars');
  expect(removeFromEpisodeArrayFunction).not.toHaveBeenCalled();

  answer = { body: { feed_item_id: 9 } };
  await fireEvent.press(four);
  expect(removeFromEpisodeArrayFunction).toHaveBeenCalledTimes(1);
  await chosen('4 stars');
  await fireEvent.press(four);
  expect(pathsOf(received).filter((path) => path === post)).toHaveLength(2);
});

test('new stars and their author are counted, and the episodes to rate are asked for anew', async () => {
  const socket = await joinNetwork();
  putSlices({ episodesToReviewIDCache: [1] });
  const isRated = () => pathsOf(received).includes(post);
  const received = serve({
    [details]: () => ({
      body: {
        ...episode,
        review_average: isRated() ? 3 : 2,
        rating_count: isRated() ? 2 : 1,
        summary_listen_data: { display_listen_count: isRated() ? 8 : 7 },
      },
    }),
    [post]: { body: { feed_item_id: 9 } },
    'v2/episode/onelist-all-user-listen-rating-reviews': () => ({
      body: { my_reviews: [{ feed_item_id: 9, review_stars: isRated() ? 4 : null }] },
    }),
    'v2/feed/get-single-post': { body: { feed_item_id: 9 } },
  });
  await open();
  await screen.findByText('1 Rating');
  await fireEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  await screen.findByText('2 Ratings');
  expect(screen.getByText('3.0')).toBeTruthy();
  expect(screen.getByText('8 Listeners')).toBeTruthy();
  await chosen('4 stars');
  expect(socket.commands()).toContain('get_episodes_to_review_ids');
});

test.each([
  [46, '46 Listeners'],
  [0, '1 Listener'],
])('with one review loaded, a record of %i listens reads "%s"', async (count, text) => {
  serve({
    [details]: { body: { ...episode, summary_listen_data: { display_listen_count: count } } },
    'v2/episode/onelist-all-user-listen-rating-reviews': {
      body: { my_reviews: [{ feed_item_id: 9 }] },
    },
  });
  await open();
  expect(await screen.findByText(text)).toBeTruthy();
});

test('placeholders replace the reviews after a pull, until they have loaded', async () => {
  const reviews = 'v2/episode/onelist-all-user-listen-rating-reviews';
  const my_reviews = [{ feed_item_id: 9 }];
  serve({ [details]: { body: episode }, [reviews]: { body: { my_reviews } } });
  await open();
  await screen.findByText('1 Listener');
  const placeholders = () => screen.queryAllByLabelText('Loading');
  expect(placeholders()).toEqual([]);

  const letThrough = delayResponses(reviews);
  await pullToRefresh();
  expect(placeholders()).not.toEqual([]);
  letThrough();
  await waitFor(() => expect(placeholders()).toEqual([]));
});

test('a refused review comes back into the box, in front of what was written since', async () => {
  const received = serve({ [details]: { body: episode }, [post]: refusal });
  await open();
  const box = await screen.findByPlaceholderText('Write a review...');
  const send = screen.getByRole('button', { name: 'Post' });
  const write = (text: string) => fireEvent.changeText(box, text);

  await write(' \n');
  await fireEvent.press(send);
  expect(pathsOf(received)).not.toContain(post);

  for (const [writtenSince, shown] of [
    ['', 'Fine'],
    ['Better', 'Fine Better'],
  ] as const) {
    await write('Fine');
    const letThrough = holdPosts();
    await tap(send);
    expect(box).toHaveTextContent('');
    await write(writtenSince);
    await letThrough();
    await waitFor(() => expect(box).toHaveTextContent(shown));
  }
});

test('a review that is lost is not lost in silence, though its page was left', async () => {
  const toast = jest.spyOn(Toast, 'show').mockImplementation(() => {});
  serve({ [details]: { body: episode }, [post]: 'unreachable' });
  await open();
  await fireEvent.changeText(await screen.findByPlaceholderText('Write a review...'), 'Fine');
  const letThrough = holdPosts();
  await tap(screen.getByRole('button', { name: 'Post' }));
  await go(StackActions.pop());
  await letThrough();
  await waitFor(() =>
    expect(toast.mock.lastCall?.[0].text2).toBe('What you wrote could not be posted.'),
  );
});

test('the bookmark follows what is done elsewhere', async () => {
  serve({ [details]: { body: episode }, 'v2/feed/bookmark-episode': {} });
  await open();
  const bookmark = await screen.findByRole('switch', { name: 'Bookmark' });
  expect(bookmark).not.toBeChecked();
  await act(async () => setBookmarkOverREST({ type: 'episode', id: 1 }, true));
  expect(bookmark).toBeChecked();
});

test.each([
  [[], 'Library'],
  [[5], 'To rate'],
])('back from a rating with %j still to rate', async (episodesToReviewIDCache, page) => {
  serve({ [details]: { body: episode } });
  putSlices({ episodesToReviewIDCache });
  await open({ fromEpisodeToRate: true });
  await fireEvent.press(await screen.findByRole('button', { name: 'Back' }));
  expect(await screen.findByText(page)).toBeTruthy();
});
