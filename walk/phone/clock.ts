interface Timer {
  id: number;
  due: number;
  /** Milliseconds between the runs of an interval. */
  every?: number;
  run: () => void;
}

/**
 * The phone's time. It passes only when a test lets it, so a busy machine changes nothing, and a
 * second costs no second.
 */
export class Clock {
  #now = Date.now();
  #timers = new Map<number, Timer>();
  #count = 0;

  now = () => this.#now;

  start(run: () => void, delay = 0, repeats = false): number {
    const id = ++this.#count;
    const wait = Math.max(delay, repeats ? 1 : 0) || 0;
    this.#timers.set(id, { id, due: this.#now + wait, run, ...(repeats && { every: wait }) });
    return id;
  }

  stop = (id: number) => void this.#timers.delete(id);

  /** Moves on to the next timer that is due by `end`, and runs it. Returns whether there was one. */
  runNext(end: number): boolean {
    const [next] = [...this.#timers.values()]
      .filter(({ due }) => due <= end)
      .sort((a, b) => a.due - b.due || a.id - b.id);
    this.#now = Math.max(this.#now, next?.due ?? end);
    if (!next) return false;
    if (next.every) next.due = this.#now + next.every;
    else this.#timers.delete(next.id);
    next.run();
    return true;
  }
}
