/*
 * Tests what happens between a press on play and sound, and how playback survives failures. Each
 * test first sets the server's answers, then launches an episode, drives the simulated audio
 * through `simulate`, and checks the orders that reached it. `sound.orders` is a log in order of
 * time, so whole sequences of load, speed, seek and play are compared. Alerts, requests and the
 * `episodePlayer` slice show the rest of the outcome. Timers are simulated as well, so waiting
 * costs no real time.
 */
import '@/testing/phone';
import { act } from '@testing-library/react-native';
import { dispatch, getState } from '@/core/store';
import { removeDownloadEntry } from '@/server/downloads/entries';
import { simulate, sound } from '@/testing/audio';
import { phone } from '@/testing/phone';
import { heard, playable, progressPath, withPlayer } from '@/testing/player';
import { delayResponses, pathsOf, serve } from '@/testing/service';
import { putSlices } from '@/testing/store';
import { play, playOrPause, skipForward } from './controls';
import { launchPlayer } from './launch';
import { setSavedPosition } from './PlayerActions';
import { pictureOf } from './track';

const detailsPath = 'v2/episode/details';
const nextPath = 'v2/player/next-episode';
const reportPath = 'v2/player/auto-report-issue';

/**
 * A function, because each dispatch may replace the slice; a stored reference would go stale.
 */
const slice = () => getState().episodePlayer;
const unavailable = 'Oops unfortunately this episode is not available!';
/**
 * Moves the clock by nothing, but lets promises that are ready run their continuations.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

/**
 * One test below uses the returned function to start the player anew from a saved slice.
 */
const restartPlayer = withPlayer();

// The details are requested just when no record was handed in; the position is requested either
// way.
test.each([
  ['with a record', playable(1), [progressPath]],
  ['without one', null, [progressPath, detailsPath]],
])('a launch %s loads the episode and requests its position once', async (_, record, paths) => {
  const received = serve({ [detailsPath]: { body: playable(1) }, [progressPath]: heard(600) });
  const launch = dispatch(launchPlayer(1, record, true, 5));
  // Checked before the launch is awaited: the player opens at once, not when the answers are in.
  expect(slice().playerControlState.isPlayerOpen).toBe(true);
  await launch;

  expect(pathsOf(received)).toEqual(paths);
  // Playback begins without waiting for the server's position, hence the seek at the end. It goes
  // back 30 seconds from there, 600 - 30 = 570, to let the listener pick up the thread.
  expect(sound.orders).toEqual(['load https://audio.example/1.mp3', 'speed 1', 'play', 'seek 570']);
  expect(slice()).toMatchObject({
    playingEpisodeDetails: { episode_id: 1 },
    playerControlState: { playNextEpisode: true, playlistID: 5, doNotPlayEpisode: false },
  });
});

// The 30 seconds back stop at the beginning: 20 - 30 becomes 0. With nothing heard there is no
// reason to seek at all.
test.each([
  ['a little', 20, ['seek 0']],
  ['nothing', 0, []],
])('an episode that was heard %s (%i s) goes on there', async (_, seconds, seeks) => {
  serve({ [progressPath]: heard(seconds) });
  await dispatch(launchPlayer(1, playable(1)));
  expect(sound.orders.filter((order) => order.startsWith('seek'))).toEqual(seeks);
});

test('a seek by the user wins over a late response with the server’s position', async () => {
  serve({ [progressPath]: heard(600) });
  // Holds the position back until `answer` is called, which is why the launch isn't awaited.
  const answer = delayResponses(progressPath);
  dispatch(launchPlayer(1, playable(1)));
  await simulate.arrived();
  // Skips from 0 to 15. If the late answer still counted, playback would jump to 570.
  skipForward();
  answer();
  await settle();
  expect(sound.progress.position).toBe(15);
});

