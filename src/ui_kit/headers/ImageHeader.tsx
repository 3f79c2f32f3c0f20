/*
 * Renders a header as a row of up to three boxes: a back arrow or spacer, a middle part, and a box
 * at the right. `smallLeftImage` chooses the middle: `Row` sets a small badge, the heading and an
 * optional text button side by side, while `Picture` shows just the image, and the heading and
 * subtitle follow below. Props that `ImageHeader` doesn't name itself are handed to whichever of
 * the two is used, and their defaults are set there.
 */
import { memo, type ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { getAdjustedFontSize } from '@/core/device/window';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { badge } from '../CommonStyles';
import type { PictureSource } from '../images/AppImage';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { BackArrow } from './BackArrow';

/**
 * Shared by `ImageHeader`, `Picture` and `Row`, each of which reads just the props it uses. A prop
 * meant for the other form is therefore ignored without an error.
 */
interface Props {
  /** Without it, a spacer replaces the back arrow and keeps the image centred. */
  onBack?: () => void;
  /** False omits that spacer as well. */
  showBackButton?: boolean;
  /**
   * When left out, both forms show the logo.
   */
  imageSource?: PictureSource;
  imageBackgroundColour?: string;
  /** Renders a large image by itself, without the badge. */
  bigImage?: boolean;
  /** Puts a small badge and the heading in one row. */
  smallLeftImage?: boolean;
  /**
   * Scales the icon in the small badge, by 0.6 unless given. `Picture` doesn't read it and takes
   * its size from `CorValues`.
   */
  leftImageScale?: number;
  heading?: string;
  /** Shown below the heading, except with `smallLeftImage`. */
  subTitle?: string;
  rightElement?: ReactNode;
  /** Optically centres an image that is heavier at the bottom right. */
  offset?: boolean;
  /** The style of the boxes on both sides. */
  buttonStyles?: StyleProp<ViewStyle>;
  /**
   * Applied after `buttonStyles` and to the back arrow alone, so it can undo on that side what the
   * shared style sets. The spacer gets neither.
   */
  backButtonStyles?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;

  // The remaining props apply only with `smallLeftImage`.
  headerWidth?: DimensionValue;
  /**
   * Null and undefined differ here: undefined takes the default, 'center', whereas null leaves the
   * alignment unset.
   */
  textAlign?: TextStyle['textAlign'] | null;
  fontSize?: number;
  /**
   * `rightText` is rendered only when this is true, and it can be pressed only if
   * `onRightButtonPress` is given too.
   */
  showRightText?: boolean;
  rightText?: string;
  rightTextStyles?: StyleProp<TextStyle>;
  onRightButtonPress?: () => void;
}

/** A header with an image above or beside its heading. */
export const ImageHeader = memo(function ImageHeader({
  onBack,
  showBackButton = true,
  smallLeftImage = false,
  heading,
  subTitle,
  rightElement,
  buttonStyles,
  backButtonStyles,
  style,
  ...middle
}: Props) {
  // Both sides have `flex: 1`, so by default they share the free width equally and the middle
  // stays centred. That is why the right box is rendered, even empty, whenever the left one is.
  // With `showBackButton` false, the row gets left padding in place of the left box, and the right
  // box appears only for a `rightElement`.
  return (
    <View style={style}>
      <View
        style={[styles.top, smallLeftImage && styles.row, !showBackButton && styles.withoutBack]}
      >
        {showBackButton &&
          (onBack ? (
            <BackArrow
              hitSlop={20}
              onBack={onBack}
              size={CorValues.headerIconSize}
              style={[styles.side, buttonStyles, backButtonStyles]}
            />
          ) : (
            <View style={styles.side} />
          ))}
        {smallLeftImage ? <Row {...middle} heading={heading} /> : <Picture {...middle} />}
        {(showBackButton || rightElement) && (
          <View style={[styles.side, styles.right, buttonStyles]}>{rightElement}</View>
        )}
      </View>
      {!smallLeftImage && heading && (
        <View style={styles.texts}>
          <Text
            role="heading"
            style={[styles.heading, styles.centred, { fontSize: getAdjustedFontSize(22) }]}
          >
            {heading}
          </Text>
          {subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
        </View>
      )}
    </View>
  );
});

const logo = images['final-images/sonavera_logo.png'];

/**
 * The badge and its background colour are applied together, so `imageBackgroundColour` has no
 * effect with `bigImage`. The offset is mere padding and works with or without the badge.
 */
function Picture({
  imageSource = logo,
  imageBackgroundColour = colours.yellow,
  bigImage = false,
  offset = false,
}: Props) {
  return (
    <View
      style={[
        !bigImage && [styles.badge, { backgroundColor: imageBackgroundColour }],
        offset && styles.offset,
      ]}
    >
      <ScaledIcon size={CorValues.pictureIconSize} source={imageSource} />
    </View>
  );
}

/**
 * The heading may shrink but the badge may not, so a long heading wraps and leaves the badge its
 * size. The automatic margin pushes the text button to the far end of the row; without a
 * `headerWidth` the row is sized by its content, and there may be no free space to push it
 * through.
 */
function Row({
  imageSource = logo,
  imageBackgroundColour = colours.yellow,
  leftImageScale = 0.6,
  heading,
  headerWidth,
  textAlign = 'center',
  fontSize = getAdjustedFontSize(22),
  showRightText = false,
  rightText,
  rightTextStyles,
  onRightButtonPress,
}: Props) {
  return (
    <View style={[styles.middle, { width: headerWidth }]}>
      <View style={[styles.smallBadge, { backgroundColor: imageBackgroundColour }]}>
        <ScaledIcon size={leftImageScale} source={imageSource} />
      </View>
      {heading && (
        <Text
          role="heading"
          style={[styles.heading, { fontSize, textAlign: textAlign ?? undefined }]}
        >
          {heading}
        </Text>
      )}
      {showRightText && (
        <PressArea
          disabled={!onRightButtonPress}
          hitSlop={14}
          onPress={onRightButtonPress}
          style={styles.rightText}
        >
          <Text style={rightTextStyles}>{rightText}</Text>
        </PressArea>
      )}
    </View>
  );
}

/**
 * `heading` brings a font size from its text style, but both places that use it put an adjusted
 * `fontSize` after it, and the later one wins. `side` keeps a minimum of 48 by 50 points, so the
 * spacer holds its place without any content.
 */
const styles = StyleSheet.create({
  top: { alignItems: 'flex-start', flexDirection: 'row', paddingVertical: 8 },
  row: { alignItems: 'center' },
  withoutBack: { paddingLeft: CorValues.padding },
  side: {
    flex: 1,
    justifyContent: 'center',
    minHeight: 50,
    minWidth: 48,
    paddingHorizontal: CorValues.padding,
  },
  right: { alignItems: 'flex-end' },

  badge: badge(75),
  offset: { paddingBottom: 3, paddingLeft: 4 },

  middle: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 12 },
  smallBadge: badge(50),
  rightText: { marginLeft: 'auto', paddingRight: CorValues.padding },

  texts: { gap: 8, paddingBottom: 8, paddingHorizontal: 24 },
  heading: { ...textStyle('22-bold-black'), flexShrink: 1 },
  centred: { textAlign: 'center' },
  subTitle: { ...textStyle('18-bold-headingBlack'), lineHeight: 20, textAlign: 'center' },
});
