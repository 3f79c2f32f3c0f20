import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';

/**
 * Shared by a post card and its placeholder, so that the layout doesn't jump when the post loads.
 */
export const postStyles = StyleSheet.create({
  card: {
    borderBottomColor: colours.defaultGrey,
    borderBottomWidth: 4,
    gap: 10,
    paddingHorizontal: CorValues.padding,
    paddingTop: 14,
  },
  header: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    // Offsets the padding that the buttons' tall touch targets already add.
    marginBottom: 2,
    marginTop: -8,
  },
});

export const controlHeight = 44;
