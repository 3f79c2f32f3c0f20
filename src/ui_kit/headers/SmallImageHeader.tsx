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
  /** Adds a thin line below the header. */
  hasRule?: boolean;
}

/** A header with a back arrow, and a small image in a badge beside the heading. */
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
  // The badge sits right after the arrow, and a long heading may use the space on the right.
  side: { flexBasis: 'auto', flexShrink: 0, minWidth: 0, paddingLeft: 4 },
  back: { flexGrow: 0, minWidth: 48, paddingLeft: CorValues.padding },
  rule: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
