/** For this many milliseconds, an alert or toast is assumed to be about the latest failure. */
const recentTime = 1000;

let last = { at: 0 };

/** Records that an alert or an error toast was shown. */
export function noteErrorShown(): void {
  last = { at: Date.now() };
}

/** Returns a check for whether an error was shown since this call, and within the last second. */
export function watchErrorShown(): () => boolean {
  const before = last;
  return () => last !== before && Date.now() - last.at < recentTime;
}
