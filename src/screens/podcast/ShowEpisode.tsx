import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { CorValues } from '@/core/theme';
import { EpisodeRow } from '@/player/episodes/EpisodeRow';
import * as AppManager from '@/services/AppManager';
import type { EpisodeDetails } from '@/state/catalogue/records';

/** An episode row on a show's page. */
export function ShowEpisode({ episode }: { episode: EpisodeDetails }) {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'PodcastDetailsPage'>>();
  const { played_duration: heard = 0, audio_length: length = 0 } = episode;
  return (
    <EpisodeRow
      audioURL={episode.audio_url}
      description={episode.description}
      displayImage={{ uri: episode.image ?? '' }}
      episodeDetails={episode}
      episodeID={episode.episode_id}
      episodeRatingAverage={episode.review_average}
      friendListenCount={episode.summary_listen_data?.display_listen_count}
      friendsListenedUserImages={episode.summary_listen_data?.listened_user_images}
      isEnded={length > 0 && heard >= length}
      navigation={navigation}
      numOfRatings={episode.rating_count}
      onBlockClickNavigation={() => openEpisode(episode.episode_id, params, navigation)}
      playingEpisodeDuration={length}
      playingEpisodeTime={heard}
      playNextEpisode
      podcastID={episode.parent_podcast_id}
      primaryTitle={episode.title}
      publishedDate={episode.pub_date?.replace(' ', 'T')}
      secondaryTitle={episode.parent_podcast_title}
      style={styles.row}
    />
  );
}

/**
 * Goes back if the show's page was opened from this same episode, so that it isn't pushed twice.
 */
function openEpisode(
  episodeID: number,
  { episodeID: openedFrom, podcastID }: RouteParams['PodcastDetailsPage'],
  navigation: NavigationHandle,
): void {
  if (episodeID === openedFrom) AppManager.goBackPage(1, navigation);
  else
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID, podcastID }, false, navigation);
}

const styles = StyleSheet.create({
  row: { marginHorizontal: CorValues.padding, marginVertical: 10 },
});
