import { StyleSheet } from 'react-native';
import { CorValues, textStyle } from '@/core/theme';

export const coverSize = 70;
export const rankChangeSize = 34;

const { halfPadding, padding } = CorValues;

/** Shared by a chart row and its placeholder, so the layout doesn't shift when the row loads. */
export const leaderboardStyles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingHorizontal: padding,
    paddingVertical: halfPadding,
  },
  rank: { ...textStyle('large-bold-black'), width: 32 },
  item: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  title: { ...textStyle('large-bold-black'), lineHeight: 20 },
  subtitle: { ...textStyle('large-regular-darkTextGrey'), lineHeight: 20 },
  line: { flexDirection: 'row' },
  shrinks: { flexShrink: 1 },
  whole: { flexShrink: 0 },
  mark: { marginLeft: halfPadding },
});
