/*
 * Renders the right end of a header in one of two ways: a given component in a plain view, or a
 * press area around an optional image.
 */
import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { ScaledIcon } from '../images/ScaledIcon';

export interface RightSlotProps {
  rightAction?: () => void;
  rightImage?: ImageRequireSource;
  /** The screen reader label of `rightImage`. */
  rightLabel?: string;
  /** Replaces `rightImage` and `rightAction`. */
  rightComponent?: ReactNode;
}

/** The right end of a header. */
export function RightSlot({ rightAction, rightImage, rightLabel, rightComponent }: RightSlotProps) {
  // Returning here keeps the component outside the press area, so pressing it doesn't run
  // `rightAction`; it has to bring its own handler.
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

/**
 * Both ways share this style. The minimum width keeps 40 points free even when the slot is empty,
 * and the automatic margin pushes it to the end of the row.
 */
const styles = StyleSheet.create({
  slot: {
    alignItems: 'flex-end',
    alignSelf: 'stretch',
    justifyContent: 'center',
    marginLeft: 'auto',
    minWidth: 40,
    paddingRight: CorValues.padding,
  },
});
