import type { ReactNode } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SafeAreaStrip } from '@/ui_kit/frames/SafeAreaStrip';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import type { PictureSource } from '@/ui_kit/images/AppImage';

interface Props {
  heading: string;
  picture: PictureSource;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** Shared layout of the pages about a single post. */
export const PostFrame = ({ heading, picture, navigation, children }: Props) => (
  <PageContainer>
    <SmallImageHeader
      hasRule
      headerWidth="65%"
      heading={heading}
      imageSource={picture}
      navigation={navigation}
    />
    {children}
    <SafeAreaStrip colour={colours.white} edge="bottom" />
  </PageContainer>
);
