import type { ComponentProps } from 'react';
import { openSafeAddress } from '@/core/addresses/links';
import { Text } from '@/core/text/Text';

export interface TextLinkProps extends Omit<ComponentProps<typeof Text>, 'onPress' | 'role'> {
  /** None for a link within the app. */
  address?: string;
  /** What a press does in place of opening the address. */
  onPress?: () => void;
}

/** A link inside of a text. */
export const TextLink = ({ address, onPress, ...props }: TextLinkProps) => (
  <Text {...props} onPress={onPress ?? (() => address && openSafeAddress(address))} role="link" />
);
