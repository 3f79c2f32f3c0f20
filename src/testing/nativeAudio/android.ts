import type { AudioStatus } from 'expo-audio';
import { after } from './clock';
import { hosts } from './deck';
import { type Button, constantStatus, NativeAudio, NativePlayer } from './NativePlayer';

// All in milliseconds.
const updateInterval = 500;
/** Without data, the player gives up after this time. */
const patience = 8000;
/** After this time a file is loaded far ahead, which sends an update too. */
const fillingTime = 2000;

const stateNames = { empty: 'idle', buffering: 'buffering', ready: 'ready', ended: 'ended' };

class AndroidPlayer extends NativePlayer {
  private readonly focus: AndroidAudio;
  private reported = { phase: 'empty', sounds: false, error: null as string | null };
  /** What the package reports as "playing" while the player buffers, right or wrong. */
  private wasPlaying = false;
  private cancelUpdates = () => {};

  constructor(focus: AndroidAudio) {
    super(focus, () => patience, true);
    this.focus = focus;
  }

  get currentStatus(): AudioStatus {
    const { phase, sounds, position, length, speed } = this.deck;
    const playing = phase === 'buffering' ? this.wasPlaying : sounds;
    return {
      ...constantStatus,
      currentTime: position,
      duration: Math.max(length - hosts.overrun, 0),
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

  /** Whether it plays is kept, so a player that wasn't paused also plays the new file. */
  override replace(source: { uri: string }): void {
    // The first update precedes the loading.
    const isIdle = this.deck.phase === 'empty';
    super.replace(source);
    this.send(isIdle ? { playbackState: 'idle' } : {});
    this.report();
    this.cancelUpdates();
    this.cancelUpdates = after(0, () => {
      this.send();
      this.update();
    });
  }

  play(): void {
    if (this.focus.request(this)) this.resume();
  }

  resume(): void {
    this.deck.want(true);
    this.report();
  }

  pause(): void {
    this.isInterrupted = false;
    this.hold();
  }

  playFromOutside(): void {
    if (this.deck.phase === 'empty') this.deck.reload();
    if (this.deck.phase === 'ended') this.jumpTo(0);
    // During a call it doesn't play yet, but loads.
    this.report();
    this.play();
  }

  jumpTo(position: number): void {
    this.deck.seek(position);
    this.send({ currentTime: position });
    this.report();
  }

  seekTo(position: number): Promise<void> {
    this.jumpTo(position);
    return this.finished();
  }

  setPlaybackRate(speed: number): void {
    this.deck.setSpeed(speed);
  }

  override release(): void {
    super.release();
    this.cancelUpdates();
  }

  private update(): void {
    this.cancelUpdates = after(updateInterval, () => {
      if (this.deck.sounds) this.send();
      this.update();
    });
  }
}

/**
 * Android with its audio focus. The app keeps the focus once it has it, until another app plays. The
 * foreground service runs as long as the lock screen shows a player.
 */
export class AndroidAudio extends NativeAudio {
  private hasFocus = false;

  createPlayer(): AndroidPlayer {
    const player = new AndroidPlayer(this);
    this.players.add(player);
    return player;
  }

  /** Asks for the focus. During a call it comes later, and the player plays then. */
  request(player: AndroidPlayer): boolean {
    // Without a foreground service, a locked phone refuses the focus.
    if (!this.hasFocus && this.isLocked && !this.controlled) return false;
    this.hasFocus = true;
    player.isInterrupted = this.isCallActive;
    return !this.isCallActive;
  }

  override showControls(player: AndroidPlayer): void {
    if (this.isLocked && !this.controlled) {
      throw new Error('A foreground service can’t be started from the background');
    }
    super.showControls(player);
  }

  override press(button: Button): void {
    // Each player has a media session of its own, which headsets reach also without controls.
    if (!this.controlled && button === 'play') [...this.players].at(-1)?.playFromOutside();
    super.press(button);
    if (button === 'previous') this.controlled?.jumpTo(0);
    if (button !== 'stop') return;
    this.controlled?.deck.stop();
    this.controlled?.report();
  }

  override otherAppPlays(): void {
    super.otherAppPlays();
    this.hasFocus = false;
  }
}
