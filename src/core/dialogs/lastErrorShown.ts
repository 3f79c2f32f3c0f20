/**
 * One failure may be noticed by several layers: the network check with its offline alert, the
 * request with its toast, and the button that sent it. Only the first one is to report it. They
 * don't know of each other, so any alert or error toast that has just come up counts as the report.
 */

/** In milliseconds. */
const recentTime = 1000;

let shown = { at: 0 };

/** Records that an alert or an error toast was shown. */
export function noteErrorShown(): void {
  shown = { at: Date.now() };
}

/** Returns a check for whether an error was shown since this call, and within the last second. */
export function watchErrorShown(): () => boolean {
  const before = shown;
  return () => shown !== before && Date.now() - shown.at < recentTime;
}
