import { Text } from '@/core/Text';
import type { TextButtonProps } from './TextButton';

/** A browser reaches it by keyboard too. */
export function TextButton(props: TextButtonProps) {
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    props.onPress();
  };
  const byKeyboard = { onKeyDown, tabIndex: 0 };
  return <Text {...props} {...byKeyboard} role="button" />;
}
