import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { ImageHeader } from './ImageHeader';

interface Props extends Omit<ComponentProps<typeof ImageHeader>, 'onBack' | 'style'> {
  navigation: NavigationHandle;
  /** A thin line sets it off from the page. */
  hasRule?: boolean;
}

/** The way back, and a small picture in a badge beside the heading. */
export const SmallImageHeader = ({ navigation, hasRule = false, ...header }: Props) => (
  <ImageHeader
    leftImageScale={1}
    smallLeftImage
    {...header}
    onBack={() => goBackPage(1, navigation)}
    style={hasRule && styles.rule}
  />
);

const styles = StyleSheet.create({
  rule: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
