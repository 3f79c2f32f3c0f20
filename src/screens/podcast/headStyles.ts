import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';

/** The grey at the top of a show's page, behind its cover. */
export const bandColour = '#E6E5E6';

/** Layout shared by a show's header and its placeholder. */
export const headStyles = StyleSheet.create({
  band: { backgroundColor: bandColour, paddingTop: 15 },
  identity: {
    backgroundColor: colours.white,
    flexDirection: 'row',
    gap: 12,
    padding: CorValues.padding,
    paddingTop: 0,
  },
});
