/**
 * Timers of the native side of a phone, and JavaScript's timers as the phone treats them. Both run
 * on Jest's fake clock.
 */
let setNativeTimer = setTimeout;
let clearNativeTimer = clearTimeout;

type TimerID = ReturnType<typeof setTimeout>;

/** What of JavaScript doesn't run now. */
type Suspended = 'nothing' | 'timers' | 'everything';

/** What came due while it was suspended. Timers are stored by their id. */
const overdue = new Map<unknown, () => void>();
let suspended: Suspended = 'nothing';
let suspendableTimeout: typeof setTimeout | undefined;

/** How late JavaScript runs what the native side sends, in milliseconds. */
export const bridge = { delay: 20 };
let lastArrival = 0;

/**
 * Android suspends JavaScript's timers while the app is in the background, iOS the whole app once it
 * is silent. What came due meanwhile runs later.
 */
export function suspend(what: Suspended): void {
  suspended = what;
  if (what !== 'nothing') return;
  const late = [...overdue.values()];
  overdue.clear();
  for (const run of late) run();
}

/** Call after `jest.useFakeTimers()`, which resets the timers. */
export function installClock(): void {
  suspended = 'nothing';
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
        if (suspended !== 'nothing') overdue.set(id, () => run(...values));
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

/** Whether not even the app's native code runs. */
export const isSuspended = () => suspended === 'everything';

/** Like `after`, for what runs JavaScript, such as a response from the network. */
export const arriveAfter = (delay: number, run: () => void) =>
  after(delay, () => {
    if (isSuspended()) overdue.set(run, run);
    else run();
  });

/** Sends something to JavaScript, which runs it later, but always in the order of sending. */
export function toJavaScript(run: () => void): void {
  const now = Date.now();
  lastArrival = Math.max(now + bridge.delay, lastArrival);
  arriveAfter(lastArrival - now, run);
}
