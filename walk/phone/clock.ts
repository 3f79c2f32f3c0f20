interface Options {
  repeats?: boolean;
  /** As Android does with JavaScript's timers and with animations. They go on at the return. */
  pausesInBackground?: boolean;
}

interface Timer extends Options {
  id: number;
  due: number;
  /** Milliseconds, also between the runs of an interval. */
  delay: number;
  run: () => void;
}

/**
 * The phone's time. It passes only when a test lets it, so a busy machine changes nothing, and a
 * second costs no second.
 */
export class Clock {
  #now: number;
  #timers = new Map<number, Timer>();
  #count = 0;
  /** Whether timers that pause in the background are paused now. */
  isPaused = false;

  constructor(now = Date.now()) {
    this.#now = now;
  }

  now = () => this.#now;

  start(run: () => void, delay = 0, options: Options = {}): number {
    const id = ++this.#count;
    const wait = Math.max(delay, options.repeats ? 1 : 0) || 0;
    this.#timers.set(id, { id, due: this.#now + wait, delay: wait, run, ...options });
    return id;
  }

  stop = (id: number) => void this.#timers.delete(id);

  /** Moves on to the next timer that is due by `end`, and runs it. Returns whether there was one. */
  runNext(end: number): boolean {
    const [next] = [...this.#timers.values()]
      .filter(({ due, pausesInBackground }) => due <= end && !(pausesInBackground && this.isPaused))
      .sort((a, b) => a.due - b.due || a.id - b.id);
    this.#now = Math.max(this.#now, next?.due ?? end);
    if (!next) return false;
    if (next.repeats) next.due = this.#now + next.delay;
    else this.#timers.delete(next.id);
    next.run();
    return true;
  }
}