// The record's own 600 already set the starting point. An answer of 610 is close enough to change
// nothing, so playback stays at 606, whereas 900 moves it to 900 - 30 = 870.
test.each([
  ['the same position', 610, 606],
  ['another position', 900, 870],
])('after a late response with %s (%i s) it plays at %i s', async (_, seconds, place) => {
  serve({ [progressPath]: heard(seconds) });
  const answer = delayResponses(progressPath);
  dispatch(launchPlayer(1, playable(1, { played_duration: 600 })));
  await simulate.arrived();
  await simulate.reached(606);
  answer();
  await settle();
  expect(sound.progress.position).toBe(place);
});

test('an episode that was heard to its end begins anew, also if its length is unknown', async () => {
  serve({ [progressPath]: 'unreachable' });
  // With the length unknown, the end can't be told from the position; `isPlayed` is what marks the
  // episode as heard. Without it there would be a seek after the load.
  const saved = { episodeID: 1, position: 600, playback: 600, isPlayed: true, isSent: true };
  dispatch(setSavedPosition(saved));
  await dispatch(launchPlayer(1, playable(1, { audio_length: undefined })));
  expect(sound.orders).toEqual(['load https://audio.example/1.mp3', 'speed 1', 'play']);
});

test('responses for the previous episode don’t affect the next one', async () => {
  serve({ [detailsPath]: { body: playable(1) }, [progressPath]: heard(600) });
  const answerDetails = delayResponses(detailsPath);
  const answerProgress = delayResponses(progressPath);
  dispatch(launchPlayer(1));
  await settle();
  serve({ [progressPath]: heard(0) });
  await dispatch(launchPlayer(2, playable(2)));
  // Both answers for episode 1 arrive when episode 2 is already playing. They must cause neither a
  // load of the first file nor a seek to 570 in the second.
  answerProgress();
  answerDetails();
  await settle();
  expect(sound.orders).toEqual(['load https://audio.example/2.mp3', 'speed 1', 'play']);
  expect(slice().playingEpisodeDetails).toMatchObject({ episode_id: 2 });
});

test('the open episode only goes on, and one that is being prepared is left alone', async () => {
  const received = serve({ [detailsPath]: { body: playable(1) }, [progressPath]: heard(0) });
  const first = dispatch(launchPlayer(1, null, true));
  // Comes while the first launch still waits for its details, and must not start a second
  // preparation.
  await dispatch(launchPlayer(1));
  await first;
  await simulate.arrived();
  playOrPause();
  // Empties the log in place, so the checks below see just what happens from here on.
  sound.orders.length = 0;
  await dispatch(launchPlayer(1, playable(1)));
  expect(sound.orders).toEqual(['play']);
  // One request for the details and one for the position, over three launches.
  expect(received).toHaveLength(2);
  // Set by the first launch; the later ones, which don't ask for it, leave it as it was.
  expect(slice().playerControlState.playNextEpisode).toBe(true);
});

test('the open episode goes on without a break, but now in the list that it was started from', async () => {
  serve({ [detailsPath]: { body: playable(1) }, [progressPath]: heard(0) });
  await dispatch(launchPlayer(1, playable(1)));
  await simulate.arrived();
  playOrPause();
  sound.orders.length = 0;
  // Has no record, yet the details in the state must survive: the episode is already open, so only
  // the list and the flag for going on are taken over.
  await dispatch(launchPlayer(1, null, true, 5));
  expect(sound.orders).toEqual(['play']);
  expect(slice()).toMatchObject({
    playingEpisodeDetails: { audio_url: 'https://audio.example/1.mp3' },
    playerControlState: { playNextEpisode: true, playlistID: 5 },
  });
});

test('an episode that is still being prepared is taken over by a list too', async () => {
  serve({ [detailsPath]: { body: playable(1) }, [progressPath]: heard(0) });
  dispatch(launchPlayer(1));
  await dispatch(launchPlayer(1, null, true, 5));
  expect(slice().playerControlState).toMatchObject({ playlistID: 5, doNotPlayEpisode: false });
  // A single load shows that the second launch joined the first one instead of beginning again.
  expect(sound.orders).toEqual(['load https://audio.example/1.mp3', 'speed 1', 'play']);
});

