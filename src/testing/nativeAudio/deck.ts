import { after } from './clock';

/** The files that can be played, and whether the phone can reach their hosts. */
export const hosts = {
  isOnline: true,
  /** The hosts take requests, but send nothing. */
  areStuck: false,
  /** Milliseconds until a player has enough data to play. */
  loadingTime: 400,
  /** The lengths of files by URL, in seconds. */
  lengths: {} as Record<string, number>,
  defaultLength: 1800,
  /** Seconds for which the files run longer than they tell Android. */
  overrun: 0,
  missing: new Set<string>(),
  /** The requests for pictures. */
  pictureRequests: [] as string[],
  /** Files that don't tell their length, which an iPhone then never learns. */
  withoutLength: new Set<string>(),
  /**
   * Milliseconds without data after which an iPhone gives up a stream that has played. Real ones do
   * either: they wait forever, or report an error.
   */
  applePatience: Number.POSITIVE_INFINITY,
  /**
   * Milliseconds for which a locked iPhone's app may go on without a sound, if it asks for them. The
   * system promises no time at all.
   */
  appleSilence: 30_000,
};

/** Some hosts send players on to an address that works only for a while: its `until`. */
const isExpired = (address: string) =>
  Number(address.match(/until=(\d+)/)?.[1] ?? Number.POSITIVE_INFINITY) < Date.now();

/** Seconds that Android plays on after a file's stated end. Then it gives up. */
const longestOverrun = 60;

/** Seconds of a file that a player has loaded ahead when the connection breaks. */
const bufferLength = 50;

/**
 * What the players of both systems have in common: a deck loads one file, and plays it as the clock
 * runs. Each system's player reports that in its own way.
 */
export class Deck {
  address = '';
  /** A deck is "empty" before its first file, after a failure, and when it has been stopped. */
  phase: 'empty' | 'buffering' | 'ready' | 'ended' = 'empty';
  /** Whether the deck plays as soon as it is ready. */
  isWanted = false;
  speed = 1;
  /** In seconds; 0 until the file has loaded. */
  length = 0;
  error: string | null = null;

  private start = 0;
  private startedAt = 0;
  /** The position up to which the deck can play without a connection. */
  private loadedTo = 0;
  /** The file's connection was lost, and the deck never asks for another one. */
  private isCutOff = false;
  private cancelNext = () => {};
  private readonly onChange: () => void;
  private readonly patience: () => number;
  private readonly reconnects: boolean;

  /**
   * `onChange` reports what happens by itself. `patience`: the milliseconds without data that the deck
   * endures. `reconnects`: whether it asks for the rest of a file whose connection was lost.
   */
  constructor(onChange: () => void, patience: () => number, reconnects: boolean) {
    this.onChange = onChange;
    this.patience = patience;
    this.reconnects = reconnects;
  }

  get sounds(): boolean {
    return this.phase === 'ready' && this.isWanted;
  }

  /** Whether the deck plays, or will when it has data. */
  get isActive(): boolean {
    return this.isWanted && (this.phase === 'ready' || this.phase === 'buffering');
  }

  /** In seconds. */
  get position(): number {
    if (!this.sounds) return this.start;
    return this.start + ((Date.now() - this.startedAt) / 1000) * this.speed;
  }

  private get isOnPhone(): boolean {
    return !this.address.startsWith('http');
  }

  private get canLoad(): boolean {
    return this.isOnPhone || (hosts.isOnline && !hosts.areStuck && !this.isCutOff);
  }

  load(address: string): void {
    this.change(() => {
      Object.assign(this, { address, phase: 'buffering', length: 0, error: null });
      this.start = 0;
      this.loadedTo = 0;
      this.isCutOff = false;
    });
  }

  /** Loads the file again after a failure or a stop, from the same position. */
  reload(): void {
    this.change(() => {
      this.error = null;
      this.phase = 'buffering';
      this.loadedTo = this.start;
    });
  }

  want(isWanted: boolean): void {
    this.change(() => {
      this.isWanted = isWanted;
    });
  }

  setSpeed(speed: number): void {
    this.change(() => {
      this.speed = speed;
    });
  }

  seek(position: number): void {
    this.change(() => {
      const target = this.length ? Math.min(position, this.length) : position;
      if (target < this.start || target >= this.loadedTo) this.loadedTo = target;
      this.start = target;
      if (this.phase !== 'empty') this.phase = 'buffering';
    });
  }

  /** Empties the deck, which keeps its position. */
  stop(): void {
    this.change(() => {
      this.phase = 'empty';
    });
  }

  connectionChanged(): void {
    this.change(() => {
      const isLoaded = this.phase === 'ready' || this.phase === 'ended';
      if (isLoaded && !this.isCutOff) {
        this.loadedTo = Math.min(this.start + bufferLength, this.length);
      }
      this.isCutOff = !this.reconnects && this.length > 0;
    });
  }

  /** The host closes the connection. Without a new one, that counts as the file's end. */
  breakOff(): void {
    if (this.reconnects || !this.sounds) return;
    this.change(() => {
      this.phase = 'ended';
      this.isCutOff = true;
    });
    this.onChange();
  }

  private change(apply: () => void): void {
    this.start = this.position;
    this.startedAt = Date.now();
    apply();
    this.cancelNext();
    this.cancelNext = this.planNext();
  }

  /** Schedules what happens if nobody touches the deck. */
  private planNext(): () => void {
    if (this.sounds) {
      const isOverlong = this.reconnects && hosts.overrun > longestOverrun;
      const last = this.length - (isOverlong ? hosts.overrun - longestOverrun : 0);
      const end = this.canLoad ? last : this.loadedTo;
      const time = ((end - this.start) / this.speed) * 1000;
      return this.next(time, () => {
        this.start = end;
        if (isOverlong && end === last) this.fail();
        else this.phase = end === this.length ? 'ended' : 'buffering';
      });
    }
    if (this.phase !== 'buffering') return () => {};

    const isMissing = hosts.missing.has(this.address) || isExpired(this.address);
    const hasData = this.start < this.loadedTo;
    if (!isMissing && (this.canLoad || hasData)) {
      return this.next(hosts.loadingTime, () => {
        this.length = hosts.lengths[this.address] ?? hosts.defaultLength;
        this.start = Math.min(this.start, this.length);
        this.phase = 'ready';
      });
    }
    // A file on the phone is missed at once.
    const searchTime = this.isOnPhone ? 0 : hosts.loadingTime;
    return this.next(isMissing ? searchTime : this.patience(), () => this.fail());
  }

  private fail(): void {
    this.error = 'Source error';
    this.phase = 'empty';
  }

  private next(delay: number, apply: () => void): () => void {
    if (delay === Number.POSITIVE_INFINITY) return () => {};
    return after(Math.max(delay, 0), () => {
      this.change(apply);
      this.onChange();
    });
  }
}
