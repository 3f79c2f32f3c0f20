import { StyleSheet } from 'react-native';
import { CorValues, colours, textStyle } from '@/core/theme';

/** Heights in points. `headerHeight` is the whole header that overlays the pages. */
export const tabHeight = 50;
const barHeight = 64;
const lineHeight = 1;
export const headerHeight = tabHeight + barHeight + lineHeight;

/** A result row with a hairline separator. */
export const resultRow = {
  alignItems: 'center',
  borderBottomColor: colours.sectionBorderColor,
  borderBottomWidth: StyleSheet.hairlineWidth,
  flexDirection: 'row',
  gap: 12,
  marginHorizontal: CorValues.padding,
} as const;

export const SearchResultStyles = StyleSheet.create({
  list: { backgroundColor: colours.white, flex: 1 },
  // The field has uneven margins; this centres it between the tabs and the separator.
  searchBar: {
    height: barHeight,
    justifyContent: 'flex-end',
    paddingBottom: 5,
    paddingHorizontal: CorValues.padding,
  },
  line: { backgroundColor: colours.sectionBorderColor, height: lineHeight },
  tabIcon: { height: 30, marginRight: 5, width: 30 },
  tabLabel: textStyle('large-regular-black'),
  currentTabLabel: textStyle('large-bold-black'),
});
