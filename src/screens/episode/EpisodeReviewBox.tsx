import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { dispatch } from '@/core/store';
import {
  getAllUserListenRatingReviews,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { useSending } from '@/ui_kit/buttons/useSending';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { PostLink } from '@/ui_kit/mentions/PostLink';
import { usePostBox, type WireText } from '@/ui_kit/mentions/useMentionDraft';

interface Props {
  episodeId: number;
  /** Called when the input gains focus. */
  scrollForTextBox: () => void;
}

/** The input for the user's review of the episode. */
export function EpisodeReviewBox({ episodeId, scrollForTextBox }: Props) {
  const draft = usePostBox(`review of episode ${episodeId}`, { keepUsers: true });
  const { isSending, send } = useSending();
  const { height } = useWindowDimensions();

  const postReview = async (review: WireText) => {
    const { commentText, taggedUsers } = review.asList();
    const reply = await dispatch(
      createFeedItem({
        linkedID: episodeId,
        linkedType: 'episode',
        text: commentText,
        stars: null,
        taggedUsers,
        mentions: review.asListWithNames().taggedUsers,
      }),
    );
    if (reply.ok) {
      dispatch(getReviewsForEpisodePage(episodeId));
      dispatch(getAllUserListenRatingReviews(episodeId));
    }
    return reply;
  };
  const post = () => {
    if (!draft.isBlank) send(() => draft.clearAndSend(postReview));
  };

  return (
    <View>
      <View style={styles.line}>
        <MentionTextInput
          {...draft.input}
          placeholder="Write a review..."
          scrollForTextBox={scrollForTextBox}
          style={styles.input}
        />
        <PostLink height={44} isSending={isSending} onPress={post} />
      </View>
      <MentionSuggestionList
        {...draft.suggestions}
        searchResultsHeight={height}
        style={styles.suggestions}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end', flexDirection: 'row', gap: 8 },
  input: { flex: 1 },
  suggestions: { marginTop: 20 },
});
