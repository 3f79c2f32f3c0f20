import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { getState, useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { findRecords } from '@/server/caches/readers';
import { useSending } from '@/ui_kit/buttons/useSending';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { PostLink } from '@/ui_kit/mentions/PostLink';
import { useMentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { postComment } from './commentRequests';
import { pictureOf } from './Remark';

export interface EntryHandle {
  /** Begins a text that mentions the comment's author and joins its thread. */
  replyTo: (commentID: number) => void;
}

interface Props {
  ref: Ref<EntryHandle>;
  postID: number;
  isGone: (commentID: number) => boolean;
  onPosted: (commentID: number | undefined) => void;
}

/** Where a comment is written. The text is its own, so that a key draws nothing else again. */
export function CommentEntry({ ref, postID, isGone, onPosted }: Props) {
  const draft = useMentionDraft();
  const { isSending, send } = useSending();
  const picture = useSelector(({ userProfileData }) => userProfileData?.profile_url);

  useImperativeHandle(ref, () => ({
    replyTo(commentID) {
      const [comment] = findRecords(getState(), 'commentsDataCache', [commentID]).records;
      const { user_data: author, parent_comment = commentID } = comment ?? {};
      if (!author?.username) return;
      draft.replyTo({ user_id: author.id, username: author.username }, parent_comment);
    },
  }));

  const handOver = async () => {
    const taken = draft.clear();
    const { parentCommentID: parent } = draft;
    // A reply whose thread was deleted meanwhile would be refused for ever: it begins its own.
    const threadID = parent !== null && isGone(parent) ? null : parent;
    const outcome = await postComment(postID, threadID, draft.asMap());
    if (outcome.ok) onPosted(outcome.body.comment?.id);
    else draft.restore(taken);
    return outcome;
  };

  return (
    <View style={styles.entry}>
      <View style={styles.line}>
        <ProfilePicture size={lineHeight} source={pictureOf(picture)} />
        <MentionTextInput
          {...draft.input}
          inputStyle={styles.input}
          maxLength={180}
          placeholder="Add a Comment..."
          style={styles.box}
        />
        <PostLink
          height={lineHeight}
          isSending={isSending}
          onPress={() => (draft.isBlank ? draft.clear() : send(handOver))}
        />
      </View>
      <MentionSuggestionList {...draft.suggestions} />
    </View>
  );
}

const lineHeight = CorValues.commentProfilePicSize;

const styles = StyleSheet.create({
  entry: {
    borderTopColor: colours.sectionBorderColor,
    borderTopWidth: StyleSheet.hairlineWidth,
    gap: 8,
    paddingHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
  line: { alignItems: 'flex-end', flexDirection: 'row', gap: 8 },
  // Five lines leave a small phone room for the keyboard and the suggestions.
  box: { flex: 1, maxHeight: 120 },
  input: { paddingHorizontal: 12, paddingVertical: 10 },
});
