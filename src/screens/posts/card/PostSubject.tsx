import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { momentOf } from '@/core/text/dateHelpers';
import { EpisodeRow } from '@/player/episodes/EpisodeRow';
import type { PlayingEpisode } from '@/player/records';
import * as AppManager from '@/services/AppManager';
import type { LinkedEpisode, LinkedShow } from '@/state/feed/records';
import type { ShownPost } from '../post';
import { PlaylistFeedBlock } from './PlaylistFeedBlock';

/** The episode, show or playlist that a post links to, with a play button. */
export function PostSubject({ post, navigation }: ShownPost) {
  switch (post.linked_entity_type) {
    case 'episode':
      return <Episode episode={post.linked_entity_data} navigation={navigation} />;
    case 'podcast':
      return <Show navigation={navigation} show={post.linked_entity_data} />;
    case 'playlist':
      return (
        <PlaylistFeedBlock
          list={post.linked_entity_data}
          navigation={navigation}
          publishedDate={momentOf(post.created_date ?? '').getTime()}
        />
      );
    default:
      return null;
  }
}

/** The `EpisodeRow` props that episodes and shows have in common. */
const rowOf = (item: LinkedEpisode | LinkedShow) => ({
  primaryTitle: item.title,
  description: item.description,
  displayImage: { uri: item.image },
  episodeRatingAverage: item.review_average,
  friendListenCount: item.summary_listen_data.display_listen_count,
  friendsListenedUserImages: item.summary_listen_data.listened_user_images,
  playNextEpisode: true,
});

/** Drops the rating: it is the post author's, and the player would show it as the user's. */
const withoutStars = ({ user_episode_rating: _, ...episode }: PlayingEpisode): PlayingEpisode =>
  episode;

function Episode({
  episode,
  navigation,
}: {
  episode: LinkedEpisode;
  navigation: NavigationHandle;
}) {
  const { episode_id: episodeID, audio_length = 0, played_duration = 0 } = episode;
  return (
    <EpisodeRow
      {...rowOf(episode)}
      audioURL={episode.audio_url}
      episodeDetails={withoutStars(episode)}
      episodeID={episodeID}
      isEnded={audio_length > 0 && played_duration >= audio_length}
      navigation={navigation}
      numOfRatings={episode.rating_count}
      onBlockClickNavigation={() =>
        AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, navigation)
      }
      playingEpisodeDuration={audio_length}
      playingEpisodeTime={played_duration}
      podcastID={episode.parent_podcast_id}
      publishedDate={episode.pub_date}
      secondaryTitle={episode.parent_podcast_title}
    />
  );
}

function Show({ show, navigation }: { show: LinkedShow; navigation: NavigationHandle }) {
  const { podcast_id: podcastID, first_episode } = show;
  return (
    <EpisodeRow
      {...rowOf(show)}
      blockType="podcast"
      episodeDetails={first_episode && withoutStars(first_episode)}
      episodeID={first_episode?.episode_id}
      navigation={navigation}
      numOfRatings={show.total_reviews}
      onBlockClickNavigation={() =>
        AppManager.gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation)
      }
      podcastID={podcastID}
      secondaryTitle={show.artist}
      showTimeInformation={false}
      textBesidesPlayButton="Play first episode"
    />
  );
}
