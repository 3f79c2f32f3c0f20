/*
 * Draws a pressable tile: a cover, a title of at most two lines and, when given, a second text
 * below it. With a cover address the image gets the full width and no fixed shape; without one a
 * placeholder picture fills a square.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { ringOutside } from '@/ui_kit/browserStyles';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { AutoSizeImage } from '@/ui_kit/images/AutoSizeImage';
import { images } from '@/ui_kit/images/images';

interface Props {
  /**
   * Handed back to itemPressed on a press, so one handler can serve a whole grid of tiles.
   */
  itemID: number;
  itemPressed: (itemID: number) => void;
  /**
   * Checked twice in the tile, for the picture and for the square shape; the two checks must
   * agree, or the placeholder has no height to fill.
   */
  coverImage?: string;
  mainTitle?: string;

  // Not used by the app yet.

  semiTitle?: string;
}

/** A show's tile in a two-column grid. */
export const PodcastGridTile = ({
  itemID,
  itemPressed,
  coverImage,
  mainTitle,
  semiTitle,
}: Props) => (
  <PressArea onPress={() => itemPressed(itemID)} style={[styles.tile, ringOutside]}>
    <View style={[styles.cover, !coverImage && styles.square]}>
      {coverImage ? (
        <AutoSizeImage source={{ uri: coverImage }} width="100%" />
      ) : (
        <AppImage source={images['final-images/podcast_placeholder.png']} style={styles.filling} />
      )}
    </View>
    <Text numberOfLines={2} style={textStyle('regular-semiBold-black')}>
      {mainTitle}
    </Text>
    {semiTitle ? <Text style={textStyle('regular-regular-black')}>{semiTitle}</Text> : null}
  </PressArea>
);

/**
 * The placeholder's height of 100% needs a parent with a height, which aspectRatio 1 derives from
 * the width.
 */
const styles = StyleSheet.create({
  tile: { margin: CorValues.halfPadding, marginBottom: 12 },
  cover: {
    backgroundColor: colours.defaultGrey,
    borderRadius: 8,
    marginBottom: CorValues.halfPadding,
    overflow: 'hidden',
  },
  filling: { height: '100%', width: '100%' },
  square: { aspectRatio: 1 },
});
