import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { sonaVeraDarkGray } from '@/core/constants/lists';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import type { PageProps } from '../page';

/** Every written review of an episode. */
export function UserReviewsPage({ navigation, route }: PageProps<'UserReviewsPage'>) {
  const { episode, episode_data } = route.params.feedItem;
  const reviews = useGrowingRecords('feedItemDataCache', {
    of: episode,
    step: 10,
    ask: (count) => APIManager.getAllReviewIDsForEpisode.ask(episode, count),
    idsOf: (response) => response.review_ids,
  });

  return (
    <ScreenWrapper
      headerDescription={episode_data?.title ?? '---'}
      headerTitle="EVERY REVIEW"
      leftButton={AppManager.getHeaderButtonObject(images['final-images/back-arrow.png'], () =>
        AppManager.goBackPage(1, navigation),
      )}
    >
      <RowList
        loadStatus={reviews}
        empty={
          <EmptyState heading="No reviews for this podcast episode, be the first to write a review." />
        }
        failure="The reviews could not be loaded."
        keyOf={({ id }) => id}
        morePlaceholder={
          <ActivityIndicator aria-label="Loading" color={sonaVeraDarkGray} style={styles.more} />
        }
        renderRow={(review) => <ReviewRow review={review} />}
        rows={reviews.rows}
      />
    </ScreenWrapper>
  );
}

const ReviewRow = ({ review }: { review: FeedItemRecord }) => (
  <View role="article" style={styles.row}>
    <ProfilePicture
      size={CorValues.profilePicSize}
      source={AppManager.getImageURI(review.user_data?.profile_url)}
      fallback={images['final-images/profile_placeholder.png']}
    />
    <View style={styles.lines}>
      <View style={styles.top}>
        <Text numberOfLines={1} style={styles.name}>
          {review.user_data?.username}
        </Text>
        <Text style={textStyle('large-semiBold-iconGrey')}>{review.review_stars}</Text>
        <ScaledIcon
          size={CorValues.smallIconSize}
          source={images['final-images/ic_star-grey.png']}
        />
      </View>
      <Text numberOfLines={2} style={textStyle('medium-regular-textGrey')}>
        {review.review_text}
      </Text>
    </View>
  </View>
);

const { padding, fullWidth } = CorValues;

const styles = StyleSheet.create({
  row: { ...CommonStyles.ruledRow, padding },
  lines: { flex: 1, gap: 4 },
  top: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  name: { ...textStyle('large-semiBold-black'), flex: 1 },
  more: { marginBottom: 0.1 * fullWidth, marginTop: 0.05 * fullWidth },
});
