import type { ComponentProps } from 'react';
import { Text as NativeText, TextInput as NativeTextInput } from 'react-native';
import { unlessStrayTap } from '../touch/doubleTap';

// Import `Text` and `TextInput` from here, not from react-native: they ignore the system's font
// scale, and the layouts depend on that.

export function Text({ onPress, ...props }: ComponentProps<typeof NativeText>) {
  return (
    <NativeText allowFontScaling={false} {...props} onPress={onPress && unlessStrayTap(onPress)} />
  );
}

export function TextInput(props: ComponentProps<typeof NativeTextInput>) {
  return <NativeTextInput allowFontScaling={false} {...props} />;
}
