import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import { isNearEnd, type ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { episodeItem, openItem, playAlone, rowOf } from './items';
import { ListItemRow, rowHeight } from './ListItemRow';
import { type Picking, usePicking } from './usePicking';

export interface ListenedHandle {
  /** Its host scrolls it, and tells it so. */
  scrolled: (event: ScrollEvent) => void;
}

const step = 10;
/** Points of the window that a page's bars take. */
const bars = 190;

/** The episodes that the user has listened to and the list lacks: forty at most, at the end of a page. */
export function ListenedEpisodesPanel({ ref, ...picking }: Picking & { ref: Ref<ListenedHandle> }) {
  const { playlistID = null, navigation } = picking;
  const { isAdded, pick } = usePicking(picking, 1);

  useEffect(() => {
    if (playlistID !== null) APIManager.getEpisodeAndShowIDsForPlaylist(playlistID);
  }, [playlistID]);
  const listened = useGrowingRecords('episodesDataCache', {
    of: playlistID,
    step,
    most: playlistID === null ? 0 : 3 * step + 1,
    ask: (count) => APIManager.getListenedToEpisodeIDs.ask(playlistID, count),
    idsOf: (answer) => answer.episode_ids,
    reading: { needsWhole: true },
  });
  const episodes = listened.rows.filter(({ id }) => !isAdded({ type: 'episode', id }));

  const loadMore = listened.state === 'ready' ? listened.loadMore : undefined;
  useImperativeHandle(ref, () => ({
    scrolled: ({ nativeEvent }) => isNearEnd(nativeEvent, rowHeight) && loadMore?.(),
  }));
  // Rows that don't fill the page can't be scrolled to their end.
  const isShort = episodes.length * rowHeight < useWindowDimensions().height - bars;
  const isDue = isShort && loadMore !== undefined;
  const fill = useEffectEvent(() => loadMore?.());
  useEffect(() => {
    if (isDue) fill();
  }, [isDue]);

  return (
    <View>
      {episodes.length > 0 && (
        <Text role="heading" style={styles.heading}>
          Episodes you've listened to
        </Text>
      )}
      {episodes.map((episode) => (
        <ListItemRow
          {...rowOf(episodeItem(episode))}
          actionButtonPressed={() => pick(episodeItem(episode))}
          actionButtonType="add"
          key={episode.id}
          listItemPressed={() => openItem(episodeItem(episode), navigation)}
          playEpisodePressed={() => playAlone(episode)}
        />
      ))}
      {(listened.state === 'loadingMore' || hasFailed(listened)) && (
        <Pending
          loadStatus={listened}
          failure="The episodes you’ve listened to could not be loaded."
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    ...textStyle('22-bold-black'),
    paddingHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
});
