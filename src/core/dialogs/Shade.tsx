import { Animated, StyleSheet } from 'react-native';
import { colours } from '../theme';

/** Dims the screen below a dialog. */
export function Shade({ entrance }: { entrance: Animated.Value }) {
  return <Animated.View style={[styles.shade, { opacity: entrance }]} />;
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: `${colours.black}66` },
});
