import type { GestureResponderEvent } from 'react-native';
import { isSafeURL } from '@/core/addresses/links';
import { Text } from '@/core/text/Text';
import type { TextLinkProps } from './TextLink';

/** A real anchor element, which can be focused, copied, and opened in another window. */
export function TextLink({ address, onPress, ...props }: TextLinkProps) {
  const pressed = (event: GestureResponderEvent | KeyboardEvent) => {
    if (!onPress) return;
    event.preventDefault();
    // The link may be inside a pressable card.
    event.stopPropagation();
    onPress();
  };
  const link =
    address && isSafeURL(address)
      ? {
          href: address,
          hrefAttrs: {
            rel: 'noopener noreferrer',
            target: /^http/i.test(address) ? '_blank' : '_self',
          },
        }
      : {
          role: 'link' as const,
          onKeyDown: (event: KeyboardEvent) => event.key === 'Enter' && pressed(event),
        };
  return <Text {...props} {...link} onPress={pressed} />;
}
