import type { ComponentProps } from 'react';
import { openSafeURL } from '@/core/addresses/links';
import { Text } from '@/core/text/Text';

export interface TextLinkProps extends Omit<ComponentProps<typeof Text>, 'onPress' | 'role'> {
  /** The URL. Omit it for a link within the app. */
  address?: string;
  /** Called in place of opening the URL. */
  onPress?: () => void;
}

/** An inline link within a `Text`. */
export const TextLink = ({ address, onPress, ...props }: TextLinkProps) => (
  <Text {...props} onPress={onPress ?? (() => address && openSafeURL(address))} role="link" />
);
