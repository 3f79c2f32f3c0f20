/*
 * Lays out a bookmark switch and, on request, a download button at the right end of a row. It
 * keeps no state: the caller passes the bookmark's value and its press handler.
 */
import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { BookmarkSwitch } from '@/player/episodes/BookmarkSwitch';
import { DownloadButton } from '@/player/episodes/DownloadButton';

interface Props {
  /** Toggles the bookmark. */
  thanksAction: () => void;
  /**
   * Undefined counts as not bookmarked.
   */
  bookmarked?: boolean;
  downloadAvailable?: boolean;
  /**
   * This and the next two fields are gathered into `episode` and handed unchanged to the download
   * button, so they matter only with `downloadAvailable`.
   */
  podcastID?: number;
  episodeID?: number;
  audioURL?: string;

  // Not used by the app yet.

  showBookmark?: boolean;
}

/** The right-aligned bookmark and download buttons for a post's item. */
export const ThoughtItemActionBar = ({
  thanksAction,
  bookmarked = false,
  showBookmark = true,
  downloadAvailable = false,
  ...episode
}: Props) => (
  <View style={styles.bar}>
    {showBookmark ? (
      <BookmarkSwitch
        isBookmarked={bookmarked}
        onPress={thanksAction}
        size={CorValues.largeIconSize + 0.15}
      />
    ) : (
      <View style={styles.room} />
    )}
    {downloadAvailable && <DownloadButton {...episode} />}
  </View>
);

/**
 * The auto margin pushes the bar to the right edge of its row.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: 14, marginLeft: 'auto' },
  room: { flex: 1, height: 50 },
});
