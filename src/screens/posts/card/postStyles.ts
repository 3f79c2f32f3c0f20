import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';

/** What a card and its placeholder have in common, so that one takes the other's place in peace. */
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
    // Its controls are higher than they look, and bring their own room.
    marginBottom: 2,
    marginTop: -8,
  },
});

export const controlHeight = 44;
