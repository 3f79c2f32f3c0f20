import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import type { Moment } from '@/core/text/dateHelpers';
import { CorValues, colours } from '@/core/theme';
import { alerts } from '@/platform/alerts';
import { BookmarkSwitch } from '@/player/episodes/BookmarkSwitch';
import { DateAndDuration } from '@/player/episodes/DateAndDuration';
import { ItemArtwork, ItemCard } from '@/player/episodes/ItemCard';
import { playList } from '@/player/playList';
import * as AppManager from '@/services/AppManager';
import type { LinkedPlaylist } from '@/state/feed/records';
import { setBookmarkOverREST, useBookmark } from '@/state/library/bookmarks';
import { showSlot } from '@/state/slots';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

interface Props {
  list: LinkedPlaylist;
  /** The date of the post, not of the playlist. */
  publishedDate?: Moment;
  navigation: NavigationHandle;
}

/** The playlist that a post links to. */
export function PlaylistFeedBlock({ list, publishedDate, navigation }: Props) {
  const { playlist_id: playlistID, playlist_title: title = '' } = list;
  const { isBookmarked, toggle } = useBookmark('playlist', playlistID, setBookmarkOverREST);

  return (
    <ItemCard
      artwork={
        list.images?.length === 0 ? (
          <ItemArtwork source={{ uri: list.image }} />
        ) : (
          <ListImageMosaic imageArray={list.images} style={styles.mosaic} />
        )
      }
      controls={
        <View style={styles.controls}>
          <PlayButton playlistID={playlistID} title={title} />
          <DateAndDuration
            duration={list.playlist_duration}
            publishedDate={publishedDate}
            showsZero
          />
          <BookmarkSwitch isBookmarked={isBookmarked} onPress={toggle} />
        </View>
      }
      description={list.playlist_description ?? ''}
      onOpen={() =>
        AppManager.gotoPage(navigablePages.listDetails, { playlistID }, false, navigation)
      }
      primaryTitle={title}
      secondaryTitle={`Created by @${list.created_by ?? ''}`}
    />
  );
}

const alertNoEpisodes = () =>
  alerts.show({
    title: 'There are currently no episodes in this list.',
    message: '',
    buttons: [{ text: 'OK' }],
  });

function PlayButton({ playlistID, title }: { playlistID: number; title: string }) {
  const isLoading = useSelector((state) => showSlot.seenOnTop(state).episodes.loading);
  if (isLoading) {
    return (
      <ActivityIndicator
        aria-label="Loading"
        color={colours.playGrey}
        size="small"
        style={styles.play}
      />
    );
  }
  return (
    <PressArea
      aria-label={`Play ${title}`}
      hitSlop={4}
      onPress={() => playList(playlistID, alertNoEpisodes)}
    >
      <AppImage source={images['final-images/play-button.png']} style={styles.play} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  mosaic: { borderRadius: CorValues.borderRadius },
  controls: { alignItems: 'center', flexDirection: 'row', gap: 7 },
  play: { height: 36, width: 36 },
});
