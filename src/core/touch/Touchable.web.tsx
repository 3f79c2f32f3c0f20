import { type KeyDownEvent, Pressable, type PressableProps, View } from 'react-native';
import { unlessStrayTap } from './doubleTap';
import type { TouchableProps } from './Touchable';

/**
 * Adds what `Pressable` lacks on the web: `hitSlop`, and activation by the space bar for roles
 * other than button, such as switches and radio buttons.
 */
export function Touchable({ children, hitSlop, onPress, action, ...props }: TouchableProps) {
  return (
    <Pressable
      {...props}
      onKeyDown={props.role === 'button' ? undefined : pressBySpace}
      onPress={onPress && unlessStrayTap(onPress, action)}
    >
      {(state) => (
        <>
          {hitSlop != null && <View style={{ position: 'absolute', ...beyond(hitSlop) }} />}
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}

function beyond(slop: NonNullable<PressableProps['hitSlop']>) {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return { top: -top, right: -right, bottom: -bottom, left: -left };
}

function pressBySpace(event: KeyDownEvent) {
  const { key, repeat } = event.nativeEvent as unknown as KeyboardEvent;
  if (key !== ' ') return;
  // The space bar would scroll the page.
  event.preventDefault();
  if (!repeat) (event.currentTarget as unknown as HTMLElement).click();
}
