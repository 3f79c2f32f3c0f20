import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { CommonStyles } from '../CommonStyles';
import type { PictureSource } from '../images/AppImage';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

/** What all blocks take that stand in for the rows of a list. */
export interface EmptyBlockProps {
  /** Draws a spinner in place of all the rest. */
  loading?: boolean;
  imageSource?: PictureSource | null;
  big?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

interface Props extends EmptyBlockProps {
  badgeColour?: ColorValue;
}

/** A round badge over what its user draws. */
export function EmptyBlock({
  loading = false,
  imageSource = images['final-images/follow-icon-black.png'],
  badgeColour,
  big = false,
  style,
  children,
}: Props) {
  const badge = big ? CommonStyles.largeBadge : CommonStyles.smallBadge;
  return (
    <View style={[styles.box, style]}>
      {loading ? (
        <ActivityIndicator aria-label="Loading" color={colours.darkGrey} size="small" />
      ) : (
        <>
          <View style={[badge, styles.badge, { backgroundColor: badgeColour }]}>
            <ScaledIcon size={CorValues.pictureIconSize} source={imageSource} />
          </View>
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: CorValues.padding,
  },
  badge: { marginBottom: CorValues.halfPadding },
});
