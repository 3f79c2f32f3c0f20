import '@/testing/phone';
import '@/testing/audio';
import '@/testing/touches';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Profiler, type ReactElement } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import { simulate, sound } from '@/testing/audio';
import { phone } from '@/testing/phone';
import { withPlayer } from '@/testing/player';
import { delayResponses, serve } from '@/testing/service';
import { advanceTime } from '@/testing/time';
import { drag, scroll, spyOnScrollTo, tap } from '@/testing/touches';
import { PortalHost } from '@/ui_kit/frames/Portal';
import { EpisodeRow } from '../episodes/EpisodeRow';
import { launchPlayer } from '../launch';
import { setIsTimerRunning } from '../PlayerActions';
import { PlayerHost } from './PlayerHost';
import { SeekSlider } from './SeekSlider';
import { playerTime, timerTime } from './timeFormats';

const navigation = { dispatch: jest.fn() };
const episode = {
  episode_id: 1,
  title: 'The last train',
  parent_podcast_title: 'The Long Way Home',
  parent_podcast_id: 7,
  audio_url: 'https://audio.example/1.mp3',
  audio_length: 1800,
};

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
const draw = (page: ReactElement) =>
  render(
    <Provider store={store}>
      <PortalHost>{page}</PortalHost>
    </Provider>,
  );

withPlayer();
beforeEach(() => {
  serve({});
});

async function open(page = <PlayerHost navigation={navigation} />) {
  await draw(page);
  await act(() => dispatch(launchPlayer(1, episode)));
  await simulate.arrived();
}

async function expand() {
  await fireEvent.press(screen.getByTestId('mini-player'));
  await advanceTime();
}

test.each([
  [7.9, '0:07'],
  [61, '1:01'],
  [750, '12:30'],
  [3600, '1:00:00'],
  [3725, '1:02:05'],
])('%d s are %s', (seconds, time) => {
  expect(playerTime(seconds)).toBe(time);
});

test.each([
  [1800, '30 : 00'],
  [65, '1 : 05'],
])('a timer of %d s reads %s', (seconds, time) => {
  expect(timerTime(seconds)).toBe(time);
});

test('while an episode plays, the list of 620 others doesn’t re-render', async () => {
  const drawn = { list: 0, player: 0 };
  const count = (part: 'list' | 'player') => () => {
    drawn[part] += 1;
  };
  const rows = Array.from({ length: 620 }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the rows are never reordered
    <EpisodeRow episodeID={index} key={index} podcastID={7} primaryTitle={`Episode ${index}`} />
  ));
  await open(
    <>
      <Profiler id="list" onRender={count('list')}>
        {rows}
      </Profiler>
      <Profiler id="player" onRender={count('player')}>
        <PortalHost>
          <PlayerHost navigation={navigation} />
        </PortalHost>
      </Profiler>
    </>,
  );
  await advanceTime(1000);

  drawn.list = 0;
  drawn.player = 0;
  for (let second = 1; second <= 8; second += 1) await simulate.reached(second);
  expect(drawn).toEqual({ list: 0, player: 0 });

  await expand();
  drawn.player = 0;
  for (let second = 11; second <= 18; second += 1) await simulate.reached(second);
  expect(drawn).toEqual({ list: 0, player: 8 });
});

test('the play button flips on the press, and follows playback after that', async () => {
  await open();
  const slow = jest.spyOn(sound, 'setState').mockImplementation(() => {});
  await press('Pause');
  expect(button('Play')).toBeTruthy();
  slow.mockRestore();
  await act(() => sound.setState('buffering'));
  await act(() => sound.setState('playing'));
  expect(button('Pause')).toBeTruthy();
});

test('an episode out of a list shows the stars that the user gave it before', async () => {
  await open();
  serve({
    'v2/episode/onelist-all-user-listen-rating-reviews': {
      body: { my_reviews: [{ feed_item_id: 1, review_stars: 3 }] },
    },
  });
  await expand();
  expect(screen.getByRole('radio', { name: '3 stars' })).toBeChecked();
});

