import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CorValues, colours } from '@/core/theme';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const fade = 32;

/** A footer below a list, with a gradient that fades out the rows above it. */
export const FloatingFoot = ({ children, style }: Props) => (
  <View style={[styles.foot, style]}>
    <View style={styles.fade} />
    {children}
  </View>
);

/** Content style for the list above a `FloatingFoot`, so that its last row clears the fade. */
export const clearOfFoot = { paddingBottom: fade };

const styles = StyleSheet.create({
  foot: { backgroundColor: colours.white, padding: CorValues.padding, paddingTop: 0 },
  fade: {
    backgroundImage: `linear-gradient(${colours.white}00, ${colours.white})`,
    height: fade,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: -fade,
  },
});
