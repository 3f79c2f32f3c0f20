import type { ComponentProps } from 'react';
import { Pressable } from 'react-native';
import { platformIsIOS } from '../device/window';
import { unlessStrayTap } from './doubleTap';

export interface TouchableProps extends ComponentProps<typeof Pressable> {
  /** What a press does, for a button where that changes: a double tap then acts only once. */
  action?: string;
}

/** The app's one pressable: it ignores the second tap of a double tap on another control. */
export function Touchable({ onPress, action, role, ...props }: TouchableProps) {
  return (
    <Pressable
      // Otherwise TalkBack would stop at what isn't `accessible`, such as a mere picture.
      focusable={props.accessible}
      {...props}
      onPress={onPress && unlessStrayTap(onPress, action)}
      // VoiceOver doesn't know tabs.
      role={role === 'tab' && platformIsIOS() ? 'button' : role}
    />
  );
}
