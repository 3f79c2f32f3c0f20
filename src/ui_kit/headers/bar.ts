import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import type { RightSlotProps } from './RightSlot';

/** What `PageHeader` and `TitleHeader` have in common. */
export interface BarProps extends RightSlotProps {
  onBack?: () => void;
  title?: string;
  /** Takes the place of the title. */
  children?: ReactNode;
  alignTitle?: TextStyle['textAlign'];
  /** Puts the back arrow as low beside children as beside a title. */
  centerBackButton?: boolean;
  headerBgColour?: string;
  style?: StyleProp<ViewStyle>;
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colours.headerGrey,
    // A page that wants the line gives its width.
    borderBottomColor: colours.iconGrey,
    flexDirection: 'row',
  },
  lowArrow: { alignSelf: 'stretch', paddingHorizontal: padding, paddingVertical: padding },
  highArrow: { alignSelf: 'stretch', paddingHorizontal: padding, paddingVertical: padding / 2 },
});

export const { bar } = styles;

export const backArrowBox = (isLow: boolean) => (isLow ? styles.lowArrow : styles.highArrow);
