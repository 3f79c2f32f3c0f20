import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { Touchable } from '@/core/touch/Touchable';

interface Props extends Omit<PressableProps, 'style' | 'disabled'> {
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * A button without a look of its own: it fades while it is held. A disabled one is no
 * button, and so has no name.
 */
export function PressArea({ disabled = false, style, 'aria-label': name, ...props }: Props) {
  return (
    <Touchable
      accessible={!disabled}
      aria-label={disabled && !props.role ? undefined : name}
      disabled={disabled}
      role={disabled ? undefined : 'button'}
      style={({ pressed }) => [style, pressed && held]}
      {...props}
    />
  );
}

const held = { opacity: 0.5 };