test('the bar can be closed while the episode loads, and takes the sleep timer with it', async () => {
  serve({ 'v2/episode/details': 'silent' });
  await draw(<PlayerHost navigation={navigation} />);
  await act(() => void dispatch(launchPlayer(1)));
  expect(screen.queryByRole('button', { name: 'Play' })).toBeNull();
  await act(() => dispatch(setIsTimerRunning(true)));
  await press('Close the player');
  expect(screen.queryByRole('button')).toBeNull();
  expect(getState().episodePlayer.isTimerRunning).toBe(false);
});

test('a review can be begun while the episode loads', async () => {
  serve({ 'v2/episode/details': 'silent' });
  await draw(<PlayerHost navigation={navigation} />);
  await act(() => void dispatch(launchPlayer(1)));
  await expand();
  await fireEvent.press(screen.getByRole('link', { name: 'Add a review' }));
  expect(navigation.dispatch).toHaveBeenCalledWith(
    expect.objectContaining({
      payload: {
        name: 'ShareToFeedAddNotePage',
        params: { episodeID: 1, userRating: 0, fromPlayer: true },
      },
    }),
  );
});

test('stars, the feed switch, the bookmark and the download work while the episode loads', async () => {
  const details = { ...episode, user_episode_rating: 2 };
  serve({
    'v2/episode/details': { body: details },
    'v2/feed/create-feed-item': {},
    'v2/feed/bookmark-episode': {},
  });
  const release = delayResponses('v2/episode/details');
  await draw(<PlayerHost navigation={navigation} />);
  await act(() => void dispatch(launchPlayer(1)));
  await expand();
  await fireEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  await fireEvent.press(screen.getByRole('switch', { name: 'Show on my feed' }));
  await fireEvent.press(screen.getByRole('switch', { name: 'Bookmark' }));
  await press('Download');
  await act(async () => release());
  await advanceTime(0);

  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
  expect(screen.getByRole('switch', { name: 'Show on my feed' })).not.toBeChecked();
  expect(screen.getByRole('switch', { name: 'Bookmark' })).toBeChecked();
  expect(getState().episodes.downloadQueue).toMatchObject([
    { audioURL: 'https://audio.example/1.mp3', podcastID: 7, episodeID: 1 },
  ]);
});

describe('the slider', () => {
  const slider = () => screen.getByRole('adjustable');
  const label = (time: string) => screen.getByText(time, { includeHiddenElements: true });
  const touch = (name: string, pageX: number) =>
    fireEvent(slider(), name, { nativeEvent: { pageX, locationX: pageX - 20 } });

  test.each([
    ['android', [1200]],
    ['ios', [300, 600, 900, 1198]],
  ] as const)('of %s seeks to %j', async (system, positions) => {
    phone.system = system;
    const seek = jest.fn(async (_: number) => {});
    await draw(
      <SeekSlider
        bufferedPosition={0}
        changePositionHandler={seek}
        episodeID={1}
        playedDuration={100}
        totalDuration={1200}
      />,
    );
    await fireEvent(slider(), 'layout', { nativeEvent: { layout: { width: 416 } } });
    await touch('responderGrant', 128);
    await touch('responderMove', 228);
    await touch('responderMove', 328);
    expect(label('15:00')).toBeTruthy();
    expect(label('- 5:00')).toBeTruthy();
    await touch('responderRelease', 500);
    expect(seek.mock.calls.flat()).toEqual(positions);
    expect(label('1:40')).toBeTruthy();
  });

  test('takes a tap that ends before React has rendered its beginning', async () => {
    await open();
    await expand();
    await fireEvent(slider(), 'layout', { nativeEvent: { layout: { width: 416 } } });
    const { onResponderGrant, onResponderRelease } = slider().props;
    const nativeEvent = { pageX: 228, locationX: 208 };
    await act(async () => {
      onResponderGrant({ nativeEvent });
      onResponderRelease({ nativeEvent });
    });
    expect(sound.orders).toContain('seek 900');
  });

  test.each(['android', 'ios'] as const)('of %s ends a drag with its episode', async (system) => {
    phone.system = system;
    await open();
    await expand();
    await fireEvent(slider(), 'layout', { nativeEvent: { layout: { width: 416 } } });
    await touch('responderGrant', 208);
    await touch('responderMove', 308);
    await act(() => dispatch(launchPlayer(2, { ...episode, episode_id: 2 })));
    await simulate.arrived();
    sound.orders.length = 0;
    await touch('responderMove', 408);
    await simulate.reached(1);
    expect(slider()).toHaveProp('aria-valuenow', 1);
    await touch('responderRelease', 408);
    expect(sound.orders).toEqual([]);
  });

  test('forgets a seek that still waits when another episode begins', async () => {
    phone.system = 'ios';
    await open();
    await expand();
    await fireEvent(slider(), 'layout', { nativeEvent: { layout: { width: 416 } } });
    let finish = () => {};
    jest.spyOn(audio, 'seek').mockReturnValueOnce(
      new Promise((resolve) => {
        finish = resolve;
      }),
    );
    await touch('responderGrant', 208);
    await touch('responderMove', 308);
    await act(() => dispatch(launchPlayer(2, { ...episode, episode_id: 2 })));
    await act(async () => finish());
    expect(sound.orders.filter((order) => order.startsWith('seek'))).toEqual([]);
  });
});

