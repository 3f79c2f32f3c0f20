import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { Cover } from './Cover';
import { colourOf, TileTitles, type TileTitlesProps } from './TileTitles';

/** The widths of a tile and of its cover, both in percent of the window's width. */
export const tileWidth = 30;
export const coverWidth = 26;

interface Props<ID> extends TileTitlesProps {
  itemID: ID;
  itemPressed: (itemID: ID) => void;
  coverImage: string;
  /** The name of the person who recommended the item. */
  recommender?: string | null;
  influencer?: boolean;
  /** Dims the tile; it can still be pressed. */
  unselected?: boolean;
  /** A `width` here also sets the width of the titles. */
  style?: StyleProp<ViewStyle>;
}

/** A cover with its titles, sized for three tiles per row. */
export function CoverTile<ID>({
  itemID,
  itemPressed,
  coverImage,
  recommender,
  influencer = false,
  unselected,
  style,
  ...titles
}: Props<ID>) {
  const { width } = StyleSheet.flatten(style) ?? {};
  const textWidth = (Number(width) || CorValues.paddedFullWidth / 3) - CorValues.padding;

  return (
    <View
      style={[
        styles.tile,
        { width: getPercentageWidth(tileWidth) },
        unselected && styles.dim,
        style,
      ]}
    >
      <PressArea
        aria-selected={unselected === undefined ? undefined : !unselected}
        onPress={() => itemPressed(itemID)}
        style={ringOutside}
      >
        <View style={styles.cover}>
          <Cover
            borderRadius={2}
            resizeMode="contain"
            size={getPercentageWidth(coverWidth)}
            uri={coverImage}
          />
        </View>
        <View style={styles.texts}>
          <TileTitles {...titles} style={{ width: textWidth }} />
          {recommender ? (
            <View style={styles.recommender}>
              <ScaledIcon
                size={0.5}
                source={images['final-images/recact-icon-feed.png']}
                style={styles.icon}
              />
              {influencer && (
                <ScaledIcon
                  size={0.9}
                  source={images['final-images/influencer-tick.png']}
                  style={styles.icon}
                />
              )}
              <Text numberOfLines={1} style={[styles.name, colourOf(titles.descriptionColour)]}>
                {recommender}
              </Text>
            </View>
          ) : null}
        </View>
      </PressArea>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { marginBottom: 24 },
  dim: { opacity: 0.3 },
  cover: { alignSelf: 'center' },
  texts: { alignItems: 'flex-start', marginLeft: 10 },
  recommender: { alignItems: 'center', flexDirection: 'row', maxWidth: 75 },
  icon: { marginRight: 4 },
  name: { ...textStyle('extraSmall-regular-textGrey'), flexShrink: 1 },
});
