import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { notNull } from '@/core/records/emptiness';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';
import { CommonStyles } from '../CommonStyles';
import { UserBadges } from '../people/UserBadges';
import { Cover } from './Cover';
import { ListImageMosaic } from './ListImageMosaic';
import { colourOf, TileTitles, type TileTitlesProps } from './TileTitles';

interface Props<ID, Data> extends TileTitlesProps {
  itemID?: ID | null;
  itemPressed?: ((itemID: ID, additionalData: Data | undefined) => void) | null;
  coverImage?: string | null;
  /** The pictures of a list, shown as a mosaic in place of the cover. */
  imageArray?: string[] | null;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  additionalData?: Data;
  /** The name of an influencer. */
  influencer?: string | null;
}

const { borderRadius, defaultImageHeight: size } = CorValues;

/** A tile of a carousel: a cover or the artwork of a list, with its titles. */
export function SquareTile<ID, Data>({
  itemID,
  itemPressed,
  additionalData,
  coverImage,
  imageArray,
  influencer,
  style,
  ...titles
}: Props<ID, Data>) {
  const press =
    notNull(itemID) && itemPressed ? () => itemPressed(itemID, additionalData) : undefined;

  return (
    <View style={[CommonStyles.item, style]}>
      <PressArea disabled={!press} onPress={press} style={[CommonStyles.itemLink, ringOutside]}>
        <View style={CommonStyles.itemWrap}>
          <View style={[styles.picture, (imageArray || coverImage) && CommonStyles.image]}>
            <Picture coverImage={coverImage} imageArray={imageArray} />
          </View>
          <TileTitles {...titles} />
          {influencer ? (
            <View style={styles.influencer}>
              <UserBadges isInfluencer style={styles.tick} />
              <Text numberOfLines={2} style={[styles.name, colourOf(titles.descriptionColour)]}>
                {influencer}
              </Text>
            </View>
          ) : null}
        </View>
      </PressArea>
    </View>
  );
}

function Picture({
  coverImage,
  imageArray,
}: Pick<Props<never, never>, 'coverImage' | 'imageArray'>) {
  if (imageArray) {
    return (
      <ListImageMosaic
        imageArray={imageArray}
        imageHeight={size}
        imageWidth={size}
        style={{ borderRadius }}
      />
    );
  }
  return coverImage ? (
    <Cover borderRadius={borderRadius} resizeMode="cover" size={size} uri={coverImage} />
  ) : null;
}

const styles = StyleSheet.create({
  picture: { height: size, width: size },
  influencer: { ...CommonStyles.description, alignItems: 'center', flexDirection: 'row' },
  // Cancels the badge's own margin, so that it lines up with the titles above.
  tick: { marginLeft: -4, marginRight: 4 },
  name: { ...textStyle('small-regular-black'), flexShrink: 1 },
});
