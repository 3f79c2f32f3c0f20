import { AppState, Platform } from 'react-native';
import { phone } from '../phone';
import { AndroidAudio } from './android';
import { installClock, suspendTimers } from './clock';
import { hosts } from './deck';
import { AppleAudio } from './ios';
import type { Button, NativeAudio } from './NativePlayer';

/**
 * Simulates the package `expo-audio` with the phone beneath it, as its Kotlin and Swift code behaves.
 * Call `installNativeAudio` in each test, after `jest.useFakeTimers()`.
 */
let mockSystem: NativeAudio;

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => mockSystem.createPlayer(),
}));

let awakeUntil = 0;
Object.assign(globalThis.expo.modules, {
  SonaveraWakeLock: {
    hold: (milliseconds: number) => {
      awakeUntil = Date.now() + milliseconds;
    },
  },
});

const initialHosts = structuredClone(hosts);

/** Starts a phone on which nothing has played yet. */
export function installNativeAudio(name: 'android' | 'ios'): void {
  phone.system = name;
  Platform.OS = name;
  Object.assign(hosts, structuredClone(initialHosts), { isOnline: phone.isOnline });
  awakeUntil = 0;
  installClock();
  mockSystem = name === 'android' ? new AndroidAudio() : new AppleAudio();
  system.setLocked(false);
}

/** What the listener hears: nothing, a file, or by mistake several. */
export const heardFiles = () =>
  [...mockSystem.players]
    .filter(({ deck }) => deck.sounds)
    .map(({ deck: { address, position, speed }, headers }) => ({
      address,
      position,
      speed,
      headers,
    }));

/** What the lock screen shows. Null without controls. */
export function lockScreen() {
  const player = mockSystem.controlled;
  return (
    player && {
      title: player.metadata?.title,
      position: player.deck.position,
      showsPause: player.deck.isActive,
      isLive: player.options.isLiveStream ?? player.currentStatus.isLive,
    }
  );
}

/** Whether Android keeps running while the phone is locked. */
export const isAwake = () => heardFiles().length > 0 || Date.now() < awakeUntil;

/** What happens on the phone outside the app. */
export const system = {
  /** Presses a button of the lock screen or a headset. */
  press: (button: Button) => mockSystem.press(button),
  dragTo: (position: number) => mockSystem.dragTo(position),
  setLocked: (isLocked: boolean) => {
    mockSystem.isLocked = isLocked;
    AppState.currentState = isLocked ? 'background' : 'active';
    suspendTimers(isLocked && phone.system === 'android');
  },
  /** A call or a spoken direction, after which the episode plays on. */
  interrupt: () => mockSystem.callBegins(),
  endInterruption: () => mockSystem.callEnds(),
  playOtherApp: () => mockSystem.otherAppPlays(),
  unplugHeadset: () => mockSystem.headsetUnplugged(),
};

/** Breaks or restores the connection of the whole phone. */
export function setOnline(isOnline: boolean): void {
  if (isOnline === hosts.isOnline) return;
  hosts.isOnline = isOnline;
  phone.isOnline = isOnline;
  const state = { type: isOnline ? 'wifi' : 'none', isConnected: isOnline };
  for (const listener of phone.networkListeners) listener(state);
  for (const { deck } of mockSystem.players) deck.connectionChanged();
}

export { after, bridge } from './clock';
export { hosts } from './deck';
export type { Button } from './NativePlayer';
