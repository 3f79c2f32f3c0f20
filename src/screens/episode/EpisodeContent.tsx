import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { EpisodeFooter } from '@/player/episodes/EpisodeFooter';
import { getEpisodeAverage } from '@/state/catalogue/EpisodeActionCreators';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { episodeSlot } from '@/state/slots';
import { FoldedDescription } from '@/ui_kit/html/FoldedDescription';
import { ListenerReviewsList } from '../reviews/ListenerReviewsList';
import { EpisodeFacts } from './EpisodeFacts';
import { EpisodeReviewBox } from './EpisodeReviewBox';
import { EpisodeStars } from './EpisodeStars';
import { EpisodeTitles } from './EpisodeTitles';
import { PlayButton } from './PlayButton';

interface Props {
  episode: EpisodeDetails;
  navigation: NavigationHandle;
  params: RouteParams['EpisodeDetailsPage'];
  onRefresh: () => void;
}

/** The episode, and below it the reviews of its listeners, in one list. */
export function EpisodeContent({ episode, navigation, params, onRefresh }: Props) {
  const { episode_id: episodeID } = episode;
  const [isExpanded, setIsExpanded] = useState(false);
  const [isWriting, setIsWriting] = useState(false);
  const reviewCount = useSelector((state) => {
    const reviews = episodeSlot.seenBy(episodeID, state).episodes.reviewsForEpisodesPage;
    return reviews.itemID === episodeID
      ? (reviews.my_data?.length ?? 0) + (reviews.other_users?.length ?? 0)
      : 0;
  });

  useAverageWithOwnStars(episode);

  /**
   * Collapses the description to make room for the review box, which the list then scrolls above
   * the keyboard.
   */
  const beginWriting = () => {
    setIsExpanded(false);
    setIsWriting(true);
  };
  const toggleDescription = () => {
    setIsExpanded(!isExpanded);
    setIsWriting(false);
  };
  const refresh = () => {
    setIsExpanded(false);
    setIsWriting(false);
    onRefresh();
  };

  const header = (
    <View style={[styles.header, reviewCount > 0 && styles.withReviews]}>
      <EpisodeTitles episode={episode} navigation={navigation} podcastID={params.podcastID} />
      <FoldedDescription
        html={episode.description_dangerous_html}
        isExpanded={isExpanded}
        onToggle={toggleDescription}
        text={episode.description}
      />
      <EpisodeFacts episode={episode} navigation={navigation} />
      <PlayButton episode={episode} />
      <EpisodeStars episode={episode} onRated={params.removeFromEpisodeArrayFunction} />
      <EpisodeReviewBox episodeId={episodeID} scrollForTextBox={beginWriting} />
      {reviewCount > 0 && (
        <ReviewsHeading reviewCount={reviewCount} episode={episode} navigation={navigation} />
      )}
    </View>
  );
  return (
    <ListenerReviewsList
      displayOnEpisodePage
      episodeID={episodeID}
      navigation={navigation}
      refreshHeaderHandler={refresh}
      renderHeader={() => header}
      scrollList={isWriting}
    />
  );
}

/**
 * Refetches the average rating whenever the user's own rating changes, on this page or elsewhere.
 */
function useAverageWithOwnStars({ episode_id, user_episode_rating = 0 }: EpisodeDetails): void {
  const counted = useRef(user_episode_rating);
  useEffect(() => {
    if (counted.current !== user_episode_rating) dispatch(getEpisodeAverage(episode_id));
    counted.current = user_episode_rating;
  }, [episode_id, user_episode_rating]);
}

interface HeadingProps extends Pick<Props, 'episode' | 'navigation'> {
  /** The number of reviews loaded so far. */
  reviewCount: number;
}

function ReviewsHeading({ episode, reviewCount, navigation }: HeadingProps) {
  return (
    <View style={styles.reviews}>
      <Text role="heading" style={textStyle('headingLarge-bold-black')}>
        Ratings & reviews
      </Text>
      <EpisodeFooter
        count={Math.max(reviewCount, episode.summary_listen_data?.display_listen_count ?? 0)}
        itemID={episode.episode_id}
        itemType="episode"
        navigation={navigation}
        pictures={episode.summary_listen_data?.listened_user_images}
        rating={episode.review_average ?? 0}
        ratingCount={episode.rating_count ?? 0}
      />
      <View style={styles.divider} />
    </View>
  );
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  header: { gap: padding, minHeight: 450, padding, paddingBottom: 0 },
  withReviews: { minHeight: 530 },
  reviews: { gap: 10, marginTop: 4 },
  divider: {
    backgroundColor: colours.headerGrey,
    height: 2,
    marginHorizontal: -padding,
    marginTop: 6,
  },
});
