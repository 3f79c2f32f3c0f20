import { StyleSheet } from 'react-native';
import { CorValues, colours, textStyle } from '@/core/theme';

/** What the home shell's tab bar and that of the pages over it share. */
export const tabBarStyles = StyleSheet.create({
  tabContainer: { backgroundColor: colours.tabGrey },
  tabMenu: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: CorValues.padding,
  },
  tabItemWrapper: { paddingVertical: CorValues.padding },
  tabItem: { alignItems: 'center', justifyContent: 'flex-end' },
  numberIcon: { position: 'absolute', right: 0, top: -3, zIndex: 1 },
  label: { ...textStyle('small-semiBold-tabGrey'), marginTop: CorValues.padding / 3 },
});
