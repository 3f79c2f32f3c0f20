import { AppState, Platform } from 'react-native';
import { phone } from '../phone';
import { AndroidAudio } from './android';
import { after, installClock, suspend, toJavaScript } from './clock';
import { hosts } from './deck';
import { AppleAudio } from './ios';
import type { Button, NativeAudio } from './NativePlayer';
import { installPictures } from './pictures';

/**
 * Simulates the package `expo-audio` with the phone beneath it, as its Kotlin and Swift code behaves.
 * Call `installNativeAudio` in each test, after `jest.useFakeTimers()`.
 */
let mockSystem: NativeAudio;

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => mockSystem.createPlayer(),
}));

/** Until when the app has asked to go on. An iPhone itself decides for how long. */
let awakeUntil = 0;
/** Called when Android tells that the headphones are gone. */
const headphonesListeners = new Set<() => void>();
/** When something last sounded, or somebody locked the phone or pressed a button of the lock screen. */
let activeAt = 0;

Object.assign(globalThis.expo.modules, {
  SonaveraStandby: {
    hold: (milliseconds: number) => {
      awakeUntil = phone.system === 'ios' ? Number.POSITIVE_INFINITY : Date.now() + milliseconds;
    },
    release: () => {
      awakeUntil = 0;
    },
    addListener: (_event: 'headphonesGone', listener: () => void) => {
      headphonesListeners.add(listener);
      return { remove: () => headphonesListeners.delete(listener) };
    },
    /** An iPhone doesn't have it. */
    wait: (milliseconds: number) =>
      phone.system === 'android'
        ? new Promise<void>((resolve) => after(milliseconds, () => toJavaScript(resolve)))
        : undefined,
  },
});

/** Suspends a locked iPhone's app some seconds after it has fallen silent. */
function watchSilence(): void {
  after(1000, () => {
    if (heardFiles().length > 0) activeAt = Date.now();
    const isOver = phone.system === 'ios' && Date.now() > activeAt + hosts.appleSilence;
    if (isOver && mockSystem.isLocked) awakeUntil = 0;
    const isSilent = Date.now() > Math.max(awakeUntil, activeAt + 5000);
    if (phone.system === 'ios') suspend(mockSystem.isLocked && isSilent ? 'everything' : 'nothing');
    watchSilence();
  });
}

const initialHosts = structuredClone(hosts);

/** Starts a phone on which nothing has played yet. */
export function installNativeAudio(name: 'android' | 'ios'): void {
  phone.system = name;
  Platform.OS = name;
  Object.assign(hosts, structuredClone(initialHosts), { isOnline: phone.isOnline });
  awakeUntil = 0;
  activeAt = Date.now();
  installClock();
  installPictures();
  mockSystem = name === 'android' ? new AndroidAudio() : new AppleAudio();
  system.setLocked(false);
  watchSilence();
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
      cover: player.cover,
      position: player.deck.position,
      showsPause: player.deck.isActive,
      isPlayerEmpty: player.deck.phase === 'empty',
      isLive: player.options.isLiveStream ?? player.currentStatus.isLive,
    }
  );
}

/** Whether the app keeps running while the phone is locked. */
export const isAwake = () => heardFiles().length > 0 || Date.now() < awakeUntil;

/** What happens on the phone outside the app. */
export const system = {
  /** Presses a button of the lock screen or a headset. */
  press: (button: Button) => {
    activeAt = Date.now();
    if (phone.system === 'ios') suspend('nothing');
    mockSystem.press(button);
  },
  dragTo: (position: number) => mockSystem.dragTo(position),
  setLocked: (isLocked: boolean) => {
    mockSystem.isLocked = isLocked;
    activeAt = Date.now();
    AppState.currentState = isLocked ? 'background' : 'active';
    suspend(isLocked && phone.system === 'android' ? 'timers' : 'nothing');
  },
  /** A call or a spoken direction, after which the episode plays on. */
  interrupt: () => mockSystem.callBegins(),
  endInterruption: () => mockSystem.callEnds(),
  playOtherApp: () => mockSystem.otherAppPlays(),
  unplugHeadset: () => {
    mockSystem.headsetUnplugged();
    if (phone.system === 'ios') return;
    for (const listener of headphonesListeners) toJavaScript(listener);
  },
  /** The hosts close their connections in the middle of the files. */
  breakStreams: () => {
    for (const { deck } of mockSystem.players) deck.breakOff();
  },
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

/** Lets the hosts take requests without an answer, or answer again. */
export function setStuck(areStuck: boolean): void {
  if (areStuck === hosts.areStuck) return;
  hosts.areStuck = areStuck;
  for (const { deck } of mockSystem.players) deck.connectionChanged();
}

export { arriveAfter as after, bridge } from './clock';
export { hosts } from './deck';
export type { Button } from './NativePlayer';
