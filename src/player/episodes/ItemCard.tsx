/*
 * Arranges a card in two parts: a top row with the artwork beside the titles and controls, and
 * below it a two-line description and the footer. The artwork, the titles and the description are
 * separate press areas that share `onOpen`, so the controls between them keep their own presses.
 * Without `onOpen` all three are disabled. An empty description leaves out its press area, and
 * with it the gap it would take.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { EmojiText } from '@/ui_kit/html/EmojiText';
import { AppImage, type PictureSource } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { descriptionPreview } from './descriptionPreview';

interface Props {
  /**
   * Its press area is hidden from accessibility and left out of the tab order, since the titles
   * offer the same action.
   */
  artwork: ReactNode;
  primaryTitle: string;
  secondaryTitle: string;
  /** Rendered below the titles. */
  controls: ReactNode;
  /** May contain HTML. */
  description: string;
  /** Called on a press on the artwork, the titles or the description. */
  onOpen?: () => void;
  /** The card's footer. */
  children?: ReactNode;
  /**
   * Applied after the card's own style, so it wins where both set a property; `topStyle` does the
   * same for the top row.
   */
  style?: StyleProp<ViewStyle>;
  topStyle?: StyleProp<ViewStyle>;
}

/** The card layout for anything playable: an episode, a show or a list. */
export const ItemCard = ({
  artwork,
  primaryTitle,
  secondaryTitle,
  controls,
  description,
  onOpen,
  children,
  style,
  topStyle,
}: Props) => (
  <View style={[styles.card, style]}>
    <View style={[styles.top, topStyle]}>
      <PressArea aria-hidden disabled={!onOpen} onPress={onOpen} tabIndex={-1}>
        {artwork}
      </PressArea>
      <View style={styles.beside}>
        <PressArea disabled={!onOpen} onPress={onOpen}>
          <Text numberOfLines={1} style={styles.title}>
            {primaryTitle}
          </Text>
          <Text numberOfLines={1} style={styles.second}>
            {secondaryTitle}
          </Text>
        </PressArea>
        {controls}
      </View>
    </View>
    {description !== '' && (
      <PressArea disabled={!onOpen} onPress={onOpen} tabIndex={-1}>
        <EmojiText
          numberOfLines={2}
          style={styles.description}
          text={descriptionPreview(description)}
        />
      </PressArea>
    )}
    {children}
  </View>
);

/** A card's artwork, over the app icon, which shows through when the image is missing. */
export const ItemArtwork = ({ source }: { source?: PictureSource | null }) => (
  <View style={styles.artwork}>
    <AppImage source={images['final-images/app_icon.png']} style={styles.appIcon} />
    <AppImage source={source} style={styles.picture} />
  </View>
);

/**
 * Shared by the artwork box, the picture and the column beside them, which keeps both halves of
 * the top row equally high. It must be defined before `styles`, which reads it as the module
 * loads.
 */
const artworkSize = 75;
const { borderRadius } = CorValues;

/**
 * The icon is centred at 70, so the absolutely placed picture of 75 covers it with 2.5 to spare on
 * each side. By their line heights the titles take 19 + 18 = 37 of the column's 75, which leaves
 * 38 for the controls.
 */
const styles = StyleSheet.create({
  card: {
    backgroundColor: colours.white,
    borderColor: colours.sectionBorderColor,
    borderRadius: 4,
    borderWidth: 1,
    elevation: 2,
    gap: 8,
    padding: 10,
  },
  top: { flexDirection: 'row', gap: 10 },
  artwork: {
    alignItems: 'center',
    height: artworkSize,
    justifyContent: 'center',
    width: artworkSize,
  },
  appIcon: { borderRadius, height: 70, width: 70 },
  picture: { borderRadius, height: artworkSize, position: 'absolute', width: artworkSize },
  beside: { flex: 1, height: artworkSize, justifyContent: 'space-between' },
  title: { ...textStyle('large-bold-headingBlack'), lineHeight: 19 },
  second: { ...textStyle('large-regular-headingBlack'), lineHeight: 18 },
  description: { ...textStyle('large-regular-headingBlack'), lineHeight: 19 },
});
