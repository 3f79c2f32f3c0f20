import { StyleSheet, type ViewStyle } from 'react-native';
import { CorValues, colours } from '@/core/theme';

const { padding, borderRadius } = CorValues;

/** The style of a round picture of the given diameter. */
export const badge = (size: number) =>
  ({
    alignItems: 'center',
    borderRadius: size / 2,
    height: size,
    justifyContent: 'center',
    width: size,
  }) satisfies ViewStyle;

/** Styles shared by pages and components. To override one, list your own style after it. */
export const CommonStyles = StyleSheet.create({
  // A title and its link above a row of tiles.
  sectionHeading: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding,
    paddingBottom: (padding * 2) / 3,
  },
  scroll: { paddingBottom: padding },
  items: { flexDirection: 'row', paddingLeft: padding },

  // One tile in a row of tiles.
  item: { flexDirection: 'row', marginRight: padding },
  itemLink: { flexDirection: 'row' },
  itemWrap: { alignItems: 'flex-start', justifyContent: 'flex-start' },
  image: { backgroundColor: colours.white, borderRadius },
  title: { marginTop: padding / 2, maxWidth: 120 },
  description: { marginTop: padding / 8, maxWidth: 120 },

  // A row of a list, with a hairline below it.
  ruledRow: {
    alignItems: 'center',
    borderBottomColor: colours.iconGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: padding,
  },

  horizontalMenuItem: {
    alignItems: 'center',
    borderTopColor: colours.iconGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    padding,
  },
  horizontalMenuItemText: { flex: 1 },

  pillButton: {
    alignItems: 'center',
    borderRadius: 2 * padding,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingVertical: padding / 2,
  },
  plainButton: {
    borderColor: colours.blueGrey,
    borderRadius,
    paddingHorizontal: padding,
    paddingVertical: padding / 3,
  },

  tag: {
    alignItems: 'center',
    backgroundColor: colours.defaultGrey,
    borderRadius: padding,
    flexDirection: 'row',
    margin: padding / 4,
    padding: padding / 2,
  },
  tagImage: { height: 6, width: 6 },

  centeredContentContainer: { alignItems: 'center', flex: 1, justifyContent: 'center' },

  tinyBadge: badge(CorValues.tinyBadge),
  extraSmallBadge: badge(CorValues.extraSmallBadge),
  smallBadge: badge(CorValues.smallBadge),
  mediumBadge: badge(CorValues.mediumBadge),
  largeBadge: badge(CorValues.largeBadge),
});

/** The side padding of single-question pages, such as the password page. */
export const sidePadding = { paddingHorizontal: CorValues.onBoardingPadding };

// Not used by the app yet.

/** The heading above a list of people to follow. */
export const UserListHeadingStyles = StyleSheet.create({
  headingRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  viewAllLink: {},
});
