/** Runs as soon as what has been drawn is on the screen: a request can wait for that long. */
export function afterPaint(work: () => void): void {
  requestAnimationFrame(() => setTimeout(work));
}
