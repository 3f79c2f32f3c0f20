import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { SectionHeading, type SectionHeadingProps } from '@/ui_kit/lists/SectionHeading';

/** The props that the Search tab passes to each of its cards. */
export interface CardProps {
  navigation: NavigationHandle;
  /** The lists are about to be requested, so an empty list counts as loading. */
  isDue?: boolean;
  /** The tab already shows an error for all its lists, so the card doesn't show its own. */
  isErrorShown?: boolean;
}

/** The frame of a card: its heading above, and a thin line below. */
export const Section = ({
  children,
  ...heading
}: SectionHeadingProps & { children: ReactNode }) => (
  <View style={styles.section}>
    <SectionHeading {...heading} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    paddingBottom: 12,
  },
});
