import type { AudioStatus } from 'expo-audio';
import { isSuspended, toJavaScript } from './clock';
import { Deck } from './deck';

type Listener = (status: AudioStatus) => void;
type Source = { uri: string; headers?: Record<string, string> };

/** What the lock screen shows about a player. */
type Metadata = { title?: string; artworkUrl?: string };
type LockScreenOptions = {
  isLiveStream?: boolean;
  seekForwardIntervalSeconds?: number;
  seekBackwardIntervalSeconds?: number;
};

export type Button = 'play' | 'pause' | 'forward' | 'back' | 'previous' | 'stop';

/** Seconds that the lock screen's buttons jump if the app doesn't say. */
const defaultJump = 10;

/** What the package's players have in common on both systems, as far as JavaScript uses it. */
export abstract class NativePlayer {
  readonly deck: Deck;
  headers: Source['headers'];
  metadata: Metadata | null = null;
  options: LockScreenOptions = {};
  /** Whether the package still pauses and resumes it when another app interrupts. */
  isRegistered = true;
  /** Whether the package resumes it after the interruption. */
  isInterrupted = false;

  private readonly phone: NativeAudio;
  private readonly listeners = new Set<Listener>();
  private isReleased = false;

  constructor(phone: NativeAudio, patience: () => number, reconnects: boolean) {
    this.phone = phone;
    this.deck = new Deck(() => this.report(), patience, reconnects);
  }

  /** The cover on the lock screen. */
  get cover(): string | undefined {
    return this.metadata?.artworkUrl;
  }

  abstract get currentStatus(): AudioStatus;
  /** Sends the status updates for what has changed since the last call. */
  abstract report(): void;
  /** A seek by the lock screen. */
  abstract jumpTo(position: number): void;
  /** Plays for the lock screen, which asks no JavaScript. */
  abstract playFromOutside(): void;
  /** Plays after an interruption. */
  abstract resume(): void;

  /** A pause by the system. */
  hold(): void {
    this.deck.want(false);
    this.report();
  }

  replace({ uri, headers }: Source): void {
    this.headers = headers;
    this.deck.load(uri);
  }

  addListener(_event: 'playbackStatusUpdate', listener: Listener): { remove(): void } {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }

  setActiveForLockScreen(
    isActive: boolean,
    metadata: Metadata | null = null,
    options: LockScreenOptions = {},
  ): void {
    this.metadata = metadata;
    this.options = options;
    if (isActive) this.phone.showControls(this);
    else this.clearLockScreenControls();
  }

  updateLockScreenMetadata(metadata: Metadata): void {
    if (this.phone.controlled === this) this.metadata = metadata;
  }

  clearLockScreenControls(): void {
    if (this.phone.controlled === this) this.phone.controlled = null;
  }

  remove(): void {
    this.isRegistered = false;
  }

  release(): void {
    this.isReleased = true;
    this.deck.stop();
    this.clearLockScreenControls();
    this.phone.players.delete(this);
    this.remove();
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

/** The phone around the players: its lock screen, headset and other apps. */
export abstract class NativeAudio {
  readonly players = new Set<NativePlayer>();
  /** The player that the lock screen shows. */
  controlled: NativePlayer | null = null;
  isLocked = false;
  isCallActive = false;

  abstract createPlayer(): NativePlayer;

  showControls(player: NativePlayer): void {
    this.controlled = player;
  }

  press(button: Button): void {
    const player = this.controlled;
    if (!player) return;
    const { position } = player.deck;
    const {
      seekForwardIntervalSeconds: forward = defaultJump,
      seekBackwardIntervalSeconds: back = defaultJump,
    } = player.options;
    if (button === 'forward') player.jumpTo(position + forward);
    if (button === 'back') player.jumpTo(Math.max(position - back, 0));
    if (button === 'pause') player.hold();
    if (button === 'play') player.playFromOutside();
  }

  dragTo(position: number): void {
    this.controlled?.jumpTo(position);
  }

  callBegins(): void {
    this.isCallActive = true;
    for (const player of this.registered()) {
      player.isInterrupted = player.deck.sounds;
      if (player.deck.sounds) player.hold();
    }
  }

  callEnds(): void {
    this.isCallActive = false;
    if (isSuspended()) return;
    const interrupted = this.registered().filter(({ isInterrupted }) => isInterrupted);
    for (const player of interrupted) {
      player.isInterrupted = false;
      player.resume();
    }
  }

  /** Another app that plays for long. Nothing resumes afterwards. */
  otherAppPlays(): void {
    for (const player of this.registered()) {
      player.isInterrupted = false;
      player.hold();
    }
  }

  headsetUnplugged(): void {
    for (const player of this.players) player.hold();
  }

  protected registered(): NativePlayer[] {
    return [...this.players].filter(({ isRegistered }) => isRegistered);
  }
}

/** The fields of a status that are the same in every test. */
export const constantStatus = {
  id: '',
  reasonForWaitingToPlay: '',
  mute: false,
  loop: false,
  didJustFinish: false,
  shouldCorrectPitch: true,
  currentOffsetFromLive: null,
  error: null,
};
