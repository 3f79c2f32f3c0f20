import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * A browser takes the focus from a field by itself. There a pressable around fields would hear the
 * taps on them too.
 */
export function KeyboardDismissView({ children }: { children?: ReactNode }) {
  return <View style={styles.box}>{children}</View>;
}

const styles = StyleSheet.create({ box: { flexGrow: 1, justifyContent: 'center' } });
