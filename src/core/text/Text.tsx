import { type ComponentProps, createContext, useContext } from 'react';
import { Text as NativeText, TextInput as NativeTextInput } from 'react-native';
import { device } from '@/platform/device';
import { unlessStrayTap } from '../touch/doubleTap';

// Import `Text` and `TextInput` from here, not from react-native: they ignore the system's font
// scale, and the layouts depend on that.

export function Text({ onPress, ...props }: ComponentProps<typeof NativeText>) {
  return (
    <NativeText allowFontScaling={false} {...props} onPress={onPress && unlessStrayTap(onPress)} />
  );
}

/** The role of a button inside a text, where Android exposes only links. */
export const inlineButton = device.system === 'android' ? 'link' : 'button';

// react-native-web reads only the older `blurOnSubmit`.
const keepFocus = { submitBehavior: 'submit', blurOnSubmit: false } as const;

/** True while a form is being sent: what was typed then would be lost when its page closes. */
export const AreFieldsLocked = createContext(false);
export const lockedField = { opacity: 0.5 };

/**
 * A field with `onSubmitEditing` keeps the focus after the return key, so that rejected text can be
 * corrected at once. The handler dismisses the keyboard when it accepts the text.
 */
export function TextInput(props: ComponentProps<typeof NativeTextInput>) {
  const isLocked = useContext(AreFieldsLocked);
  return (
    <NativeTextInput
      allowFontScaling={false}
      readOnly={isLocked}
      {...(props.onSubmitEditing && keepFocus)}
      {...props}
      style={[props.style, isLocked && lockedField]}
    />
  );
}
