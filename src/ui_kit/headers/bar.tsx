import type { ReactNode } from 'react';
import {
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { ScaledIcon } from '../images/ScaledIcon';

/** What `PageHeader` and `TitleHeader` have in common. */
export interface BarProps {
  onBack?: () => void;
  title?: string;
  /** Replaces the title. */
  children?: ReactNode;
  /** With children, positions the back arrow as low as it is beside a title. */
  centerBackButton?: boolean;
  rightAction?: () => void;
  rightImage?: ImageRequireSource;
  /** The screen reader label of `rightImage`. */
  rightLabel?: string;
  /** Replaces `rightImage` and `rightAction`. */
  rightComponent?: ReactNode;
  headerBgColour?: string;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  alignTitle?: TextStyle['textAlign'];
}

/** The right end of a header. */
export function RightSlot({ rightAction, rightImage, rightLabel, rightComponent }: BarProps) {
  if (rightComponent) return <View style={styles.slot}>{rightComponent}</View>;
  return (
    <PressArea
      aria-label={rightLabel}
      disabled={!rightAction}
      onPress={rightAction}
      style={styles.slot}
    >
      {rightImage && <ScaledIcon source={rightImage} />}
    </PressArea>
  );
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
  slot: {
    alignItems: 'flex-end',
    alignSelf: 'stretch',
    justifyContent: 'center',
    marginLeft: 'auto',
    minWidth: 40,
    paddingRight: padding,
  },
});

export const { bar } = styles;

export const backArrowBox = (isLow: boolean) => (isLow ? styles.lowArrow : styles.highArrow);
