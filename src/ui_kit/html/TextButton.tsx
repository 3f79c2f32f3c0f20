import type { ComponentProps } from 'react';
import { Text } from '@/core/Text';

export interface TextButtonProps extends Omit<ComponentProps<typeof Text>, 'onPress' | 'role'> {
  onPress: () => void;
}

/** A word inside of a text that does something. */
export const TextButton = (props: TextButtonProps) => <Text {...props} role="button" />;
