import type { ComponentProps } from 'react';
import { Pressable } from 'react-native';
import { unlessStrayTap } from './doubleTap';

/** The app's one pressable: it ignores the second tap of a double tap on another control. */
export function Touchable({ onPress, ...props }: ComponentProps<typeof Pressable>) {
  return <Pressable {...props} onPress={onPress && unlessStrayTap(onPress)} />;
}
