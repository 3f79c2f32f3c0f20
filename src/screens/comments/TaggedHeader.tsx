import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';

interface Props extends Pick<ComponentProps<typeof ImageHeader>, 'headerWidth' | 'textAlign'> {
  heading: string;
  navigation: NavigationHandle;
}

/** The head of the pages that show comments. */
export const TaggedHeader = ({ navigation, ...header }: Props) => (
  <ImageHeader
    {...header}
    imageSource={images['final-images/tagged-item-icon.png']}
    leftImageScale={1}
    onBack={() => goBackPage(1, navigation)}
    smallLeftImage
    style={styles.header}
  />
);

const styles = StyleSheet.create({
  header: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
