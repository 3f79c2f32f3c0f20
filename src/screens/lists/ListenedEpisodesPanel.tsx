import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import { isNearEnd, type ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { episodeItem, openItem, playSingleEpisode, rowOf } from './items';
import { ListItemRow, rowHeight } from './ListItemRow';
import { type Picking, usePicking } from './usePicking';

export interface ListenedHandle {
  /** The parent owns the scroll view, and forwards its scroll events here for pagination. */
  scrolled: (event: ScrollEvent) => void;
}

const step = 10;
/** The height of the page's bars, in points. */
const bars = 190;

/**
 * Up to 40 episodes that the user has listened to and that aren't in the list. Shown at the end of
 * a page.
 */
export function ListenedEpisodesPanel({ ref, ...picking }: Picking & { ref: Ref<ListenedHandle> }) {
  const { playlistID = null, navigation } = picking;
  const { isAdded, pick } = usePicking(picking, 1);

  useEffect(() => {
    if (playlistID !== null) APIManager.getEpisodeAndShowIDsForPlaylist(playlistID);
  }, [playlistID]);
  const listened = useGrowingRecords('episodesDataCache', {
    of: playlistID,
    step,
    rowLimit: playlistID === null ? 0 : 3 * step + 1,
    ask: (count) => APIManager.getListenedToEpisodeIDs.ask(playlistID, count),
    isLast: ({ last_page = true }) => last_page,
    idsOf: (answer) => answer.episode_ids,
    reading: { needsComplete: true },
  });
  const episodes = listened.rows.filter(({ id }) => !isAdded({ type: 'episode', id }));

  const loadMore = listened.state === 'ready' ? listened.loadMore : undefined;
  useImperativeHandle(ref, () => ({
    scrolled: ({ nativeEvent }) => isNearEnd(nativeEvent, rowHeight) && loadMore?.(),
  }));
  // Rows that don't fill the page cause no scroll events, so load more until they do.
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
          playEpisodePressed={() => playSingleEpisode(episode)}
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
