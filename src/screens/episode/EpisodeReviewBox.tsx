import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import {
  getAllUserListenRatingReviews,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { useMentionDraft } from '@/ui_kit/mentions/useMentionDraft';

interface Props {
  episodeId: number;
  /** Told when somebody begins to write. */
  scrollForTextBox: () => void;
}

/** Where the user writes what they think of the episode. */
export function EpisodeReviewBox({ episodeId, scrollForTextBox }: Props) {
  const draft = useMentionDraft();
  const { isSending, send } = useSending();
  const { height } = useWindowDimensions();

  const postReview = async () => {
    const { commentText, taggedUsers } = draft.asList();
    const taken = draft.clear({ keepUsers: true });
    const reply = await dispatch(
      createFeedItem({
        linkedID: episodeId,
        linkedType: 'episode',
        text: commentText,
        stars: null,
        taggedUsers,
      }),
    );
    if (reply.ok) {
      dispatch(getReviewsForEpisodePage(episodeId));
      dispatch(getAllUserListenRatingReviews(episodeId));
      dispatch(setRefreshTrigger(true, 'profile_feed'));
    } else {
      draft.restore(taken);
    }
    return reply;
  };
  const post = () => {
    if (!draft.isBlank) send(postReview);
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
        <PressArea
          aria-busy={isSending}
          hitSlop={{ left: 8, right: 16 }}
          onPress={post}
          style={styles.post}
        >
          <Text style={textStyle('large-semiBold-linkBlue')}>Post</Text>
        </PressArea>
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
  post: { height: 44, justifyContent: 'center', marginRight: -4, paddingHorizontal: 4 },
  suggestions: { marginTop: 20 },
});
