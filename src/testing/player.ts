import './phone';
import './audio';
import { act } from '@testing-library/react-native';
import { startPlayer } from '@/player/follow';
import { closePlayerForGood } from '@/player/launch';
import { resetSound } from './audio';
import { resetPhone } from './phone';
import { resetStore, signIn } from './store';

export const progressPath = 'v2/episode/my-listen-progress';

/** The least of an episode that can be played. */
export const playable = (episode_id: number, more: object = {}) => ({
  episode_id,
  audio_url: `https://audio.example/${episode_id}.mp3`,
  audio_length: 1800,
  ...more,
});

/** The service's answer to how far an episode was heard. */
export const heard = (played_duration: number) => ({ body: { played_duration } });

/**
 * Gives each test of the file a fake clock, a signed-in user and a player that follows the sound.
 * Returns what ends that player as the end of the app would, and starts a new one after `between`.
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
