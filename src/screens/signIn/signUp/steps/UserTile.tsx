/*
 * Draws a selectable picture tile and a matching set of loading placeholders. Both take their
 * measurements from `shapeOf`, `tileWidth` and `twoLines`, so the grid keeps its layout when real
 * tiles replace the placeholders. The tile holds no selection state: it shows `isSelected` and
 * reports a press, and the parent decides what changes. The icons in `marks` are exported for
 * lists that draw their own rows.
 */
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';

/** The selection icons of tiles and rows. */
export const marks = {
  unselected: require('../../../../../final-assets/images/onboarding/add-user-icon.png'),
  selectedRow: require('../../../../../final-assets/images/onboarding/selected-user-icon.png'),
  selectedTile: images['final-images/onboarding/blue-circular-tick.png'],
} satisfies Record<string, ImageRequireSource>;

interface Props {
  /** The image's path on the server. */
  imageSource?: string;
  userName?: string;
  /**
   * Owned by the parent. A press changes nothing on the tile until this prop changes.
   */
  isSelected: boolean;
  onImagePress: () => void;
  /** Square for a show or a group, round for a person. */
  isSquare?: boolean;
}

/**
 * Sizes follow the screen's width. At a width of 400, a tile is 100, a circle 80 and a badge 25
 * (6.25%). Three tiles take 75% of the width, and the rest is left for the gaps.
 */
const tileWidth = AppManager.getPercentageWidth(25);
const circle = AppManager.getPercentageWidth(20);
const badge = AppManager.getPercentageWidth(100 / 16);

/**
 * Half the side as radius makes a full circle: 80 wide gives a radius of 40. The circle is
 * narrower than the tile, which centres it.
 */
const shapeOf = (isSquare: boolean) =>
  isSquare
    ? { borderRadius: 13, height: tileWidth, width: tileWidth }
    : { borderRadius: circle / 2, height: circle, width: circle };

/** A selectable picture with a name, sized for a grid of three columns. */
export function UserTile({
  imageSource,
  userName = '',
  isSelected,
  onImagePress,
  isSquare = false,
}: Props) {
  // The default icon and the picture get the same shape. The picture lies exactly over the icon,
  // which stays visible when there is no `imageSource`.
  const shape = shapeOf(isSquare);
  return (
    <PressArea
      aria-checked={isSelected}
      aria-label={userName}
      onPress={onImagePress}
      role="checkbox"
      style={styles.tile}
    >
      <View>
        <AppImage source={images['final-images/profile_icon.png']} style={shape} />
        {imageSource ? (
          <AppImage
            resizeMode="cover"
            source={AppManager.getImageURI(imageSource)}
            style={[styles.picture, shape]}
          />
        ) : null}
        <AppImage
          source={isSelected ? marks.selectedTile : marks.unselected}
          style={[styles.badge, isSquare ? styles.insideCorner : styles.onEdge]}
        />
      </View>
      <Text numberOfLines={2} style={[styles.name, !isSquare && styles.centred]}>
        {userName}
      </Text>
    </PressArea>
  );
}

/**
 * Fifteen cells of 33.3% wrap into five rows of three. Three of them add up to 99.9%, so the third
 * still fits on its row.
 */
export function UserTilePlaceholders({ isSquare = false }: { isSquare?: boolean }) {
  // `Placeholder` takes the corner as `radius`, so it is split off from the width and height.
  const { borderRadius, ...size } = shapeOf(isSquare);
  return (
    <Placeholders count={15} style={styles.grid}>
      <View style={styles.cell}>
        <View style={styles.tile}>
          <Placeholder {...size} radius={borderRadius} />
          <View style={styles.bar}>
            <Placeholder height={14} />
          </View>
        </View>
      </View>
    </Placeholders>
  );
}

/**
 * Two lines of 17 each. The name has this height even when it is short, which keeps the tiles of a
 * row equally tall, and the placeholder's bar reserves the same space.
 */
const twoLines = 34;

/**
 * `onEdge` moves the badge a quarter of its width past the picture's right side, 6.25 for a badge
 * of 25. `insideCorner` keeps it 4 inside a square's corner.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    alignSelf: 'center',
    gap: CorValues.halfPadding,
    marginVertical: 4,
    width: tileWidth,
  },
  picture: { position: 'absolute' },
  badge: { height: badge, position: 'absolute', width: badge },
  onEdge: { bottom: 0, right: -badge / 4 },
  insideCorner: { bottom: 4, right: 4 },
  name: {
    ...textStyle('medium-semiBold-headingBlack'),
    alignSelf: 'stretch',
    height: twoLines,
    lineHeight: twoLines / 2,
  },
  centred: { textAlign: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '33.3%' },
  bar: { height: twoLines, width: '70%' },
});
