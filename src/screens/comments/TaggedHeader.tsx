import type { ComponentProps } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import { images } from '@/ui_kit/images/images';

interface Props extends Pick<ComponentProps<typeof SmallImageHeader>, 'headerWidth'> {
  heading: string;
  navigation: NavigationHandle;
}

/** The header of the pages that show comments. */
export const TaggedHeader = (header: Props) => (
  <SmallImageHeader {...header} hasRule imageSource={images['final-images/tagged-item-icon.png']} />
);
