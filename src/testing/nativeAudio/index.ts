import { act } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { phone } from '../phone';
import { AndroidAudio } from './android';
import { installClock, suspendTimers } from './clock';
import { hosts } from './deck';
import { AppleAudio } from './ios';
import type { Button } from './NativePlayer';

/**
 * Simulates the package `expo-audio` with the phone beneath it, as its Kotlin and Swift code behaves.
 * Call `useNativeAudio` in each test, after `jest.useFakeTimers()`.
 */
let mockSystem: AndroidAudio | AppleAudio;

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: (_: null, options: { keepAudioSessionActive?: boolean } = {}) =>
    mockSystem.createPlayer(options.keepAudioSessionActive ?? false),
}));

const initialHosts = structuredClone(hosts);

/** Starts a phone on which nothing has played yet. */
export function useNativeAudio(system: 'android' | 'ios'): void {
  phone.system = system;
  Platform.OS = system;
  Object.assign(hosts, structuredClone(initialHosts));
  installClock();
  mockSystem = system === 'android' ? new AndroidAudio() : new AppleAudio();
}

/** What the listener hears: nothing, a file, or by mistake several. */
export const heardFiles = () =>
  [...mockSystem.players]
    .filter(({ deck }) => deck.sounds)
    .map(({ deck: { address, position, speed } }) => ({ address, position, speed }));

/** What the lock screen shows. Null without controls. */
export const lockScreen = () =>
  mockSystem.controlled && { title: mockSystem.controlled.metadata?.title };

/** What the listener, the network and other apps do. */
export const listener = {
  /** On the lock screen or a headset. */
  presses: (button: Button) => act(() => mockSystem.press(button)),
  dragsLockScreenTo: (position: number) => act(() => mockSystem.dragTo(position)),
  locksPhone: () => {
    mockSystem.isLocked = true;
    if (phone.system === 'android') suspendTimers(true);
  },
  unlocksPhone: () => {
    mockSystem.isLocked = false;
    return act(() => suspendTimers(false));
  },
  getsCall: () => act(() => mockSystem.callBegins()),
  hangsUp: () => act(() => mockSystem.callEnds()),
  playsOtherApp: () => act(() => mockSystem.otherAppPlays()),
  unplugsHeadset: () => act(() => mockSystem.headsetUnplugged()),
};

/** Breaks or restores the connection of the whole phone. */
export function setOnline(isOnline: boolean): void {
  hosts.isOnline = isOnline;
  phone.isOnline = isOnline;
  for (const { deck } of mockSystem.players) deck.connectionChanged();
}
