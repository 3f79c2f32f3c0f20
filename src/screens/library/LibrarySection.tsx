import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { useImageURL } from '@/ui_kit/images/useImageURL';
import { Carousel, CarouselPlaceholder } from '@/ui_kit/lists/Carousel';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { SquareTile } from '@/ui_kit/tiles/SquareTile';
import type { Section } from './librarySections';
import { openKnownItem } from './open';
import { type Tile, useTiles } from './useTiles';

interface Props {
  section: Section;
  navigation: NavigationHandle;
}

/** A section of the Library tab: a heading with a "View all" link, above a carousel. */
export function LibrarySection({ section, navigation }: Props) {
  const { heading, link, viewAll, isGrey, open, empty, isHiddenIn } = section;
  const { tiles, loadStatus } = useTiles(section);
  const isHidden = useSelector((state) => isHiddenIn?.(state) ?? false);
  const hasTiles = tiles.length > 0;
  if (isHidden || !(hasTiles || empty)) return null;

  const press = (tile: Tile) =>
    open ? open(tile.id, navigation) : openKnownItem(tile, navigation);
  const withoutTiles =
    loadStatus.state === 'ready' ? (
      <EmptyState {...empty} style={styles.empty} />
    ) : (
      <Pending
        loadStatus={loadStatus}
        failure={`${heading} could not be loaded.`}
        placeholder={<CarouselPlaceholder tile={<TilePlaceholder />} />}
        style={styles.empty}
      />
    );
  return (
    <View aria-label={heading} role="region" style={[styles.section, isGrey && styles.grey]}>
      <View style={CommonStyles.sectionHeading}>
        <Text role="heading" style={styles.heading}>
          {heading}
        </Text>
        {hasTiles && (
          <PressArea
            aria-label={`${link}: ${heading}`}
            hitSlop={14}
            onPress={() => viewAll(navigation)}
          >
            <Text style={styles.link}>{link}</Text>
          </PressArea>
        )}
      </View>
      {hasTiles ? (
        <Carousel
          items={tiles}
          keyOf={({ key }) => key}
          renderItem={(tile) => <LibraryTile onPress={press} tile={tile} />}
        />
      ) : (
        withoutTiles
      )}
    </View>
  );
}

function LibraryTile({ tile, onPress }: { tile: Tile; onPress: (tile: Tile) => void }) {
  const picture = useImageURL(tile.image);
  return (
    <SquareTile
      coverImage={picture}
      descriptionColour={colours.blueGrey}
      imageArray={tile.mosaic}
      itemID={tile}
      itemPressed={onPress}
      mainTitle={tile.title}
      semiTitle={tile.subtitle}
      style={styles.tile}
    />
  );
}

const TilePlaceholder = () => (
  <View style={styles.placeholder}>
    <Placeholder height={size} width={size} />
    <Placeholder height={28} />
    <Placeholder height={14} width="70%" />
  </View>
);

const size = CorValues.defaultImageHeight;

const styles = StyleSheet.create({
  section: { paddingBottom: 12 },
  grey: { backgroundColor: colours.backgroundGrey },
  heading: textStyle('extraLarge-bold-black'),
  link: textStyle('large-regular-headingBlack'),
  // The carousel adds the spacing between tiles.
  tile: { marginRight: 0 },
  placeholder: { gap: 8, width: size },
  empty: { paddingVertical: 8 },
});
