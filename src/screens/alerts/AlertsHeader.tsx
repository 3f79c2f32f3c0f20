import { type ImageRequireSource, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';

interface Props {
  heading: string;
  icon: ImageRequireSource;
  navigation: NavigationHandle;
}

/** Of the pages that the notifications centre leads to. */
export const AlertsHeader = ({ heading, icon, navigation }: Props) => (
  <SmallImageHeader
    backButtonStyles={styles.back}
    buttonStyles={styles.side}
    heading={heading}
    imageSource={icon}
    navigation={navigation}
    textAlign="left"
  />
);

const styles = StyleSheet.create({
  // The room at the right is the heading's, where it needs it.
  side: { minWidth: 0, paddingHorizontal: 4 },
  back: { flexBasis: 'auto', flexGrow: 0, flexShrink: 0, minWidth: 48, paddingHorizontal: 16 },
});
