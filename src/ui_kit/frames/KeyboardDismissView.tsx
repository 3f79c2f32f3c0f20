import type { ReactNode } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Touchable } from '@/core/touch/Touchable';

/** Centres the fields of a form vertically. A tap beside them closes the keyboard. */
export function KeyboardDismissView({ children }: { children?: ReactNode }) {
  return (
    <Touchable accessible={false} onPress={Keyboard.dismiss} style={styles.box}>
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({ box: { flexGrow: 1, justifyContent: 'center' } });
