/**
 * Timers of the native side of a phone, and JavaScript's timers as the phone treats them. Both run
 * on Jest's fake clock.
 */
let setNativeTimer = setTimeout;
let clearNativeTimer = clearTimeout;

type TimerID = ReturnType<typeof setTimeout>;

/** JavaScript's timers that came due while they were suspended. */
const overdue = new Map<TimerID, () => void>();
let isSuspended = false;
let suspendableTimeout: typeof setTimeout | undefined;

/** How late JavaScript runs what the native side sends, in milliseconds. */
export const bridge = { delay: 20 };
let lastArrival = 0;

/** Android suspends JavaScript's timers while the app is in the background, and later runs them. */
export function suspendTimers(suspend: boolean): void {
  isSuspended = suspend;
  if (suspend) return;
  const late = [...overdue.values()];
  overdue.clear();
  for (const run of late) run();
}

/** Call after `jest.useFakeTimers()`, which resets the timers. */
export function installClock(): void {
  isSuspended = false;
  overdue.clear();
  lastArrival = 0;
  bridge.delay = 20;
  if (globalThis.setTimeout === suspendableTimeout) return;

  const { setTimeout, setInterval, clearTimeout } = globalThis;
  setNativeTimer = setTimeout;
  clearNativeTimer = clearTimeout;

  const suspendable = (schedule: typeof setTimeout | typeof setInterval) =>
    ((run: (...values: unknown[]) => void, delay?: number, ...values: unknown[]) => {
      const id = schedule(() => {
        if (isSuspended) overdue.set(id, () => run(...values));
        else run(...values);
      }, delay) as TimerID;
      return id;
    }) as unknown as typeof setTimeout;
  const clear = (id?: TimerID) => {
    if (id) overdue.delete(id);
    clearTimeout(id);
  };
  suspendableTimeout = suspendable(setTimeout);
  Object.assign(globalThis, {
    setTimeout: suspendableTimeout,
    setInterval: suspendable(setInterval),
    clearTimeout: clear,
    clearInterval: clear,
  });
}

/** Runs native code after `delay` milliseconds. Returns a function that cancels it. */
export function after(delay: number, run: () => void): () => void {
  const id = setNativeTimer(run, delay);
  return () => clearNativeTimer(id);
}

/** Sends something to JavaScript, which runs it later, but always in the order of sending. */
export function toJavaScript(run: () => void): void {
  const now = Date.now();
  lastArrival = Math.max(now + bridge.delay, lastArrival);
  after(lastArrival - now, run);
}
