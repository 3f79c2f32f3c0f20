import type { AudioStatus } from 'expo-audio';
import { after } from './clock';
import {
  type Button,
  constantStatus,
  type LockScreenOptions,
  type Metadata,
  NativePlayer,
  type Source,
} from './NativePlayer';

/** In milliseconds of the file, so updates come faster at a higher speed. */
const updateInterval = 500;
const jump = 15;
/** A file that has begun to play waits for data without end. */
const patience = 1000;

class ApplePlayer extends NativePlayer {
  readonly isSessionKept: boolean;
  private readonly phone: AppleAudio;
  /** The speed that the app has chosen. The system also plays at others. */
  private chosenSpeed = 1;
  private reported = { isLoaded: false, sounds: false, error: null as string | null };
  /** The package watches the position only after the first `play`. */
  private isWatched = false;
  private playsWhenLoaded = false;
  private cancelUpdates = () => {};

  constructor(phone: AppleAudio, isSessionKept: boolean) {
    super(() => (this.deck.length ? Number.POSITIVE_INFINITY : patience));
    this.phone = phone;
    this.isSessionKept = isSessionKept;
  }

  private get isLoaded(): boolean {
    return this.deck.length > 0 && !this.deck.error;
  }

  get currentStatus(): AudioStatus {
    const { sounds, isWanted, position, length, speed, phase } = this.deck;
    const control = isWanted ? 'waitingToPlayAtSpecifiedRate' : 'paused';
    return {
      ...constantStatus,
      id: '',
      currentTime: position,
      duration: length,
      playbackState: 'readyToPlay',
      timeControlStatus: sounds ? 'playing' : control,
      playing: sounds,
      isLoaded: this.isLoaded,
      isBuffering: !sounds && (isWanted || phase === 'buffering' || phase === 'empty'),
      // A file without a known length looks live.
      isLive: length === 0,
      playbackRate: sounds ? speed : this.chosenSpeed,
    };
  }

  report(): void {
    const { reported, isLoaded, deck } = this;
    const { sounds, error } = deck;
    this.reported = { isLoaded, sounds, error };

    if (isLoaded && !reported.isLoaded) {
      this.send({ isLoaded: true });
      if (this.playsWhenLoaded) this.playAt(this.chosenSpeed);
      this.playsWhenLoaded = false;
    }
    if (error && !reported.error) this.send({ error });
    if (deck.phase === 'ended' && deck.isWanted) {
      this.send({ playing: false, currentTime: deck.length, didJustFinish: true });
      deck.want(false);
    }
    if (sounds !== reported.sounds) this.positionChanged();
  }

  replace({ uri, headers }: Source): void {
    this.headers = headers;
    this.playsWhenLoaded = this.deck.sounds;
    this.pause();
    this.deck.load(uri);
    this.report();
  }

  play(): void {
    this.playAt(this.chosenSpeed);
  }

  playAt(speed: number): void {
    this.isWatched = true;
    if (this.deck.phase === 'ended' || this.phone.isCallActive) return;
    this.deck.setSpeed(speed);
    this.deck.want(true);
    this.report();
  }

  pause(): void {
    this.deck.want(false);
    this.report();
  }

  async seekTo(position: number): Promise<void> {
    // The system throws an exception that no code catches.
    if (!this.isLoaded) throw new Error('The app has crashed: a seek before the file has loaded');
    this.jumpTo(position);
    this.send({ currentTime: position });
    await this.finished();
  }

  jumpTo(position: number): void {
    this.deck.seek(position);
    this.positionChanged();
    this.report();
  }

  setPlaybackRate(speed: number): void {
    this.chosenSpeed = speed;
    if (this.deck.sounds) this.deck.setSpeed(speed);
  }

  setActiveForLockScreen(
    isActive: boolean,
    metadata: Metadata | null = null,
    options: LockScreenOptions = {},
  ): void {
    this.metadata = metadata;
    this.options = options;
    this.phone.controlled = isActive ? this : null;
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

  override release(): void {
    super.release();
    this.cancelUpdates();
    this.clearLockScreenControls();
    this.phone.players.delete(this);
  }

  /** The system tells the package when playback starts, stops or jumps, and regularly in between. */
  private positionChanged(): void {
    this.cancelUpdates();
    if (!this.isWatched) return;
    this.send();
    if (!this.deck.sounds) return;
    this.cancelUpdates = after(updateInterval / this.deck.speed, () => this.positionChanged());
  }
}

/** Interruptions and the lock screen's controls. */
export class AppleAudio {
  readonly players = new Set<ApplePlayer>();
  controlled: ApplePlayer | null = null;
  isLocked = false;
  isCallActive = false;
  private readonly interrupted = new Set<ApplePlayer>();

  createPlayer(isSessionKept: boolean): ApplePlayer {
    const player = new ApplePlayer(this, isSessionKept);
    this.players.add(player);
    return player;
  }

  press(button: Button): void {
    const player = this.controlled;
    if (!player) return;
    const { sounds, position } = player.deck;
    if (button === 'forward') player.jumpTo(position + jump);
    if (button === 'back') player.jumpTo(Math.max(position - jump, 0));
    if (button === 'pause' || (button === 'toggle' && sounds)) player.pause();
    if (button === 'play' || (button === 'toggle' && !sounds)) player.play();
  }

  dragTo(position: number): void {
    this.controlled?.jumpTo(position);
  }

  callBegins(): void {
    this.isCallActive = true;
    this.interruptAll();
  }

  private interruptAll(): void {
    this.interrupted.clear();
    for (const player of this.players) {
      if (!player.deck.sounds || !player.isRegistered) continue;
      this.interrupted.add(player);
      player.pause();
    }
  }

  /** The package resumes what played before the call, at normal speed. */
  callEnds(): void {
    this.isCallActive = false;
    for (const player of this.interrupted) {
      if (player.isRegistered && this.players.has(player)) player.playAt(1);
    }
    this.interrupted.clear();
  }

  otherAppPlays(): void {
    this.interruptAll();
    this.interrupted.clear();
  }

  headsetUnplugged(): void {
    for (const player of this.players) if (player.deck.sounds) player.pause();
  }
}
