/*
 * Draws one list as a radio button with its mosaic of pictures, title, episode count and total
 * duration. It keeps no state: the parent passes `selected` and gets the list's id back on a
 * press, so the parent alone ensures that a single row is checked.
 */
import { StyleSheet, View } from 'react-native';
import { getDurationStringFromSeconds } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import type { PlaylistRecord } from '@/server/caches/entityRecords';
import { counted } from '@/ui_kit/format/counted';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

interface Props {
  list: PlaylistRecord;
  selected: boolean;
  /**
   * Gets the list's id on each press, also when the row is already selected, so pressing again
   * doesn't deselect it.
   */
  listSearchItemPressed: (playlistID: number) => void;
}

/** A selectable row for one of the user's lists in `AddToListPanel`. */
export function ListSearchRow({ list, selected, listSearchItemPressed }: Props) {
  // The default of 0 covers a record without a count, but not one whose count is null.
  const { id, title, image_array, episode_count = 0, total_time } = list;
  return (
    <Touchable
      aria-checked={selected}
      onPress={() => listSearchItemPressed(id)}
      role="radio"
      style={styles.row}
    >
      <ListImageMosaic imageArray={image_array} imageHeight={64} imageWidth={64} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={textStyle('large-semiBold-black')}>
          {title}
        </Text>
        <Text numberOfLines={2} style={styles.counts}>
          {`${counted(episode_count, 'Episode')} • ${getDurationStringFromSeconds(total_time)}`}
        </Text>
      </View>
      <View style={[styles.mark, selected && styles.selected]} />
    </Touchable>
  );
}

/**
 * The mark is 20 wide and high with a radius of 10, which makes it a circle. Selecting changes
 * only its fill, so the row's layout doesn't move.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
  texts: { flex: 1, gap: 4 },
  counts: { ...textStyle('large-regular-black'), lineHeight: 20 },
  mark: {
    backgroundColor: colours.white,
    borderColor: colours.buttonGrey,
    borderRadius: 10,
    borderWidth: 1,
    height: 20,
    width: 20,
  },
  selected: { backgroundColor: colours.buttonGrey },
});
