import { act } from '@testing-library/react-native';
import * as mockListeners from '@/platform/audio/listeners';
import type { Audio, AudioState, RemoteEvent } from '@/platform/audio/types';

const { emit, emitRemote } = mockListeners;

/**
 * A mock of the native audio player, which records the app's commands. Import this file before the
 * player, so that the mock is in place.
 */
const mockSound = {
  state: 'none' as AudioState,
  /** Whether playback starts as soon as the track is ready. */
  isWanted: false,
  progress: { position: 0, duration: 0, buffered: 0 },
  orders: [] as string[],

  setState(state: AudioState): void {
    if (state === this.state) return;
    this.state = state;
    emit('state', state);
  },
  setProgress(position: number, length?: number): void {
    const duration = length ?? this.progress.duration;
    this.progress = { position, duration, buffered: duration };
    emit('progress', this.progress);
  },
};

jest.mock('@/platform/audio', (): { audio: Audio } => {
  const sound = mockSound;
  const letGo = async () => {
    sound.orders.push('let go');
    sound.setState('none');
  };
  return {
    audio: {
      on: mockListeners.on,
      onRemote: mockListeners.onRemote,
      state: () => sound.state,
      progress: () => sound.progress,
      load: async ({ address }) => {
        sound.orders.push(`load ${address}`);
        sound.isWanted = false;
        sound.setState('connecting');
        sound.setProgress(0, 0);
      },
      play: async () => {
        sound.orders.push('play');
        sound.isWanted = true;
        if (sound.state !== 'connecting') sound.setState('playing');
      },
      pause: async () => {
        sound.orders.push('pause');
        sound.isWanted = false;
        if (sound.state === 'playing') sound.setState('paused');
      },
      stop: async () => {
        if (sound.state !== 'none') sound.setState('stopped');
      },
      seek: async (position) => {
        sound.orders.push(`seek ${position}`);
        sound.setProgress(position);
      },
      setSpeed: async (speed) => {
        sound.orders.push(`speed ${speed}`);
      },
      destroy: letGo,
    },
  };
});

export const sound = mockSound;

export function resetSound(): void {
  sound.state = 'none';
  sound.progress = { position: 0, duration: 0, buffered: 0 };
  sound.orders.length = 0;
}

/** Simulates events that come from the native player rather than from the app. */
export const simulate = {
  arrived: (duration = 1800) =>
    act(() => {
      sound.setProgress(sound.progress.position, duration);
      sound.setState(sound.isWanted ? 'playing' : 'paused');
    }),
  reached: (position: number) => act(() => sound.setProgress(position)),
  ended: () =>
    act(() => {
      sound.setProgress(sound.progress.duration);
      sound.setState('paused');
      emit('end', undefined);
    }),
  failed: () =>
    act(() => {
      sound.setState(sound.isWanted ? 'stopped' : 'paused');
      emit('error', 'No such audio');
    }),
  controlled: (event: RemoteEvent, position?: number) => act(() => emitRemote(event, position)),
};
