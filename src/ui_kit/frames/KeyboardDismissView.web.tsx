import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * A plain view: a browser blurs a field by itself, and a pressable around the fields would also
 * receive the clicks on them.
 */
export function KeyboardDismissView({ children }: { children?: ReactNode }) {
  return <View style={styles.box}>{children}</View>;
}

const styles = StyleSheet.create({ box: { flexGrow: 1, justifyContent: 'center' } });
