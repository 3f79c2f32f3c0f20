import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';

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

/** What `PageHeader` and `TitleHeader` have in common. */
export const { bar } = styles;

export const backArrowBox = (isLow: boolean) => (isLow ? styles.lowArrow : styles.highArrow);
