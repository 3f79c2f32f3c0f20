import type { AudioStatus } from 'expo-audio';
import { after } from './clock';
import { hosts } from './deck';
import { constantStatus, NativeAudio, NativePlayer } from './NativePlayer';
import { requestPicture } from './pictures';

/** In milliseconds of the file, so updates come faster at a higher speed. */
const updateInterval = 500;
/** Milliseconds until a file counts as unreachable. */
const patience = 1000;

class ApplePlayer extends NativePlayer {
  private readonly session: NativeAudio;
  /** The speed that the app has chosen. The system also plays at others. */
  private chosenSpeed = 1;
  private reported = { isLoaded: false, sounds: false, error: null as string | null };
  /** The package watches the position only after the first `play`. */
  private isWatched = false;
  private playsWhenLoaded = false;
  /** A seek takes until there is data, or until the next one, also by the lock screen. */
  private finishSeek = () => {};
  private cancelUpdates = () => {};
  private loadedCover: string | undefined;

  constructor(session: NativeAudio) {
    super(session, () => (this.deck.length ? hosts.applePatience : patience), false);
    this.session = session;
  }

  private get isLoaded(): boolean {
    return this.deck.length > 0 && !this.deck.error;
  }

  override get cover(): string | undefined {
    return this.metadata?.artworkUrl === this.loadedCover ? this.loadedCover : undefined;
  }

  /** With each status the package also asks for the cover, until that has loaded. */
  protected override send(details?: Partial<AudioStatus>): void {
    super.send(details);
    const address = this.metadata?.artworkUrl;
    if (!address || address === this.loadedCover) return;
    if (!address.startsWith('http') || requestPicture(address)) this.loadedCover = address;
  }

  get currentStatus(): AudioStatus {
    const { address, sounds, isWanted, position, length, speed, phase } = this.deck;
    const duration = hosts.withoutLength.has(address) ? 0 : length;
    const silence = isWanted ? 'waitingToPlayAtSpecifiedRate' : 'paused';
    return {
      ...constantStatus,
      currentTime: position,
      duration,
      playbackState: 'readyToPlay',
      timeControlStatus: sounds ? 'playing' : silence,
      playing: sounds,
      isLoaded: this.isLoaded,
      isBuffering: !sounds && (isWanted || phase === 'buffering' || phase === 'empty'),
      // A file without a known length looks live.
      isLive: duration === 0,
      playbackRate: sounds ? speed : this.chosenSpeed,
    };
  }

  report(): void {
    const { reported, isLoaded, deck } = this;
    const { sounds, error } = deck;
    this.reported = { isLoaded, sounds, error };
    if (deck.phase !== 'buffering') this.finishSeek();

    if (isLoaded && !reported.isLoaded) {
      this.send({ isLoaded: true });
      if (this.playsWhenLoaded) this.play();
      this.playsWhenLoaded = false;
    }
    if (error && !reported.error) this.send({ error });
    if (deck.phase === 'ended' && deck.isWanted) {
      this.send({ playing: false, currentTime: deck.length, didJustFinish: true });
      deck.want(false);
    }
    if (sounds !== reported.sounds) this.positionChanged();
  }

  override replace(source: { uri: string }): void {
    this.playsWhenLoaded = this.deck.sounds;
    this.hold();
    super.replace(source);
    this.report();
  }

  play(): void {
    this.playAt(this.chosenSpeed);
  }

  playFromOutside(): void {
    this.play();
  }

  /** After a phone call the package plays at normal speed. */
  resume(): void {
    this.playAt(1);
  }

  pause(): void {
    this.hold();
  }

  async seekTo(position: number): Promise<void> {
    // The system throws an exception that no code catches.
    if (!this.isLoaded) throw new Error('The app has crashed: a seek before the file has loaded');
    this.jumpTo(position);
    if (this.deck.phase === 'buffering') {
      await new Promise<void>((resolve) => {
        this.finishSeek = resolve;
      });
    }
    this.send({ currentTime: position });
    await this.finished();
  }

  jumpTo(position: number): void {
    this.finishSeek();
    this.deck.seek(position);
    this.positionChanged();
    this.report();
  }

  setPlaybackRate(speed: number): void {
    this.chosenSpeed = speed;
    if (this.deck.sounds) this.deck.setSpeed(speed);
  }

  override release(): void {
    super.release();
    this.cancelUpdates();
  }

  private playAt(speed: number): void {
    this.isWatched = true;
    if (this.deck.phase === 'ended' || this.session.isCallActive) return;
    this.deck.setSpeed(speed);
    this.deck.want(true);
    this.report();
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

export class AppleAudio extends NativeAudio {
  createPlayer(): ApplePlayer {
    const player = new ApplePlayer(this);
    this.players.add(player);
    return player;
  }
}
