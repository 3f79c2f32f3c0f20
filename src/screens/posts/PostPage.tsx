import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SafeAreaStrip } from '@/ui_kit/frames/SafeAreaStrip';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import type { PictureSource } from '@/ui_kit/images/AppImage';

interface Props {
  heading: string;
  picture: PictureSource;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** The frame of the pages about one post. */
export const PostPage = ({ heading, picture, navigation, children }: Props) => (
  <PageContainer>
    <ImageHeader
      headerWidth="65%"
      heading={heading}
      imageSource={picture}
      leftImageScale={1}
      onBack={() => goBackPage(1, navigation)}
      smallLeftImage
      style={styles.header}
      textAlign={null}
    />
    {children}
    <SafeAreaStrip colour={colours.white} edge="bottom" />
  </PageContainer>
);

const styles = StyleSheet.create({
  header: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
