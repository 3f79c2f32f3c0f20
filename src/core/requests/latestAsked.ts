/**
 * For a place that several pages fill in turn: what it returns notes what the place is asked for now,
 * and tells later whether that still holds. Without an id only the very latest request counts.
 */
export function latestAsked() {
  let latest: unknown;
  return (id: unknown = {}): (() => boolean) => {
    latest = id;
    return () => latest === id;
  };
}
