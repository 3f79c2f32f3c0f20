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

const updateInterval = 500;
const jump = 15;
/** Without data, the player gives up after this many milliseconds. */
const patience = 8000;
/** After this many milliseconds a playing file is loaded far ahead, which sends an update too. */
const fillingTime = 2000;

const stateNames = { empty: 'idle', buffering: 'buffering', ready: 'ready', ended: 'ended' };

class AndroidPlayer extends NativePlayer {
  readonly keepsFocus: boolean;
  /** Whether it plays on when the other app has finished. */
  isInterrupted = false;

  private readonly phone: AndroidAudio;
  private reported = { phase: 'empty', sounds: false, error: null as string | null };
  /** What the package reports as "playing" while the player buffers, right or wrong. */
  private wasPlaying = false;
  private cancelUpdates = () => {};

  constructor(phone: AndroidAudio, keepsFocus: boolean) {
    super(() => patience);
    this.phone = phone;
    this.keepsFocus = keepsFocus;
  }

  get currentStatus(): AudioStatus {
    const { phase, sounds, position, length, speed } = this.deck;
    const playing = phase === 'buffering' ? this.wasPlaying : sounds;
    return {
      ...constantStatus,
      id: '',
      currentTime: position,
      duration: length,
      playbackState: stateNames[phase],
      timeControlStatus: playing ? 'playing' : 'paused',
      playing,
      isLoaded: phase === 'ready' || phase === 'ended',
      isBuffering: phase === 'buffering',
      isLive: false,
      playbackRate: Math.fround(speed),
    };
  }

  report(): void {
    const { reported } = this;
    const { phase, sounds, error } = this.deck;
    this.reported = { phase, sounds, error };

    if (error && !reported.error) this.send({ error });
    if (phase !== reported.phase) {
      const hasEnded = phase === 'ended';
      if (hasEnded) this.wasPlaying = false;
      this.send(hasEnded ? { didJustFinish: true, playing: false } : {});
      if (phase === 'ready') after(fillingTime, () => this.send());
    }
    const isTransient = !sounds && (phase === 'buffering' || phase === 'ended');
    if (sounds !== reported.sounds && !isTransient) {
      this.wasPlaying = sounds;
      this.send({ playing: sounds });
    }
  }

  replace({ uri, headers }: Source): void {
    this.headers = headers;
    // Whether it plays is kept, so a player that wasn't paused also plays the new file.
    this.deck.load(uri);
    this.send();
    this.report();
    this.cancelUpdates();
    this.cancelUpdates = after(0, () => {
      this.send();
      this.update();
    });
  }

  play(): void {
    this.phone.play(this);
  }

  pause(): void {
    this.isInterrupted = false;
    this.hold();
    this.phone.releaseFocusIfUnused();
  }

  /** A pause by the system, which doesn't forget that it has interrupted the player. */
  hold(): void {
    this.deck.want(false);
    this.report();
  }

  resume(): void {
    this.isInterrupted = false;
    this.deck.want(true);
    this.report();
  }

  seekTo(position: number): Promise<void> {
    this.deck.seek(position);
    this.send({ currentTime: position });
    this.report();
    return this.finished();
  }

  setPlaybackRate(speed: number): void {
    this.deck.setSpeed(speed);
  }

  setActiveForLockScreen(
    isActive: boolean,
    metadata: Metadata | null = null,
    options: LockScreenOptions = {},
  ): void {
    this.metadata = metadata;
    this.options = options;
    if (isActive) this.phone.showControls(this);
    else this.phone.hideControls(this);
  }

  updateLockScreenMetadata(metadata: Metadata): void {
    if (this.phone.controlled === this) this.metadata = metadata;
  }

  clearLockScreenControls(): void {
    this.phone.hideControls(this);
  }

  remove(): void {
    this.isRegistered = false;
    this.phone.stopKeepingFocus(this);
  }

  override release(): void {
    super.release();
    this.cancelUpdates();
    this.clearLockScreenControls();
    this.phone.players.delete(this);
    this.remove();
  }

