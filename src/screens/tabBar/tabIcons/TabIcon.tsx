/*
 * Draws a tab icon as up to three stacked layers: a yellow accent, the still lines and the moving
 * strokes. One animated value drives both the growth of the accent and the movement of the
 * strokes, so they stay in step. The keyframe lists are turned into interpolations of that value,
 * and the component starts no animation itself.
 */
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colours } from '@/core/theme';
import type { Motion, TabIconSource } from '.';

interface Props {
  source: TabIconSource;
  /** The progress of the selection animation, from 0 to 1. */
  progress: Animated.Value;
  isActive: boolean;
  /** The width and height, in points. */
  size: number;
}

/** An SVG icon animated by `progress`. */
export function TabIcon({ source, progress, isActive, size }: Props) {
  // The accent is rendered first so that the strokes lie on top of it. It exists only while the
  // tab is active, so it vanishes at once on deselection.
  const { accent, lines, moving, motion } = source;
  const drawing = (path: string) => <Drawing isActive={isActive} path={path} size={size} />;
  return (
    <View style={{ height: size, width: size }}>
      {isActive && (
        <Animated.View style={[StyleSheet.absoluteFill, growStyle(progress)]}>
          <Drawing isFilled path={accent} size={size} />
        </Animated.View>
      )}
      {lines !== '' && <View style={StyleSheet.absoluteFill}>{drawing(lines)}</View>}
      <Animated.View style={[StyleSheet.absoluteFill, motionStyle(progress, motion)]}>
        {drawing(moving)}
      </Animated.View>
    </View>
  );
}

interface DrawingProps {
  path: string;
  size: number;
  isActive?: boolean;
  isFilled?: boolean;
}

/**
 * `isFilled` wins over `isActive`: a filled drawing has no stroke, and an outline has no fill.
 */
const Drawing = ({ path, size, isActive, isFilled }: DrawingProps) => (
  <Svg height={size} viewBox="0 0 24 24" width={size}>
    <Path
      d={path}
      fill={isFilled ? colours.yellow : 'none'}
      stroke={isFilled ? 'none' : isActive ? colours.black : colours.tabTextGrey}
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeWidth={1.6}
    />
  </Svg>
);

/** Interpolates `progress` through evenly spaced keyframes. */
function keyframes<Value extends number | string>(progress: Animated.Value, values: Value[]) {
  // Three values give the stops 0, 0.5 and 1; six give steps of 0.2. At least two values are
  // needed, since a single one would divide 0 by 0.
  const inputRange = values.map((_, index) => index / (values.length - 1));
  return progress.interpolate({ inputRange, outputRange: values });
}

/**
 * The accent is fully opaque by the halfway point, at 0.95 of its size, and spends the second half
 * growing to 1. At progress 0.25 it has opacity 0.5 and scale 0.675.
 */
const growStyle = (progress: Animated.Value) => ({
  opacity: keyframes(progress, [0, 1, 1]),
  transform: [{ scale: keyframes(progress, [0.4, 0.95, 1]) }],
});

/**
 * Two equal keyframes, the shortest list that `keyframes` can spread from 0 to 1, for an axis that
 * doesn't move.
 */
const still = [0, 0];

const motionStyle = (progress: Animated.Value, { x = still, y = still, turn, pivot }: Motion) => ({
  transform: [
    { translateX: keyframes(progress, x) },
    { translateY: keyframes(progress, y) },
    { rotate: keyframes(progress, turn ?? ['0deg', '0deg']) },
  ],
  transformOrigin: pivot,
});
