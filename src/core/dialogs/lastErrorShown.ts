/** Milliseconds for which an alert or a toast is taken to be about what has just failed. */
const moment = 1000;

let last = { at: 0 };

/** Notes that an alert or an error toast has gone up. */
export function noteErrorShown(): void {
  last = { at: Date.now() };
}

/** Tells later whether one has gone up since, and only a moment ago. */
export function watchErrorShown(): () => boolean {
  const before = last;
  return () => last !== before && Date.now() - last.at < moment;
}
