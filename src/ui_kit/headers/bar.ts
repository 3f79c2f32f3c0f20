import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import type { RightSlotProps } from './RightSlot';

/** What `PageHeader` and `TitleHeader` have in common. */
export interface BarProps extends RightSlotProps {
  onBack?: () => void;
  title?: string;
  /** Replaces the title. */
  children?: ReactNode;
  /** With children, positions the back arrow as low as it is beside a title. */
  centerBackButton?: boolean;
  headerBgColour?: string;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  alignTitle?: TextStyle['textAlign'];
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colours.headerGrey,
    // To show the bottom border, a page sets its width.
    borderBottomColor: colours.iconGrey,
    flexDirection: 'row',
  },
  lowArrow: { alignSelf: 'stretch', paddingHorizontal: padding, paddingVertical: padding },
  highArrow: { alignSelf: 'stretch', paddingHorizontal: padding, paddingVertical: padding / 2 },
});

export const { bar } = styles;

export const backArrowBox = (isLow: boolean) => (isLow ? styles.lowArrow : styles.highArrow);
