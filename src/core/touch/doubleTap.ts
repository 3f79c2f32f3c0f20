import type { GestureResponderEvent } from 'react-native';

/** Two taps are a double tap when they are less than this many milliseconds and points apart. */
const doubleTapTime = 300;
const doubleTapDistance = 24;

interface Tap {
  control: unknown;
  action?: string;
  time: number;
  x: number;
  y: number;
}

/** The latest tap that a control acted on. */
let lastTap: Tap | undefined;

/** Undefined for a press by keyboard or screen reader, which has no position. */
function tapOf({ currentTarget, nativeEvent, timeStamp }: GestureResponderEvent): Tap | undefined {
  // On the web, Enter on a tab or a switch passes the bare DOM event.
  if (!nativeEvent) return undefined;
  const { pageX: x, pageY: y, timestamp } = nativeEvent;
  // Some browsers report the control's centre for a key press, but its click count is always 0.
  const isClickless = 'detail' in nativeEvent && nativeEvent.detail === 0;
  if (isClickless || !(x || y)) return undefined;
  // The event's own time: rendering what the first tap changed may delay the second tap's handler.
  return { control: currentTarget, time: timestamp ?? timeStamp, x, y };
}

/**
 * Whether this is the second tap of a double tap that began on another control, or on this one while
 * it did something else. If so, what it would do has only just appeared under the finger: it is the
 * next row, was beneath a menu, or says "Following" where it said "Follow".
 */
export function isStrayTap(event: GestureResponderEvent, action?: string): boolean {
  if (!lastTap) return false;
  if (event.currentTarget === lastTap.control && action === lastTap.action) return false;
  const tap = tapOf(event);
  return (
    tap !== undefined &&
    tap.time - lastTap.time < doubleTapTime &&
    Math.hypot(tap.x - lastTap.x, tap.y - lastTap.y) < doubleTapDistance
  );
}

/**
 * Wraps a press handler so that it ignores stray taps. Repeated taps on one control all count, unless
 * its `action` changes in between.
 */
export function unlessStrayTap(
  onPress: (event: GestureResponderEvent) => unknown,
  action?: string,
) {
  return (event: GestureResponderEvent): void => {
    if (isStrayTap(event, action)) {
      // On the web, a link would otherwise still be followed.
      event.preventDefault();
      return;
    }
    const tap = tapOf(event);
    lastTap = tap && { ...tap, action };
    onPress(event);
  };
}
