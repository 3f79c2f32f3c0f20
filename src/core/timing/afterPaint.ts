/**
 * Runs `work` after the next frame is painted, so that a request, say, doesn't delay that frame.
 */
export function afterPaint(work: () => void): void {
  requestAnimationFrame(() => setTimeout(work));
}
