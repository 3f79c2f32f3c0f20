import type { AudioStatus } from 'expo-audio';
import { toJavaScript } from './clock';
import { Deck } from './deck';

type Listener = (status: AudioStatus) => void;

export type Source = { uri: string; headers?: Record<string, string> };

/** What the lock screen shows about a player. */
export type Metadata = { title?: string };
export type LockScreenOptions = { isLiveStream?: boolean };

export type Button = 'play' | 'pause' | 'toggle' | 'forward' | 'back' | 'stop';

/** The part of the package's player that JavaScript uses, and that both systems share. */
export abstract class NativePlayer {
  readonly deck: Deck;
  headers: Source['headers'];
  metadata: Metadata | null = null;
  options: LockScreenOptions = {};
  /** Whether the package still pauses and resumes it when another app interrupts. */
  isRegistered = true;
  private readonly listeners = new Set<Listener>();
  private isReleased = false;

  constructor(patience: () => number) {
    this.deck = new Deck(() => this.report(), patience);
  }

  abstract get currentStatus(): AudioStatus;
  /** Sends the status updates for what has changed since the last call. */
  abstract report(): void;

  addListener(_event: 'playbackStatusUpdate', listener: Listener): { remove(): void } {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }

  release(): void {
    this.isReleased = true;
    this.deck.stop();
  }

  /** The status is that of this moment, although JavaScript learns of it later. */
  protected send(details: Partial<AudioStatus> = {}): void {
    const status = { ...this.currentStatus, ...details };
    toJavaScript(() => {
      if (this.isReleased) return;
      for (const listener of [...this.listeners]) listener(status);
    });
  }

  /** The result of an asynchronous function, which arrives after the updates that were sent before. */
  protected finished(): Promise<void> {
    return new Promise((resolve) => toJavaScript(resolve));
  }
}

/** The fields of a status that no test changes. */
export const constantStatus = {
  reasonForWaitingToPlay: '',
  mute: false,
  loop: false,
  didJustFinish: false,
  shouldCorrectPitch: true,
  currentOffsetFromLive: null,
  error: null,
};
