import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { MentionText } from '@/ui_kit/mentions/MentionText';

// Parts of screens that are still to be built: each takes its own props, and draws nothing or the
// least that makes sense. Whoever builds one takes it out; the file goes with the last of them.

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
  review: { gap: 4, padding: CorValues.padding },
});
