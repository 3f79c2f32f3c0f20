import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { getState, useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { findRecords } from '@/server/caches/readers';
import { useSending } from '@/ui_kit/buttons/useSending';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { PostLink } from '@/ui_kit/mentions/PostLink';
import { usePostBox } from '@/ui_kit/mentions/usePostBox';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { pictureOf } from './CommentBody';
import { postComment } from './commentRequests';

export interface EntryHandle {
  /** Begins a text that mentions the comment's author and joins its thread. */
  replyTo: (commentID: number) => void;
}

interface Props {
  ref: Ref<EntryHandle>;
  postID: number;
  /** The comment that the page was opened to reply to. */
  replyCommentID?: number | null;
  isGone: (commentID: number) => boolean;
  onPosted: (commentID: number | undefined) => void;
}

/** Where a comment is written. The text is its own, so that a key draws nothing else again. */
export function CommentEntry({ ref, postID, replyCommentID, isGone, onPosted }: Props) {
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

  // A reply replaces the box's text, which must not happen to an unsent comment that is coming back.
  const beginReply = useEffectEvent((commentID: number) => {
    if (!draft.hasUnsent) replyTo(commentID);
  });
  useEffect(() => {
    if (replyCommentID) beginReply(replyCommentID);
  }, [replyCommentID]);

  const sendComment = async () => {
    const { parentCommentID: parent } = draft;
    // A reply whose thread was deleted meanwhile would be refused for ever: it begins its own.
    const threadID = parent !== null && isGone(parent) ? null : parent;
    const outcome = await postComment(postID, threadID, draft.asMap());
    if (outcome.ok) onPosted(outcome.body.comment?.id);
    return outcome;
  };
  const post = () =>
    send(() => draft.handOver(sendComment), { failure: 'Your comment could not be posted.' });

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
  // Five lines leave a small phone room for the keyboard and the suggestions.
  box: { flex: 1, maxHeight: 120 },
  input: { paddingHorizontal: 12, paddingVertical: 10 },
});
