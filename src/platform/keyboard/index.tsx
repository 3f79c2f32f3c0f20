import type { Ref } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';
import type { AboveKeyboardProps, FieldScrollProps, OnKeyboardProps } from './types';

export { KeyboardProvider } from 'react-native-keyboard-controller';

export const AboveKeyboard = ({ spare = 0, children }: AboveKeyboardProps) => (
  // Without `automaticOffset` the view measures itself against its parent, not the window, and
  // lifts too little.
  <KeyboardAvoidingView
    automaticOffset
    behavior="padding"
    keyboardVerticalOffset={-spare}
    style={styles.all}
  >
    {children}
  </KeyboardAvoidingView>
);

export const FieldScroll = ({ room = 100, ref, ...scroll }: FieldScrollProps) => (
  <KeyboardAwareScrollView
    {...scroll}
    bottomOffset={room}
    ref={ref as Ref<KeyboardAwareScrollViewRef>}
  />
);

export const OnKeyboard = ({ fromBottom, children }: OnKeyboardProps) => (
  <KeyboardStickyView offset={{ opened: fromBottom }}>{children}</KeyboardStickyView>
);

/** Whether a text field has the focus. */
export const isWriting = () => Boolean(TextInput.State.currentlyFocusedInput());

const styles = StyleSheet.create({ all: { flex: 1 } });
