import type { ComponentProps } from 'react';
import { Text as NativeText, TextInput as NativeTextInput } from 'react-native';
import { unlessStrayTap } from '../touch/doubleTap';

// The app's text keeps its size whatever the system's font-size setting; the layouts count on it.
// So every text and text field comes from here.

export function Text({ onPress, ...props }: ComponentProps<typeof NativeText>) {
  return (
    <NativeText allowFontScaling={false} {...props} onPress={onPress && unlessStrayTap(onPress)} />
  );
}

export function TextInput(props: ComponentProps<typeof NativeTextInput>) {
  return <NativeTextInput allowFontScaling={false} {...props} />;
}
