import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { Touchable } from './Touchable';

interface Props extends Omit<PressableProps, 'style' | 'disabled'> {
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A button without a look of its own: it fades while it is held. A disabled one is no button. */
export function PressArea({ disabled = false, style, ...props }: Props) {
  return (
    <Touchable
      accessible={!disabled}
      disabled={disabled}
      role={disabled ? undefined : 'button'}
      style={({ pressed }) => [style, pressed && held]}
      {...props}
    />
  );
}

const held = { opacity: 0.5 };