test('an episode that can’t be had leaves no player behind', async () => {
  // The body has an error message in place of an episode, so there is nothing to play.
  serve({ [detailsPath]: { body: { detail: { user_msg: 'Gone' } } } });
  await dispatch(launchPlayer(1));
  expect(slice().playerControlState.isPlayerOpen).toBe(false);
});

describe('audio that fails', () => {
  const address = 'https://audio.example/1.mp3';

  // Brings episode 1 to `position`, lets its audio fail, and returns the requests made since the
  // failure was set up. At position 0 the audio never arrives, so the player sees an episode that
  // hasn't sounded yet. The log is cleared just before the failure and thus begins with the
  // recovery.
  async function failAt(position: number, answers: Parameters<typeof serve>[0], list?: number) {
    serve({ [progressPath]: heard(0) });
    await dispatch(launchPlayer(1, playable(1), false, list));
    if (position > 0) await simulate.arrived();
    await simulate.reached(position);
    sound.orders.length = 0;
    const received = serve({ [progressPath]: heard(0), ...answers });
    await simulate.failed();
    await settle();
    return received;
  }

  test('is looked up and goes on where it was; if it then never plays, it is given up', async () => {
    const received = await failAt(300, { [address]: {} });
    // The retry goes on at exactly 300, without the 30 seconds back of a launch, and seeks before
    // it plays so that the beginning isn't heard.
    expect(sound.orders).toEqual([`load ${address}`, 'speed 1', 'seek 300', 'play']);
    expect(phone.alerts).toEqual([]);

    // No sound came between the two failures, which is what ends the attempts.
    await simulate.failed();
    await settle();
    expect(phone.alerts).toEqual([unavailable]);
    expect(slice().playerControlState.isPlayerOpen).toBe(false);
    expect(pathsOf(received).at(-1)).toBe(reportPath);
  });

  const noEnding = 'https://audio.example/listen/1';
  test.each([
    ['goes on once it has sounded', 300, true],
    ['is given up if it never did', 0, false],
  ])('at an address without a file ending %s', async (_, position, goesOn) => {
    // Makes the lookup appear to have been redirected: the response reports this URL as its final
    // one, just once.
    jest.spyOn(Response.prototype, 'url', 'get').mockReturnValueOnce(noEnding);
    await failAt(position, { [address]: {} });
    // 'let go' is the order that drops the audio when an episode is given up.
    expect(sound.orders[0]).toBe(goesOn ? `load ${noEnding}` : 'let go');
    expect(phone.alerts).toEqual(goesOn ? [] : [unavailable]);
  });

  test('is looked up again after it has sounded once more', async () => {
    await failAt(300, { [address]: {} });
    // Sounding again earns the episode a new attempt; the test before this one fails twice without
    // it and is given up.
    await simulate.arrived();
    await simulate.failed();
    await settle();
    expect(phone.alerts).toEqual([]);
    expect(sound.state).toBe('connecting');
  });

  test('leaves no trace in the saved state once it plays from another URL', async () => {
    const redirected = 'https://cdn.example/1.mp3?expires=soon';
    jest.spyOn(Response.prototype, 'url', 'get').mockReturnValueOnce(redirected);
    await failAt(300, { [address]: {} });
    expect(sound.orders[0]).toBe(`load ${redirected}`);
    await simulate.arrived();

    // The slice is taken while the redirected URL plays. It has to hold the original address,
    // since a redirect may expire before the app starts again.
    const { episodePlayer } = getState();
    restartPlayer(() => putSlices({ episodePlayer }));
    play();
    await simulate.failed();
    await settle();
    // One load belongs to the restored episode and one to its retry after the failure; both use
    // the original address.
    expect(sound.orders.filter((order) => order.startsWith('load'))).toEqual([
      `load ${address}`,
      `load ${address}`,
    ]);
    expect(phone.alerts).toEqual([]);
  });

  test('of a list gives way to the next episode', async () => {
    // The launch passed `false` for going on, so it is the list alone that leads to the next
    // episode, which then inherits list 5.
    const next = { episode_id: 2, episode_data: playable(2) };
    const received = await failAt(0, { [address]: { status: 404 }, [nextPath]: { body: next } }, 5);
    expect(received.map(({ path }) => path)).toContain(`${nextPath}?episode_id=1&playlist_id=5`);
    expect(slice()).toMatchObject({
      playingEpisodeDetails: { episode_id: 2 },
      playerControlState: { playNextEpisode: true, playlistID: 5 },
    });
  });

  test('is left alone if it plays again before its address has been looked up', async () => {
    await failAt(300, { [address]: 'silent' });
    // On Android, the lock screen's play button loads it again.
    await simulate.arrived();
    expect(slice().playerControlState.doNotPlayEpisode).toBe(false);
    // Long enough for the lookup to give up on a silent host. Since the audio plays again by then,
    // that must raise no alert.
    await jest.advanceTimersByTimeAsync(15_000);
    expect(phone.alerts).toEqual([]);
    play();
    expect(sound.orders).toEqual(['play']);
  });

  test('doesn’t come back when another episode plays before its address has been looked up', async () => {
    await failAt(300, { [address]: 'silent' });
    // Launched while the lookup for episode 1 is still open; its outcome must not replace what is
    // playing now.
    dispatch(launchPlayer(2, { episode_id: 2, audio_url: 'https://audio.example/2.mp3' }));
    await simulate.arrived();
    expect(slice()).toMatchObject({
      playerControlState: { episodeID: 2, doNotPlayEpisode: false },
      playingEpisodeDetails: { episode_id: 2 },
    });
  });

  // Neither case says anything about the file itself, so the episode isn't given up: there is one
  // alert, the player stays open, and a press on play loads it again at 300.
  test.each([
    ['without a connection', false, 'unreachable'],
    ['of a host that says nothing', true, 'silent'],
  ] as const)('%s waits for the next press on play', async (_, isOnline, answer) => {
    phone.isOnline = isOnline;
    await failAt(300, { [address]: answer });
    await jest.advanceTimersByTimeAsync(15_000);
    expect(slice().playerControlState).toMatchObject({
      isPlayerOpen: true,
      doNotPlayEpisode: false,
    });
    expect(phone.alerts).toHaveLength(1);
    play();
    expect(sound.orders).toEqual([`load ${address}`, 'speed 1', 'seek 300', 'play']);
  });
});

