import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { CorValues, colours } from '@/core/theme';
import { ImageHeader } from './ImageHeader';

interface Props
  extends Omit<
    ComponentProps<typeof ImageHeader>,
    'onBack' | 'style' | 'buttonStyles' | 'backButtonStyles'
  > {
  navigation: NavigationHandle;
  /** A thin line sets it off from the page. */
  hasRule?: boolean;
}

/** The way back, and a small picture in a badge beside the heading. */
export const SmallImageHeader = ({ navigation, hasRule = false, ...header }: Props) => (
  <ImageHeader
    backButtonStyles={styles.back}
    buttonStyles={styles.side}
    leftImageScale={1}
    smallLeftImage
    textAlign="left"
    {...header}
    onBack={() => goBackPage(1, navigation)}
    style={hasRule && styles.rule}
  />
);

const styles = StyleSheet.create({
  // The badge follows the arrow, and the heading gets the room at the right where it needs it.
  side: { flexBasis: 'auto', flexShrink: 0, minWidth: 0, paddingLeft: 4 },
  back: { flexGrow: 0, minWidth: 48, paddingLeft: CorValues.padding },
  rule: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
