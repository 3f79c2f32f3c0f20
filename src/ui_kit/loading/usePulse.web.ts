import { StyleSheet, type ViewStyle } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';

/** The browser's own animation, which takes no time from the page's script. */
const styles = StyleSheet.create({
  pulse: {
    animationDuration: '2s',
    animationIterationCount: 'infinite',
    animationKeyframes: [{ '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } }],
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});

/** A slow fade and back. */
export const usePulse = () => (isMotionReduced() ? undefined : styles.pulse);
