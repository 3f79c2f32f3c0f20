import { StyleSheet, type ViewStyle } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';

/** A CSS animation, which costs no JavaScript time. */
const styles = StyleSheet.create({
  pulse: {
    animationDuration: '2s',
    animationIterationCount: 'infinite',
    animationKeyframes: [{ '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } }],
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

/** A slowly pulsing opacity. */
export const usePulse = () => (isMotionReduced() ? undefined : styles.pulse);
