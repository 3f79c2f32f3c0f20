import type { ReactNode } from 'react';
import type { ImageRequireSource } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import type { NavigationHandle } from '@/core/navigation';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import { images } from '@/ui_kit/images/images';

interface Props {
  heading: string;
  icon?: ImageRequireSource;
  navigation: NavigationHandle;
  /** Rendered at the right end of the header. */
  action?: ReactNode;
  children: ReactNode;
}

/** The layout of the pages that open from a group's page. */
export function GroupSubpage({
  heading,
  icon = images['final-images/friends-listened.png'],
  navigation,
  action,
  children,
}: Props) {
  const isCramped = useNarrowWindow() && action !== undefined;
  return (
    <PageContainer>
      <SmallImageHeader
        fontSize={isCramped ? 16 : undefined}
        hasRule
        heading={heading}
        imageSource={icon}
        navigation={navigation}
        rightElement={action}
      />
      {children}
    </PageContainer>
  );
}
