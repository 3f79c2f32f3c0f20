import { dispatch, getState } from '@/core/store';
import type { Audio, RemoteEvent, RemoteHandler } from '@/platform/audio/types';
import { putSlices, resetStore } from '@/testing/store';
import { setKeepPlayerPaused } from './PlayerActions';
import { PlaybackService } from './playbackService';

const mockHandlers = new Map<RemoteEvent, RemoteHandler>();
const mockAudio = {
  position: 0,
  play: jest.fn(),
  pause: jest.fn(),
  seek: jest.fn(),
  destroy: jest.fn(),
};

jest.mock('@/platform/audio', (): { audio: Partial<Audio> } => ({
  audio: {
    onRemote: (event, handler) => void mockHandlers.set(event, handler),
    progress: () => ({ position: mockAudio.position, duration: 600, buffered: 600 }),
    play: () => mockAudio.play(),
    pause: () => mockAudio.pause(),
    seek: (position) => mockAudio.seek(position),
    destroy: () => mockAudio.destroy(),
  },
}));

const remote = (event: RemoteEvent, position?: number) => mockHandlers.get(event)?.({ position });

beforeEach(() => {
  jest.clearAllMocks();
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
] as const)('%s in an episode of %s s, at %s s, goes to %s', (event, length, position, reached) => {
  const playingEpisodeDetails = length ? { episode_id: 1, audio_length: length } : null;
  const { episodePlayer } = getState();
  putSlices({ episodePlayer: { ...episodePlayer, playingEpisodeDetails } });
  mockAudio.position = position;
  remote(event, position);
  expect(mockAudio.seek.mock.calls).toEqual(reached === undefined ? [] : [[reached]]);
});

test('play lets go of a player that was held', () => {
  dispatch(setKeepPlayerPaused(true));
  remote('remote-play');
  expect(getState().episodePlayer.keepPlayerPaused).toBe(false);
  expect(mockAudio.play).toHaveBeenCalledTimes(1);
});

test('stop closes the player for good', () => {
  const { episodePlayer } = getState();
  const playerControlState = { ...episodePlayer.playerControlState, isPlayerOpen: true };
  const playingEpisodeDetails = { episode_id: 1 };
  putSlices({ episodePlayer: { ...episodePlayer, playerControlState, playingEpisodeDetails } });

  remote('remote-stop');
  expect(mockAudio.destroy).toHaveBeenCalledTimes(1);
  expect(getState().episodePlayer).toMatchObject({
    playerControlState: { isPlayerOpen: false, episodeID: null },
    playingEpisodeDetails: null,
  });
});
