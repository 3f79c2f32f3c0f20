/*
 * Builds on `PageHeader` by passing a row of badge and title as its children, which take the place
 * of the title that `PageHeader` would render. Props not needed for that row, such as `onBack` and
 * `rightComponent`, are passed on unchanged.
 */
import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, type TextStyleKey, textStyle } from '@/core/theme';
import { badge } from '../CommonStyles';
import { ScaledIcon } from '../images/ScaledIcon';
import { PageHeader } from './PageHeader';

interface Props {
  title: string;
  titleStyle?: TextStyleKey;
  /** While undefined, the badge is rendered empty. */
  picture: ImageRequireSource | undefined;
  pictureSize?: number;
  badgeColour?: string;
  headerBgColour?: string;
  onBack: () => void;
  rightComponent?: ReactNode;
}

/**
 * Sizes both the circle and the limits of the icon in it, so the two change together and a large
 * `pictureSize` is still held to the badge.
 */
const diameter = 50;

/** A header with an icon in a circle before its title, and a line below. */
export function BadgeHeader({
  title,
  titleStyle = 'plainHeaderTitle-bold-headingBlack',
  picture,
  pictureSize,
  badgeColour,
  ...bar
}: Props) {
  // `centerBackButton` matters because there are children: without it, `PageHeader` would choose
  // the arrow box with half the vertical padding, and the arrow would sit too high beside the
  // badge.
  return (
    <PageHeader centerBackButton style={styles.bar} {...bar}>
      <View style={styles.content}>
        <View style={[styles.badge, { backgroundColor: badgeColour }]}>
          <ScaledIcon
            maxHeight={diameter}
            maxWidth={diameter}
            size={pictureSize}
            source={picture ?? null}
          />
        </View>
        <Text numberOfLines={1} role="heading" style={[textStyle(titleStyle), styles.title]}>
          {title}
        </Text>
      </View>
    </PageHeader>
  );
}

const styles = StyleSheet.create({
  bar: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  content: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    paddingVertical: CorValues.halfPadding,
  },
  badge: { ...badge(diameter), overflow: 'hidden' },
  title: { flexShrink: 1 },
});