test('the full player takes drags on its slider and taps on its stars', async () => {
  await open();
  await expand();
  const slider = screen.getByRole('adjustable');
  await fireEvent(slider, 'layout', { nativeEvent: { layout: { width: 416 } } });
  await drag(slider, { right: 208, down: 120 });
  expect(slider).toHaveProp('aria-valuenow', 900);

  serve({ 'v2/feed/create-feed-item': 'silent' });
  await tap(screen.getByRole('radio', { name: '4 stars' }));
  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
});

test('the full player is a child of the page, not of the bar', async () => {
  await open(
    <View testID="bar">
      <PlayerHost navigation={navigation} />
    </View>,
  );
  await expand();
  const bar = screen.getByTestId('bar', { includeHiddenElements: true });
  expect(bar).not.toContainElement(screen.getByLabelText('Player'));
});

test('a tap on a row of the sleep timer’s wheel turns the wheel to that row', async () => {
  await open();
  await expand();
  await press('Sleep timer');
  const turn = spyOnScrollTo();
  await tap(screen.getByText('15 min'));
  expect(turn).toHaveBeenCalledWith(expect.anything(), 0, 120, true);
});

test('a screen reader that moves past the sleep timer’s rows chooses none', async () => {
  await open();
  await expand();
  await press('Sleep timer');
  const wheel = screen.getByLabelText('Sleep after');
  await fireEvent(wheel, 'scroll', { nativeEvent: { contentOffset: { x: 0, y: 160 } } });
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('30 min');
  await press('Start Sleep Timer');
  expect(getState().episodePlayer.sleepTimerSeconds).toBe(30 * 60);
});

test('the sleep timer starts with the chosen time, and moves by five minutes within an hour', async () => {
  await open();
  await expand();
  await press('Sleep timer');
  await scroll(screen.getByText('5 min'), 160, 42);
  await press('Start Sleep Timer');
  const left = () => getState().episodePlayer.sleepTimerSeconds;
  expect(left()).toBe(45 * 60);

  await press('Sleep timer: 45 : 00');
  for (let times = 1; times <= 4; times += 1) await press('5 minutes more');
  expect(left()).toBe(55 * 60);
  for (let times = 1; times <= 12; times += 1) await press('5 minutes less');
  expect(left()).toBe(300);
  await press('Stop Sleep Timer');
  expect(getState().episodePlayer.isTimerRunning).toBe(false);
});
