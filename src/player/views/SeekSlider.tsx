import { useRef, useState } from 'react';
import { type GestureResponderEvent, type KeyDownEvent, StyleSheet, View } from 'react-native';
import { platformIsIOS } from '@/core/device/window';
import { latestRequest } from '@/core/requests/latestRequest';
import { colours, textStyle } from '@/core/theme';
import { isStrayTap } from '@/core/touch/doubleTap';
import { TimeText } from './TimeText';
import { playerTime, spokenTime } from './timeFormats';

interface Props {
  episodeID: number | null;
  // All in seconds; `totalDuration` is 0 until it is known.
  playedDuration: number;
  bufferedPosition: number;
  totalDuration: number;
  /** Seeks, and resolves when the seek has finished. */
  changePositionHandler: (position: number) => Promise<void>;
}

/**
 * In seconds. On iOS, which seeks during the drag, a thumb that rests at the end would finish the
 * episode.
 */
const endMargin = 2;

/** Seconds per arrow key press or screen reader gesture. */
const step = 15;

const steps: Record<string, number> = {
  ArrowLeft: -step,
  ArrowDown: -step,
  ArrowRight: step,
  ArrowUp: step,
  PageDown: -4 * step,
  PageUp: 4 * step,
  Home: Number.NEGATIVE_INFINITY,
};

/**
 * The playback position slider. iOS seeks during the drag, other platforms on release. The thumb
 * stays where it was released until the seek has finished. A drag ends with its episode.
 */
export function SeekSlider({
  episodeID,
  playedDuration,
  bufferedPosition,
  totalDuration,
  changePositionHandler,
}: Props) {
  const [drag, setDrag] = useState<{ position: number; episodeID: number | null } | null>(null);
  const [startRequest] = useState(latestRequest);
  const bar = useRef({ left: 0, width: 0 });
  // Not part of the state, because a quick tap may end before React has rendered its beginning.
  const touchedEpisode = useRef<number | null>(null);

  const isDragged = drag !== null && drag.episodeID === episodeID;
  const position = isDragged ? drag.position : playedDuration;
  const share = (time: number) =>
    `${totalDuration > 0 ? Math.min(Math.max(time / totalDuration, 0), 1) * 100 : 0}%` as const;

  const positionAt = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = bar.current;
    const part = (nativeEvent.pageX - left - inset) / (width - 2 * inset);
    const end = platformIsIOS() ? totalDuration - endMargin : totalDuration;
    return Math.round(Math.min(Math.max(part, 0) * totalDuration, end));
  };
  const isTouched = () => touchedEpisode.current === episodeID;
  const dragTo = (target: number) => {
    startRequest();
    setDrag({ position: target, episodeID });
    if (platformIsIOS()) changePositionHandler(target);
  };
  const release = async (target: number) => {
    const isLatest = startRequest();
    setDrag({ position: target, episodeID });
    await changePositionHandler(target);
    if (isLatest()) setDrag(null);
  };
  const move = (seconds: number) =>
    release(Math.min(Math.max(position + seconds, 0), Math.max(totalDuration - 1, 0)));

  const isReady = totalDuration > 0;
  const takesTouch = (event: GestureResponderEvent) => isReady && !isStrayTap(event);
  return (
    <View>
      <View
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        // VoiceOver doesn't know `role="slider"`.
        accessibilityRole="adjustable"
        accessible
        aria-disabled={!isReady}
        aria-label="Position"
        aria-valuemax={Math.round(totalDuration)}
        aria-valuemin={0}
        aria-valuenow={Math.round(position)}
        aria-valuetext={`${spokenTime(position)} of ${spokenTime(totalDuration)}`}
        onAccessibilityAction={({ nativeEvent }) =>
          move(nativeEvent.actionName === 'increment' ? step : -step)
        }
        // Otherwise VoiceOver's double tap would touch the middle of the bar.
        onAccessibilityTap={() => {}}
        onKeyDown={(event: KeyDownEvent) => {
          const seconds = steps[event.nativeEvent.key];
          if (seconds === undefined) return;
          event.preventDefault();
          move(seconds);
        }}
        onLayout={({ nativeEvent }) => {
          bar.current.width = nativeEvent.layout.width;
        }}
        onMoveShouldSetResponder={takesTouch}
        onResponderGrant={(event) => {
          bar.current.left = event.nativeEvent.pageX - event.nativeEvent.locationX;
          touchedEpisode.current = episodeID;
          dragTo(positionAt(event));
        }}
        onResponderMove={(event) => isTouched() && dragTo(positionAt(event))}
        onResponderRelease={(event) => (isTouched() ? release(positionAt(event)) : setDrag(null))}
        onResponderTerminate={() => setDrag(null)}
        onResponderTerminationRequest={() => false}
        onStartShouldSetResponder={takesTouch}
        style={styles.slider}
        tabIndex={0}
      >
        <View style={styles.bar}>
          <View style={[styles.part, styles.buffered, { width: share(bufferedPosition) }]} />
          <View style={[styles.part, styles.played, { width: share(position) }]} />
          <View style={[styles.thumb, isDragged && styles.dragged, { left: share(position) }]} />
        </View>
      </View>
      <View style={styles.labels}>
        <TimeText style={styles.label} time={isReady ? playerTime(position) : unknown} />
        <TimeText
          style={styles.label}
          time={`- ${isReady ? playerTime(totalDuration - position) : unknown}`}
        />
      </View>
    </View>
  );
}

const unknown = '--:--';

/** Points between the ends of the slider and of its bar, so that the thumb isn't clipped. */
const inset = 8;
const thumbSize = 16;

const styles = StyleSheet.create({
  // Without `userSelect`, dragging with a mouse would select the text around the slider.
  slider: { height: 40, justifyContent: 'center', paddingHorizontal: inset, userSelect: 'none' },
  // The thumb must not be the touch target, because `locationX` has to be relative to the slider.
  bar: {
    backgroundColor: colours.lightGreyOutline,
    borderRadius: 1,
    height: 2,
    pointerEvents: 'none',
  },
  part: { borderRadius: 1, height: 2, left: 0, position: 'absolute' },
  buffered: { backgroundColor: colours.buttonInactiveGrey },
  played: { backgroundColor: colours.linkBlue },
  thumb: {
    backgroundColor: colours.hiddenReviewGrey,
    borderColor: colours.white,
    borderRadius: thumbSize / 2,
    borderWidth: 1,
    boxShadow: `0 1px 3px ${colours.black}59`,
    height: thumbSize,
    marginLeft: -thumbSize / 2,
    position: 'absolute',
    top: 1 - thumbSize / 2,
    width: thumbSize,
  },
  dragged: { transform: [{ scale: 1.3 }] },
  labels: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: -6,
    paddingHorizontal: inset,
  },
  label: { ...textStyle('small-medium-darkTextGrey'), fontVariant: ['tabular-nums'] },
});
