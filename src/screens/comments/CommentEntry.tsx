import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { getState, useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { findRecords } from '@/server/caches/readers';
import { useSending } from '@/ui_kit/buttons/useSending';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { PostLink } from '@/ui_kit/mentions/PostLink';
import { usePostBox, type WireText } from '@/ui_kit/mentions/useMentionDraft';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { pictureOf } from './CommentBody';
import { postComment } from './commentRequests';

export interface EntryHandle {
  /** Starts a reply that mentions the comment's author and goes into that comment's thread. */
  replyTo: (commentID: number) => void;
}

interface Props {
  ref: Ref<EntryHandle>;
  postID: number;
  /** The comment that the page was opened to reply to. */
  replyCommentID?: number | null;
  isDeleted: (commentID: number) => boolean;
  onPosted: (commentID: number | undefined) => void;
}

/** The comment input. The draft is local state, so a keystroke doesn't re-render the list. */
export function CommentEntry({ ref, postID, replyCommentID, isDeleted, onPosted }: Props) {
  const draft = usePostBox(`comment on post ${postID}`);
  const { isSending, send } = useSending();
  const picture = useSelector(({ userProfileData }) => userProfileData?.profile_url);

  const replyTo = (commentID: number) => {
    const [comment] = findRecords(getState(), 'commentsDataCache', [commentID]).records;
    const { user_data: author, parent_comment = commentID } = comment ?? {};
    if (!author?.username) return;
    draft.replyTo({ user_id: author.id, username: author.username }, parent_comment);
  };
  useImperativeHandle(ref, () => ({ replyTo }));

  // Runs after the draft has restored a failed comment, which the reply then follows.
  const beginReply = useEffectEvent(replyTo);
  useEffect(() => {
    if (replyCommentID) beginReply(replyCommentID);
  }, [replyCommentID]);

  const sendComment = async ({ parentCommentID: parent, asMap }: WireText) => {
    // The server would always reject a reply to a deleted thread, so the reply starts a new thread.
    const threadID = parent !== null && isDeleted(parent) ? null : parent;
    const outcome = await postComment(postID, threadID, asMap());
    if (outcome.ok) onPosted(outcome.body.comment?.id);
    return outcome;
  };
  const post = () =>
    send(() => draft.clearAndSend(sendComment), { failure: 'Your comment could not be posted.' });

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
          onPress={() => (draft.isBlank ? draft.clear() : post())}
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
  // At most five lines, which leaves room for the keyboard and the suggestions on a small phone.
  box: { flex: 1, maxHeight: 120 },
  input: { paddingHorizontal: 12, paddingVertical: 10 },
});