  private update(): void {
    this.cancelUpdates = after(updateInterval, () => {
      if (this.deck.sounds) this.send();
      this.update();
    });
  }
}

/** Audio focus, the foreground service with the lock screen's controls, and who reacts to them. */
export class AndroidAudio {
  readonly players = new Set<AndroidPlayer>();
  /** The player that the lock screen shows. The foreground service runs as long as there is one. */
  controlled: AndroidPlayer | null = null;
  isLocked = false;

  /** The players for which the package keeps the audio focus while nothing plays. */
  private readonly keepers = new Set<AndroidPlayer>();
  private hasFocus = false;
  private hasAskedForFocus = false;
  private isCallActive = false;

  createPlayer(keepsFocus: boolean): AndroidPlayer {
    const player = new AndroidPlayer(this, keepsFocus);
    this.players.add(player);
    return player;
  }

  play(player: AndroidPlayer): void {
    if (!this.hasFocus) {
      // Without a foreground service, a locked phone refuses the focus.
      if (this.isLocked && !this.controlled) return;
      this.hasAskedForFocus = true;
      this.hasFocus = !this.isCallActive;
    }
    if (player.keepsFocus) this.keepers.add(player);
    if (this.hasFocus) player.resume();
    else player.isInterrupted = true;
  }

  stopKeepingFocus(player: AndroidPlayer): void {
    this.keepers.delete(player);
    this.releaseFocusIfUnused();
  }

  releaseFocusIfUnused(): void {
    const isUsed = this.registered().some(({ deck, isInterrupted }) =>
      this.hasFocus ? deck.isWanted && deck.phase !== 'ended' : isInterrupted,
    );
    if (this.keepers.size === 0 && !isUsed) this.releaseFocus();
  }

  showControls(player: AndroidPlayer): void {
    // A foreground service can't be started from the background.
    if (!this.isLocked || this.controlled) this.controlled = player;
  }

  hideControls(player: AndroidPlayer): void {
    if (this.controlled === player) this.controlled = null;
  }

  press(button: Button): void {
    // A headset still reaches a player that the lock screen no longer shows.
    const player = this.controlled ?? [...this.players].at(-1);
    if (!player) return;
    const { deck } = player;
    const isPlaying = deck.isWanted && (deck.phase === 'ready' || deck.phase === 'buffering');
    if (button === 'forward') player.seekTo(deck.position + jump);
    if (button === 'back') player.seekTo(Math.max(deck.position - jump, 0));
    if (button === 'pause' || (button === 'toggle' && isPlaying)) player.hold();
    if (button === 'play' || (button === 'toggle' && !isPlaying)) {
      if (deck.phase === 'empty' && deck.address) deck.reload();
      if (deck.phase === 'ended') player.seekTo(0);
      this.play(player);
    }
    if (button === 'stop') {
      deck.stop();
      player.report();
    }
  }

  dragTo(position: number): void {
    this.controlled?.seekTo(position);
  }

  callBegins(): void {
    this.isCallActive = true;
    if (!this.hasAskedForFocus) return;
    this.hasFocus = false;
    for (const player of this.registered()) {
      if (!player.deck.sounds) continue;
      player.isInterrupted = true;
      player.hold();
    }
  }

  callEnds(): void {
    this.isCallActive = false;
    if (!this.hasAskedForFocus) return;
    this.hasFocus = true;
    for (const player of this.registered()) if (player.isInterrupted) player.resume();
  }

  otherAppPlays(): void {
    if (!this.hasAskedForFocus) return;
    this.releaseFocus();
    for (const player of this.registered()) {
      player.isInterrupted = false;
      player.hold();
    }
  }

  headsetUnplugged(): void {
    for (const player of this.players) player.hold();
  }

  private registered(): AndroidPlayer[] {
    return [...this.players].filter(({ isRegistered }) => isRegistered);
  }

  private releaseFocus(): void {
    this.hasFocus = false;
    this.hasAskedForFocus = false;
  }
}
