import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { latestRequest } from '@/core/requests/latestRequest';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { rateEpisode } from '@/state/feed/rateEpisode';
import { StarRating } from '@/ui_kit/fields/StarRating';

interface Props {
  episode: EpisodeDetails;
  onRated?: (() => void) | null;
}

/** The user's own rating. Updates optimistically, and rolls back if the request fails. */
export function EpisodeStars({ episode, onRated }: Props) {
  const { episode_id: episodeID, user_episode_rating = 0 } = episode;
  const [given, setGiven] = useState<number | null>(null);
  const [latestRating] = useState(latestRequest);
  const rating = given ?? user_episode_rating;

  const rate = async (stars: number) => {
    if (stars === rating) return;
    const isLatest = latestRating();
    setGiven(stars);
    const isAccepted = await rateEpisode(episodeID, stars, { text: null, taggedUsers: null });
    if (isAccepted) {
      analytics.logEvent(`Rate Episode: ${stars}`);
      onRated?.();
    }
    if (!isLatest()) return;
    setGiven(null);
    if (isAccepted) dispatch(getReviewsForEpisodePage(episodeID));
  };

  return (
    <View style={styles.box}>
      <Text role="heading" style={textStyle('headingLarge-bold-black')}>
        Rate this episode
      </Text>
      <StarRating onPress={rate} rating={rating} starPadding={26} starSize={0.61} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: 12, marginTop: 10 } });
