import { dispatch, getState } from '@/core/store';
import { resetSound, simulate, sound } from '@/testing/audio';
import { resetStore } from '@/testing/store';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { PlaybackService } from './playbackService';

const open = (audio_length?: number) =>
  dispatch(
    playerLaunched({
      episodeID: 1,
      playlistID: null,
      playNextEpisode: false,
      doNotPlayEpisode: false,
      episodeDetails: { episode_id: 1, audio_length },
    }),
  );

beforeEach(() => {
  resetSound();
  resetStore();
  PlaybackService();
});

test.each([
  ['remote-seek', 600, 599.7, 597.7],
  ['remote-seek', 600, 599.4, 599.4],
  ['remote-seek', undefined, 599.7, 599.7],
  ['remote-jump-forward', 600, 590, 605],
  ['remote-jump-backward', 600, 20, 5],
  ['remote-jump-backward', 600, 15, undefined],
] as const)('%s in an episode of %s s, at %s s, goes to %s', async (event, length, at, reached) => {
  open(length);
  await simulate.reached(at);
  await simulate.controlled(event, at);
  expect(sound.orders).toEqual(reached === undefined ? [] : [`seek ${reached}`]);
});

test('a seek past the end that the feed names goes where it was let go', async () => {
  open(600);
  await simulate.arrived(700);
  await simulate.controlled('remote-seek', 650);
  await simulate.controlled('remote-seek', 699.7);
  expect(sound.orders).toEqual(['seek 650', 'seek 697.7']);
});

test('play lets go of a player that was held', async () => {
  dispatch(setKeepPlayerPaused(true));
  await simulate.controlled('remote-play');
  expect(getState().episodePlayer.keepPlayerPaused).toBe(false);
  expect(sound.orders).toEqual(['play']);
});

test('stop closes the player for good', async () => {
  open();
  await simulate.controlled('remote-stop');
  expect(sound.orders).toEqual(['let go']);
  expect(getState().episodePlayer).toMatchObject({
    playerControlState: { isPlayerOpen: false, episodeID: null },
    playingEpisodeDetails: null,
  });
});
