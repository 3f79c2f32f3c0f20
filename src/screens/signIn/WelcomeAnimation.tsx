import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';
import { colours } from '@/core/theme';

/**
 * The icon bubbles around the logo. Positions, measured from the centre, and sizes are fractions of
 * the picture's width.
 */
const bubbles = [
  {
    icon: 'M3.5 15v-3a8.5 8.5 0 0 1 17 0v3M5.5 14H7a1.5 1.5 0 0 1 1.5 1.5v3A1.5 1.5 0 0 1 7 20H5.5a2 2 0 0 1-2-2v-2a2 2 0 0 1 2-2zM18.5 14H17a1.5 1.5 0 0 0-1.5 1.5v3A1.5 1.5 0 0 0 17 20h1.5a2 2 0 0 0 2-2v-2a2 2 0 0 0-2-2z',
    colour: colours.podcasterPurple,
    x: -0.3,
    y: -0.27,
    size: 0.2,
  },
  {
    icon: 'M12 20.5C5.2 16.2 3 12.6 3 9a4.8 4.8 0 0 1 9-2.3A4.8 4.8 0 0 1 21 9c0 3.6-2.2 7.2-9 11.5z',
    colour: colours.followIconColour,
    x: 0.32,
    y: -0.21,
    size: 0.16,
  },
  {
    icon: 'M6 4h12a3 3 0 0 1 3 3v6a3 3 0 0 1-3 3h-5.5L8 20v-4H6a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3zM8 8.5h8M8 11.8h5',
    colour: colours.usernameBlue,
    x: 0.33,
    y: 0.19,
    size: 0.2,
  },
  {
    icon: 'M12 3.5l2.65 5.35 5.9.86-4.27 4.16 1 5.88L12 16.97l-5.28 2.78 1-5.88L3.45 9.71l5.9-.86z',
    colour: colours.introduceIconColour,
    x: -0.37,
    y: 0.08,
    size: 0.14,
  },
  {
    icon: 'M12 3a3 3 0 0 1 3 3v5.5a3 3 0 0 1-6 0V6a3 3 0 0 1 3-3zM5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v3M9 21h6',
    colour: colours.emailIconColour,
    x: -0.19,
    y: 0.34,
    size: 0.17,
  },
];

/** The line that joins the logo's two dots (the listeners), in a 100 × 100 viewBox. */
const line = { path: 'M69.94 18.7A22 22 0 1 0 50 50A22 22 0 1 1 30.06 81.3', length: 190 };
const listeners = [
  { x: 50, y: 28 },
  { x: 50, y: 72 },
];

const discWidth = 0.67;
const markWidth = 0.5;

/** The height of the buttons below, which a low window must have room for too, in points. */
const footHeight = 170;

/** Draws the line between the logo's two dots, then brings in the icon bubbles around the logo. */
export function WelcomeAnimation() {
  const shown = useWindowDimensions();
  const width = Math.min(shown.width, shown.height - footHeight);
  const { drawing, arrival, drift } = useWelcome();
  const disc = discWidth * width;
  const mark = markWidth * width;
  return (
    <View aria-hidden pointerEvents="none" style={[styles.field, { height: width, width }]}>
      <View style={[styles.disc, { borderRadius: disc / 2, height: disc, width: disc }]} />
      <Svg height={mark} style={styles.mark} viewBox="0 0 100 100" width={mark}>
        <AnimatedPath
          d={line.path}
          fill="none"
          stroke={colours.logoBlack}
          strokeDasharray={[line.length, line.length]}
          strokeDashoffset={drawing.interpolate({
            inputRange: [0, 1],
            outputRange: [line.length, 0],
          })}
          strokeLinecap="round"
          strokeWidth={11}
        />
        {listeners.map(({ x, y }) => (
          <Circle cx={x} cy={y} fill={colours.logoBlack} key={y} r={8} />
        ))}
      </Svg>
      {bubbles.map((bubble, index) => (
        <Animated.View
          key={bubble.colour}
          style={[
            styles.bubble,
            bubbleLayout(bubble, width),
            bubbleMotion({ arrival, drift, index, x: bubble.x * width, y: bubble.y * width }),
          ]}
        >
          <Svg height="56%" viewBox="0 0 24 24" width="56%">
            <Path
              d={bubble.icon}
              fill="none"
              stroke={colours.logoBlack}
              strokeLinecap="round"
              strokeLinejoin="round"
              strokeWidth={1.7}
            />
          </Svg>
        </Animated.View>
      ))}
    </View>
  );
}

const AnimatedPath = Animated.createAnimatedComponent(Path);

function useWelcome() {
  const [values] = useState(() => {
    const start = isMotionReduced() ? 1 : 0;
    return {
      drawing: new Animated.Value(start),
      arrival: new Animated.Value(start),
      drift: new Animated.Value(0),
    };
  });
  useEffect(() => {
    if (isMotionReduced()) return;
    const { drawing, arrival, drift } = values;
    const run = (value: Animated.Value, duration: number, options = {}) =>
      Animated.timing(value, {
        toValue: 1,
        duration,
        easing: Easing.linear,
        // On the web, lists render no more rows until all interactions have ended.
        isInteraction: false,
        useNativeDriver,
        ...options,
      });
    const welcome = Animated.parallel([
      run(drawing, 1100, {
        delay: 200,
        easing: Easing.inOut(Easing.cubic),
        useNativeDriver: false,
      }),
      Animated.sequence([
        run(arrival, 1500, { delay: 700 }),
        Animated.loop(run(drift, 5000), { iterations: 12 }),
      ]),
    ]);
    welcome.start();
    return () => welcome.stop();
  }, [values]);
  return values;
}

type Bubble = (typeof bubbles)[number];

function bubbleLayout({ colour, x, y, size }: Bubble, width: number) {
  const side = size * width;
  return {
    backgroundColor: colour,
    borderRadius: side / 2,
    height: side,
    left: (0.5 + x) * width - side / 2,
    top: (0.5 + y) * width - side / 2,
    width: side,
  };
}

interface Movement {
  arrival: Animated.Value;
  drift: Animated.Value;
  index: number;
  /** The offset from the centre, in points. */
  x: number;
  y: number;
}

/** The bubbles move out from the centre one after another, and then sway. */
function bubbleMotion({ arrival, drift, index, x, y }: Movement) {
  const begin = index * 0.14;
  const along = (start: number, beyond: number, end: number) =>
    arrival.interpolate({
      inputRange: [begin, begin + 0.28, begin + 0.44],
      outputRange: [start, beyond, end],
      extrapolate: 'clamp',
    });
  const sway = index % 2 === 0 ? 4 : -4;
  const swaying = drift.interpolate({
    inputRange: [0, 0.25, 0.5, 0.75, 1],
    outputRange: [0, sway, 0, -sway, 0],
  });
  return {
    opacity: along(0, 1, 1),
    transform: [
      { translateX: along(-x / 2, x / 20, 0) },
      { translateY: Animated.add(along(-y / 2, y / 20, 0), swaying) },
      { scale: along(0.3, 1.1, 1) },
    ],
  };
}

const styles = StyleSheet.create({
  field: { alignItems: 'center', justifyContent: 'center' },
  disc: { backgroundColor: colours.splashYellow, position: 'absolute' },
  mark: { position: 'absolute' },
  bubble: {
    alignItems: 'center',
    borderColor: colours.white,
    borderWidth: 3,
    justifyContent: 'center',
    position: 'absolute',
  },
});
