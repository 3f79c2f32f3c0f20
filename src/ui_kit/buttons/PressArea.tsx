import type { StyleProp, ViewStyle } from 'react-native';
import { Touchable, type TouchableProps } from '@/core/touch/Touchable';

interface Props extends Omit<TouchableProps, 'style' | 'disabled'> {
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * An unstyled button that fades while pressed. When disabled, it has no button role or label for
 * screen readers.
 */
export function PressArea({ disabled = false, style, 'aria-label': name, ...props }: Props) {
  return (
    <Touchable
      accessible={!disabled}
      aria-label={disabled && !props.role ? undefined : name}
      disabled={disabled}
      role={disabled ? undefined : 'button'}
      style={({ pressed }) => [style, pressed && faded]}
      {...props}
    />
  );
}

const faded = { opacity: 0.5 };
