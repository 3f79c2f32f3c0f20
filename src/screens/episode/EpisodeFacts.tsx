import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { formatTimestampToNumberFormatShort } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { BookmarkSwitch } from '@/player/episodes/BookmarkSwitch';
import { DownloadButton } from '@/player/episodes/DownloadButton';
import { ShareMenu } from '@/sharing/ShareMenu';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { setBookmarkAndLog, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';

interface Props {
  episode: EpisodeDetails;
  navigation: NavigationHandle;
}

/** The episode's date and duration, with the download, bookmark and share buttons. */
export function EpisodeFacts({ episode, navigation }: Props) {
  const { episode_id: episodeID, parent_podcast_id } = episode;
  const { isBookmarked, toggle } = useBookmark('episode', episodeID, setBookmarkAndLog);
  const [shareEpisodeID, setShareEpisodeID] = useState<number | null>(null);

  return (
    <View style={styles.line}>
      <Text style={styles.facts}>{factsOf(episode)}</Text>
      <DownloadButton
        audioURL={episode.audio_url}
        episodeID={episodeID}
        podcastID={parent_podcast_id}
      />
      <BookmarkSwitch
        hitSlop={{ bottom: 10, left: 8, right: 10, top: 10 }}
        isBookmarked={isBookmarked}
        onPress={toggle}
        size={CorValues.playerIconSize}
        style={styles.bookmark}
      />
      <PressArea
        aria-label="Share"
        hitSlop={{ bottom: 10, left: 10, right: 16, top: 10 }}
        onPress={() => setShareEpisodeID(episodeID)}
        style={styles.share}
      >
        <ScaledIcon source={sharedPictures.share} />
      </PressArea>
      <ShareMenu
        episodeID={shareEpisodeID}
        navigation={navigation}
        podcastID={null}
        sharePopUpClosed={() => setShareEpisodeID(null)}
      />
    </View>
  );
}

function factsOf({ pub_date = '', audio_length = 0 }: EpisodeDetails): string {
  const date = formatTimestampToNumberFormatShort(pub_date, true);
  const minutes = Math.trunc(audio_length / 60);
  return [date, minutes > 0 && `${minutes} min`].filter(Boolean).join(' • ');
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  facts: { ...textStyle('medium-regular-darkTextGrey'), flex: 1 },
  bookmark: { marginLeft: 16 },
  share: { marginLeft: 22 },
});
