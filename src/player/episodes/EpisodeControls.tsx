import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { setBookmarkOverREST, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ProgressRing } from '@/ui_kit/loading/ProgressRing';
import { BookmarkSwitch } from './BookmarkSwitch';
import { DateAndDuration } from './DateAndDuration';
import { DownloadButton } from './DownloadButton';
import { useListLoading } from './useListLoading';

interface Props {
  episodeID?: number;
  podcastID?: number;
  audioURL?: string;
  title: string;
  publishedDate?: string;
  /** In seconds, like `duration`. */
  position: number;
  duration: number;
  isPlayed: boolean;
  onPlay: () => void;
}

/** The controls of an episode row: play, date and duration, download, bookmark. */
export const EpisodeControls = ({
  episodeID,
  podcastID,
  audioURL,
  title,
  publishedDate,
  position,
  duration,
  isPlayed,
  onPlay,
}: Props) => (
  <View style={styles.line}>
    <PlayRing
      label={`Play ${title}`}
      onPress={onPlay}
      podcastID={podcastID}
      share={duration > 0 ? position / duration : 0}
    />
    <DateAndDuration duration={duration} isPlayed={isPlayed} publishedDate={publishedDate} />
    <DownloadButton
      audioURL={audioURL}
      episodeID={episodeID}
      podcastID={podcastID}
      style={styles.download}
    />
    <EpisodeBookmark episodeID={episodeID} />
  </View>
);

function EpisodeBookmark({ episodeID }: { episodeID?: number }) {
  const { isBookmarked, toggle } = useBookmark('episode', episodeID, setBookmarkOverREST);
  return <BookmarkSwitch isBookmarked={isBookmarked} onPress={toggle} />;
}

interface PlayRingProps {
  podcastID?: number;
  label: string;
  share: number;
  onPress: () => void;
}

function PlayRing({ podcastID, label, share, onPress }: PlayRingProps) {
  const isLoading = useListLoading(podcastID);
  if (isLoading) {
    return (
      <View style={styles.spinner}>
        <ActivityIndicator aria-label="Loading" color={colours.playGrey} size="small" />
      </View>
    );
  }
  return (
    <PressArea aria-label={label} hitSlop={(44 - ringSize) / 2} onPress={onPress}>
      <ProgressRing
        colour={colours.headingBlack}
        share={share}
        size={ringSize}
        stroke={2}
        trackColour={colours.iconGrey}
      >
        <AppImage source={images['final-images/menu_items/play_icon.png']} style={styles.glyph} />
      </ProgressRing>
    </PressArea>
  );
}

const ringSize = 35;

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: 7, height: ringSize },
  download: { marginRight: 7 },
  spinner: { height: ringSize, justifyContent: 'center', width: ringSize },
  // A triangle looks centred only when shifted slightly to the right.
  glyph: { height: 13, marginLeft: 2, width: 13 },
});
