import { StyleSheet } from 'react-native';
import { CorValues, colours, textStyle } from '@/core/theme';

/** Shared by the tab bar of the home screen and that of the pages pushed over it. */
export const tabBarStyles = StyleSheet.create({
  tabContainer: { backgroundColor: colours.tabGrey },
  tabMenu: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingHorizontal: CorValues.padding,
  },
  tabItemWrapper: { flex: 1, paddingVertical: CorValues.padding },
  // The bottom safe-area inset already provides enough space.
  aboveKeys: { paddingBottom: 6 },
  tabItem: { alignItems: 'center', justifyContent: 'flex-end' },
  // Positioned from the centre, so that the badge stays beside the icon however wide the tab is.
  numberIcon: { left: '50%', marginLeft: 3, position: 'absolute', top: -3, zIndex: 1 },
  label: { ...textStyle('small-semiBold-tabGrey'), marginTop: CorValues.padding / 3 },
});
