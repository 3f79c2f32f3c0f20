import { StyleSheet } from 'react-native';
import { CorValues, colours, textStyle } from '@/core/theme';

/** What the home shell's tab bar and that of the pages over it share. */
export const tabBarStyles = StyleSheet.create({
  tabContainer: { backgroundColor: colours.tabGrey },
  tabMenu: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingHorizontal: CorValues.padding,
  },
  tabItemWrapper: { flex: 1, paddingVertical: CorValues.padding },
  // The system's own keys leave room enough.
  aboveKeys: { paddingBottom: 6 },
  tabItem: { alignItems: 'center', justifyContent: 'flex-end' },
  // At the right of the icon, also where the item is much wider.
  numberIcon: { left: '50%', marginLeft: 3, position: 'absolute', top: -3, zIndex: 1 },
  label: { ...textStyle('small-semiBold-tabGrey'), marginTop: CorValues.padding / 3 },
});
