import type { GestureResponderEvent } from 'react-native';

/** Two taps are a double tap when they are at most so many milliseconds and points apart. */
const doubleTapTime = 300;
const doubleTapDistance = 24;

interface Tap {
  control: unknown;
  time: number;
  x: number;
  y: number;
}

/** The latest tap that a control acted on. */
let lastTap: Tap | undefined;

/** Undefined for a press by keyboard or screen reader, which has no position. */
function tapOf({ currentTarget, nativeEvent, timeStamp }: GestureResponderEvent): Tap | undefined {
  // In a browser, Enter on a tab or a switch hands over the bare DOM event.
  if (!nativeEvent) return undefined;
  const { pageX: x, pageY: y, timestamp } = nativeEvent;
  // Some browsers give such a press the middle of the control, but none counts it as a click.
  const isClickless = 'detail' in nativeEvent && nativeEvent.detail === 0;
  if (isClickless || !(x || y)) return undefined;
  // The event's own time: rendering what the first tap changed may delay the second tap's handler.
  return { control: currentTarget, time: timestamp ?? timeStamp, x, y };
}

/**
 * Whether this is the second tap of a double tap whose first went to another control. This control
 * has then only just come under the finger: it is the next row, or lay beneath a menu.
 */
export function isStrayTap(event: GestureResponderEvent): boolean {
  if (!lastTap || event.currentTarget === lastTap.control) return false;
  const tap = tapOf(event);
  return (
    tap !== undefined &&
    tap.time - lastTap.time < doubleTapTime &&
    Math.hypot(tap.x - lastTap.x, tap.y - lastTap.y) < doubleTapDistance
  );
}

/** Wraps a press handler so that it ignores stray taps. Repeated taps on one control all count. */
export function unlessStrayTap(onPress: (event: GestureResponderEvent) => unknown) {
  return (event: GestureResponderEvent): void => {
    if (isStrayTap(event)) {
      // A browser would still follow a link.
      event.preventDefault();
      return;
    }
    lastTap = tapOf(event);
    onPress(event);
  };
}
