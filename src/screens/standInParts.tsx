import { type ReactNode, useEffect, useRef, useState } from 'react';
import { RefreshControl, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { FieldScroll } from '@/platform/keyboard';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import type { ListenerReview } from '@/state/catalogue/records';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { MentionText } from '@/ui_kit/mentions/MentionText';

// Parts of screens that are still to be built: each takes its own props, and draws nothing or the
// least that makes sense. Whoever builds one takes it out; the file goes with the last of them.

interface ListenerReviewsListProps {
  displayOnEpisodePage?: boolean;
  episodeID: number;
  navigation: NavigationHandle;
  /** The list scrolls down when it turns true. */
  scrollList?: boolean;
  renderHeader?: () => ReactNode;
  refreshHeaderHandler?: () => void;
}

/** The first reviews of an episode, without what can be done with them. */
export function ListenerReviewsList({
  episodeID,
  navigation,
  scrollList = false,
  renderHeader,
  refreshHeaderHandler,
}: ListenerReviewsListProps) {
  const reviews = useSelector(({ episodes }) => episodes.reviewsForEpisodesPage);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const list = useRef<ScrollViewInstance>(null);

  useEffect(() => {
    dispatch(getReviewsForEpisodePage(episodeID));
  }, [episodeID]);
  const lift = AppManager.getPercentageHeight(100) / 3;
  useEffect(() => {
    if (scrollList) list.current?.scrollTo({ y: lift });
  }, [scrollList, lift]);

  const refresh = async () => {
    refreshHeaderHandler?.();
    setIsRefreshing(true);
    await dispatch(getReviewsForEpisodePage(episodeID));
    setIsRefreshing(false);
  };
  const { my_data = [], other_users = [] } = reviews.itemID === episodeID ? reviews : {};
  return (
    <FieldScroll
      // Room to scroll into, also below few reviews.
      contentContainerStyle={[styles.reviews, scrollList && { paddingBottom: lift }]}
      keyboardShouldPersistTaps="handled"
      ref={list}
      refreshControl={<RefreshControl onRefresh={refresh} refreshing={isRefreshing} />}
      style={styles.list}
    >
      {renderHeader?.()}
      {[...my_data, ...other_users].map((review) => (
        <Review key={review.feed_item_id} {...review} navigation={navigation} />
      ))}
    </FieldScroll>
  );
}

const Review = ({
  user_details,
  review_stars = 0,
  review_text,
  tagged_users,
  navigation,
}: ListenerReview & { navigation: NavigationHandle }) => (
  <View style={styles.review}>
    <Text style={textStyle('large-bold-headingBlack')}>
      {`${user_details?.first_name ?? ''} ${user_details?.last_name ?? ''}`}
    </Text>
    {review_stars > 0 && <StarRating disabled rating={review_stars} starSize={0.3} />}
    <MentionText opensOwnTab mentions={tagged_users} navigation={navigation} text={review_text} />
  </View>
);

interface ThoughtItemCardProps {
  feedItemData: FeedItemRecord;
  feedUserData?: FeedItemRecord['user_data'];
  feedPodcastData?: FeedItemRecord['podcast_data'];
  feedEpisodeData?: FeedItemRecord['episode_data'];
  feedType?: string;
  ownItem?: boolean;
  bookmarked?: boolean;
  friendListenCount?: number;
  friendsListenedUserIds?: number[];
  friendsListenedIsFriends?: boolean;
  navigation: NavigationHandle;
  profileButtonPressed?: (userID: number) => void;
  feedItemPressed?: () => void;
  playButtonPressed?: () => void;
  commentsButtonPressed?: () => void;
  recommendButtonPressed?: () => void;
  feedItemMenuPressed?: () => void;
  feedItemVisibilityPressed?: () => void;
}

/** Of the card of a cached post, only the text. */
export const ThoughtItemCard = ({ feedItemData: post, navigation }: ThoughtItemCardProps) => (
  <View style={styles.review}>
    <MentionText mentions={post.tagged_user_data} navigation={navigation} text={post.review_text} />
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  reviews: { paddingBottom: CorValues.padding },
  review: { gap: 4, padding: CorValues.padding },
});
