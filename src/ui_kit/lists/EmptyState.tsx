import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { CommonStyles } from '../CommonStyles';
import type { PictureSource } from '../images/AppImage';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

/** A pressable line that leads to a way of filling the list. */
interface Action {
  title: string;
  icon?: PictureSource;
  onPress: () => void;
  isBold?: boolean;
}

export interface EmptyStateProps {
  imageSource?: PictureSource | null;
  imageBackgroundColour?: ColorValue;
  big?: boolean;
  /** No fill for the badge, and a grey heading. */
  isQuiet?: boolean;
  heading?: string;
  subTitle?: string;
  action?: Action;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;

  // Not used by the app yet.

  /** Renders only a spinner. */
  loading?: boolean;
}

/** The icon, heading and optional action that an empty list shows. */
export function EmptyState({
  loading = false,
  imageSource = images['final-images/follow-icon-black.png'],
  imageBackgroundColour = colours.yellow,
  big = false,
  isQuiet = false,
  heading,
  subTitle,
  action,
  style,
  children,
}: EmptyStateProps) {
  if (loading) {
    return (
      <View aria-busy style={[styles.box, style]}>
        <ActivityIndicator aria-label="Loading" color={colours.darkGrey} size="small" />
      </View>
    );
  }
  const badge = big ? CommonStyles.largeBadge : CommonStyles.smallBadge;
  return (
    <View style={[styles.box, style]}>
      <View style={[badge, styles.badge, !isQuiet && { backgroundColor: imageBackgroundColour }]}>
        <ScaledIcon size={CorValues.pictureIconSize} source={imageSource} />
      </View>
      {heading ? (
        <Text role="heading" style={[isQuiet ? styles.quiet : styles.strong, styles.heading]}>
          {heading}
        </Text>
      ) : null}
      {subTitle ? (
        <Text style={[heading ? styles.underHeading : styles.alone, styles.subTitle]}>
          {subTitle}
        </Text>
      ) : null}
      {action && <ActionLine {...action} />}
      {children}
    </View>
  );
}

const ActionLine = ({ title, icon, onPress, isBold }: Action) => (
  <PressArea onPress={onPress} style={[styles.line, isBold ? styles.boldLine : styles.plainLine]}>
    {icon !== undefined && <ScaledIcon source={icon} style={styles.icon} />}
    <Text style={[isBold ? styles.boldAction : styles.plainAction, styles.action]}>{title}</Text>
  </PressArea>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: CorValues.padding },
  badge: { marginBottom: CorValues.halfPadding },
  heading: { marginTop: CorValues.halfPadding, textAlign: 'center' },
  strong: textStyle('extraLarge-bold-black'),
  quiet: textStyle('large-regular-tabTextGrey'),
  subTitle: { lineHeight: 18, marginVertical: CorValues.halfPadding, textAlign: 'center' },
  underHeading: textStyle('large-regular-headingBlack'),
  alone: textStyle('regular-regular-headingBlack'),
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  plainLine: { marginRight: 20, paddingVertical: 16 },
  boldLine: { paddingVertical: 24 },
  icon: { marginBottom: 3, marginRight: 10 },
  plainAction: textStyle('extraExtraLarge-semiBold-linkBlue'),
  boldAction: textStyle('extraLarge-bold-linkBlue'),
  action: {
    flexShrink: 1,
    lineHeight: 18,
    // The line height is smaller than the glyphs, and Android would clip their descenders.
    marginVertical: -3,
    paddingVertical: 3,
    textAlign: 'center',
  },
});
