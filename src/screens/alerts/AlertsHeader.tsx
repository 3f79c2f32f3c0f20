import { type ImageRequireSource, StyleSheet } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';

interface Props {
  heading: string;
  icon: ImageRequireSource;
  navigation: NavigationHandle;
}

/** Of the pages that the notifications centre leads to. */
export const AlertsHeader = ({ heading, icon, navigation }: Props) => (
  <ImageHeader
    backButtonStyles={styles.back}
    buttonStyles={styles.side}
    heading={heading}
    imageSource={icon}
    leftImageScale={1}
    onBack={() => goBackPage(1, navigation)}
    smallLeftImage
    textAlign="left"
  />
);

const styles = StyleSheet.create({
  // The room at the right is the heading's, where it needs it.
  side: { minWidth: 0, paddingHorizontal: 4 },
  back: { flexBasis: 'auto', flexGrow: 0, flexShrink: 0, minWidth: 48, paddingHorizontal: 16 },
});
