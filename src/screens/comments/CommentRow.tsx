import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { showMenu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import type { CommentRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { CommentBody } from './CommentBody';
import { otherUsersCommentMenu } from './commentMenu';
import { deleteComment } from './commentRequests';

interface Props {
  comment: CommentRecord;
  /** The user may delete the comment; the menu then offers only "Delete". */
  ownComment?: boolean;
  /** Renders the comment on its own, without the indentation and spacing of a thread. */
  displayWithoutFormatting?: boolean;
  /** Called with the id of the thread's first comment. */
  replyButtonPressed: (parentComment: number) => void;
  navigation: NavigationHandle;
}

/** A comment on a post; a reply is indented below the comment that began its thread. */
export const CommentRow = memo(function CommentRow({
  comment,
  ownComment = false,
  displayWithoutFormatting = false,
  replyButtonPressed,
  navigation,
}: Props) {
  const { id, parent_comment } = comment;
  const { isSending: isLeaving, send } = useSending();
  const remove = () =>
    send(() => deleteComment(comment), { failure: 'The comment could not be deleted.' });
  const openMenu = () =>
    showMenu(
      ownComment
        ? [{ text: 'Delete', action: remove }]
        : otherUsersCommentMenu(comment, 'comment', navigation),
    );

  return (
    <CommentBody
      look="row"
      navigation={navigation}
      onMenu={openMenu}
      onReply={() => replyButtonPressed(parent_comment ?? id)}
      record={comment}
      style={[
        styles.row,
        !displayWithoutFormatting && (parent_comment === id ? styles.first : styles.reply),
        isLeaving && styles.leaving,
      ]}
      text={comment.comment}
      toggleLike={APIManager.addLikeForFeedComment}
    />
  );
});

const { commentProfile, commentProfilePicSize, halfPadding, padding } = CorValues;

export const CommentPlaceholders = ({ count }: { count: number }) => (
  <Placeholders count={count}>
    <View style={[styles.row, styles.first, styles.shapes]}>
      <Placeholder height={commentProfile} radius={commentProfile / 2} width={commentProfile} />
      <View style={styles.bars}>
        <Placeholder width="55%" />
        <Placeholder width="90%" />
        <View style={styles.lastBars}>
          <Placeholder height={14} width="30%" />
          <Placeholder height={20} radius={10} width={20} />
        </View>
      </View>
    </View>
  </Placeholders>
);

const styles = StyleSheet.create({
  row: { paddingBottom: halfPadding, paddingLeft: padding, paddingRight: padding },
  first: { paddingTop: padding / 3 },
  reply: { marginTop: -halfPadding, paddingLeft: padding + commentProfilePicSize },
  leaving: { opacity: 0.5 },
  shapes: { flexDirection: 'row', gap: 8 },
  bars: { flex: 1, gap: 7, paddingVertical: 5 },
  lastBars: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