describe('a download', () => {
  const address = 'https://audio.example/1.mp3';
  const loads = () => sound.orders.filter((order) => order.startsWith('load'));

  // Puts a finished download of episode 1 into the store, filed under show 8.
  function keep(): void {
    const download = {
      downloadURL: address,
      downloadPercentage: 1,
      downloadStartTime: 0,
      apiConnectionCount: 1,
      downloadCompleted: true,
      episodeData: { id: 1, downloadedAudio: '/kept.mp3', image: 'file:///kept.png' },
    };
    putSlices({ downloadedEpisodesDataCache: { 8: { 1: download } } });
  }

  async function launch(more: object = {}): Promise<void> {
    serve({ [progressPath]: heard(0), [address]: {} });
    // `parent_podcast_id` has to be the show that `keep` files the download under.
    await dispatch(launchPlayer(1, playable(1, { parent_podcast_id: 8, ...more })));
  }

  test('is played from the device; when it can’t be read, from its address', async () => {
    keep();
    await launch();
    await simulate.failed();
    await settle();
    // The file on the device is tried first, and its failure leads to the web address instead of
    // an alert.
    expect(loads()).toEqual(['load /kept.mp3', `load ${address}`]);
  });

  test('takes over from a stream that fails, also for the second time', async () => {
    await launch();
    await simulate.failed();
    await settle();
    await simulate.arrived();
    await simulate.reached(300);
    // The download appears after the stream has already failed and recovered once. With the
    // address now unreachable, it is the one way left to go on.
    keep();
    serve({ [address]: 'unreachable' });
    sound.orders.length = 0;
    await simulate.failed();
    await settle();
    expect(sound.orders).toEqual(['load /kept.mp3', 'speed 1', 'seek 300', 'play']);
    expect(phone.alerts).toEqual([]);
  });

  const runDry = () => act(() => sound.setState('buffering'));
  // `isWanted` goes first: it tells that the silence is intended, so a paused stream isn't taken
  // for one that ran dry.
  const pause = () =>
    act(() => {
      sound.isWanted = false;
      sound.setState('paused');
    });
  const started = ['load /kept.mp3', 'speed 1', 'seek 300', 'play'];
  // The order of the steps is the point: a finished download alone doesn't interrupt a stream that
  // still plays, it takes over when the stream stops or is started again. In the last case the
  // file is loaded and put at 300, but without 'play', as the user had paused.
  test.each([
    ['finishes before a stream runs dry', [keep, runDry], started],
    ['finishes after a stream has run dry', [runDry, keep], started],
    ['finishes in a pause, at the next press on play', [pause, keep, play], started],
    [
      'is there when a paused stream fails, in silence',
      [pause, keep, simulate.failed],
      started.slice(0, 3),
    ],
  ])('takes over if it %s', async (_, steps, orders) => {
    await launch();
    await simulate.arrived();
    await simulate.reached(300);
    sound.orders.length = 0;
    for (const step of steps) await step();
    expect(sound.orders).toEqual(orders);
  });

  test('doesn’t take over once a stream has outlasted its stated length', async () => {
    await launch();
    await simulate.arrived();
    // Past the length that the record states, so the position may not exist in the downloaded
    // file, and the stream is kept.
    await simulate.reached(1861);
    keep();
    await runDry();
    expect(loads()).toEqual([`load ${address}`]);
  });

  // The second record names the local file as its `audio_url` and has the web address just in
  // `audio`, so the player must find the right one of the two.
  test.each([
    ['a row', {}],
    ['the downloads', { audio_url: '/kept.mp3', downloaded_url: '/kept.mp3', audio: address }],
  ])('that was launched from %s and is deleted continues from its URL', async (_, more) => {
    keep();
    await launch(more);
    await simulate.arrived();
    await simulate.reached(300);
    sound.orders.length = 0;
    removeDownloadEntry(8, 1);
    // Checked without waiting: the player follows the store and switches within the removal
    // itself.
    expect(sound.orders).toEqual([`load ${address}`, 'speed 1', 'seek 300', 'play']);
  });

  // The local picture may be named by the record or known from the download entry alone; after the
  // deletion neither may be used, as the file is gone.
  test.each([{}, { downloaded_image: 'file:///kept.png' }])(
    'shows its own picture, and once it is deleted the one on the web (%j)',
    async (more) => {
      const picture = () => pictureOf(getState().episodePlayer.playingEpisodeDetails);
      keep();
      await launch({ ...more, image: 'https://pictures.example/1.png' });
      expect(picture()).toBe('file:///kept.png');
      removeDownloadEntry(8, 1);
      expect(picture()).toBe('https://pictures.example/1.png');
    },
  );

  test('that is deleted in a pause stays silent until the next press on play', async () => {
    keep();
    await launch();
    await simulate.arrived();
    await simulate.reached(300);
    playOrPause();
    sound.orders.length = 0;
    removeDownloadEntry(8, 1);
    // Neither the deletion nor this failure may load anything while paused. The switch to the web
    // address is put off until the press on play below, which still goes on at 300.
    await simulate.failed();
    await settle();
    expect(sound.orders).toEqual([]);
    playOrPause();
    expect(sound.orders).toEqual([`load ${address}`, 'speed 1', 'seek 300', 'play']);
  });
});
