import type { Clock } from './clock';

/** How `expo-file-system` runs a download on an iPhone. */
export interface SessionOptions {
  sessionType?: 'background' | 'foreground';
  deferBackgroundSessionCompletion?: boolean;
}

/**
 * What a locked iPhone does to an app that plays nothing: it suspends the app, and wakes it when a
 * download has arrived. Each time it doubles the delay of what the app downloads next.
 */
export class Suspension {
  #clock: Clock;
  #isLocked = false;
  #delay = 0;
  #isSuspended = false;
  /** Resolves when the app is next suspended or woken. */
  #change = Promise.withResolvers<void>();

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  #setSuspended(isSuspended: boolean): void {
    if (isSuspended === this.#isSuspended) return;
    this.#isSuspended = isSuspended;
    this.#clock.isPaused = isSuspended;
    this.#change.resolve();
    this.#change = Promise.withResolvers();
  }

  lock(): void {
    this.#isLocked = true;
    this.#setSuspended(true);
  }

  unlock(): void {
    this.#isLocked = false;
    this.#delay = 0;
    this.#setSuspended(false);
  }

  async download(transfer: () => Promise<void>, options: SessionOptions): Promise<void> {
    if (this.#isSuspended) await this.#change.promise;
    if (options.sessionType === 'foreground') {
      const isCutOff = this.#change.promise.then(() => {
        throw new Error('The network connection was lost.');
      });
      return Promise.race([transfer(), isCutOff]);
    }
    if (this.#delay > 0) {
      await new Promise<void>((resolve) => this.#clock.start(resolve, this.#delay));
    }
    await transfer();
    if (!this.#isSuspended) return;
    this.#delay = this.#delay * 2 || 60_000;
    this.#setSuspended(false);
    const suspendAgain = () => this.#isLocked && this.#setSuspended(true);
    this.#clock.start(suspendAgain, options.deferBackgroundSessionCompletion ? 25_000 : 0);
  }
}
