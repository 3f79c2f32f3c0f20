import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';

/** Wraps the fields of a form: a tap beside them closes the keyboard. */
export function KeyboardDismissView({ children }: { children?: ReactNode }) {
  return (
    <Pressable accessible={false} onPress={Keyboard.dismiss} style={styles.box}>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ box: { flexGrow: 1, justifyContent: 'center' } });
