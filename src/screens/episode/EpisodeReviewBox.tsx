import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import type { TaggedUserData } from '@/core/text/mentions';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import {
  getAllUserListenRatingReviews,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { PressArea } from '@/ui_kit/PressArea';
import {
  type MentionInputHandle,
  type MentionSearch,
  MentionSuggestionList,
  MentionTextInput,
} from '../standInParts';

interface Props {
  navigation: NavigationHandle;
  episodeId: number;
  /** Told when somebody begins to write. */
  scrollForTextBox: () => void;
}

const noSearch: MentionSearch = {
  searchedUsersList: null,
  searchingTaggedUsers: false,
  tagSearchTerm: null,
};

/** Where the user writes what they think of the episode. */
export function EpisodeReviewBox({ episodeId, scrollForTextBox }: Props) {
  const [reviewText, setReviewText] = useState('');
  const [taggedUserData, setTaggedUserData] = useState<TaggedUserData>({});
  const [search, setSearch] = useState(noSearch);
  const input = useRef<MentionInputHandle>(null);
  const { height } = useWindowDimensions();

  const post = async () => {
    if (reviewText.trim() === '') return;
    const { commentText, taggedUsers } = AppManager.getTaggedUserDataArrayFormat(
      reviewText,
      taggedUserData,
    );
    setReviewText('');
    setSearch(noSearch);
    const reply = await dispatch(
      createFeedItem({
        linkedID: episodeId,
        linkedType: 'episode',
        text: commentText,
        taggedUsers,
      }),
    );
    if (!reply.ok) {
      setReviewText((typedSince) => typedSince || reviewText);
      return;
    }
    dispatch(getReviewsForEpisodePage(episodeId));
    dispatch(getAllUserListenRatingReviews(episodeId));
    dispatch(setRefreshTrigger(true, 'profile_feed'));
  };

  return (
    <View>
      <View style={styles.line}>
        <MentionTextInput
          commentText={reviewText}
          maxLength={400}
          multiline
          onChangeText={setReviewText}
          onSearchedUsersChanged={setSearch}
          onTaggedUserDataUpdated={setTaggedUserData}
          placeholder="Write a review..."
          placeholderTextColor={colours.grey}
          scrollForTextBox={scrollForTextBox}
          style={styles.input}
          taggedUserData={taggedUserData}
          textInputRef={input}
        />
        <PressArea hitSlop={{ left: 8, right: 16 }} onPress={post} style={styles.post}>
          <Text style={textStyle('large-semiBold-linkBlue')}>Post</Text>
        </PressArea>
      </View>
      <MentionSuggestionList
        {...search}
        searchResultsHeight={height}
        selectedTaggingUser={(user) => input.current?.selectedTaggingUser(user)}
        style={styles.suggestions}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'flex-end', flexDirection: 'row', gap: 8 },
  input: {
    ...textStyle('large-regular-reviewTextColor'),
    backgroundColor: colours.backgroundGrey,
    borderRadius: CorValues.borderRadius,
    flex: 1,
    minHeight: 44,
    paddingHorizontal: CorValues.padding,
    paddingVertical: 12,
  },
  post: { height: 44, justifyContent: 'center', marginRight: -4, paddingHorizontal: 4 },
  suggestions: { marginTop: 20 },
});
