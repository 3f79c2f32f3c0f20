import './phone';
import './audio';
import { act } from '@testing-library/react-native';
import { startPlayer } from '@/player/audioEvents';
import { closePlayerForGood } from '@/player/launch';
import { resetSound } from './audio';
import { resetPhone } from './phone';
import { resetStore, signIn } from './store';

export const progressPath = 'v2/episode/my-listen-progress';

/** A minimal playable episode. */
export const playable = (episode_id: number, more: object = {}) => ({
  episode_id,
  audio_url: `https://audio.example/${episode_id}.mp3`,
  audio_length: 1800,
  ...more,
});

/** The server's response with an episode's listening progress. */
export const heard = (played_duration: number) => ({ body: { played_duration } });

/**
 * Gives each test in the file fake timers, a signed-in user and a running player. Returns a
 * function that simulates a relaunch: it stops the player, calls `between` and starts a new one.
 */
export function withPlayer(): (between: () => void) => void {
  let stop: () => void;
  beforeEach(() => {
    jest.useFakeTimers();
    resetPhone();
    resetStore();
    resetSound();
    signIn();
    stop = startPlayer();
  });
  afterEach(async () => {
    await act(closePlayerForGood);
    stop();
    jest.useRealTimers();
  });
  return (between) => {
    stop();
    closePlayerForGood();
    resetSound();
    between();
    stop = startPlayer();
  };
}
