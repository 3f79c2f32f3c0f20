import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { useOwnID } from '@/state/user/useOwnID';
import { counted } from '@/ui_kit/format/counted';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import type { PageProps } from '../page';
import { CommentEntry, type EntryHandle } from './CommentEntry';
import { CommentPlaceholders, CommentRow } from './CommentRow';
import { TaggedHeader } from './TaggedHeader';
import { useCommentScroll } from './useCommentScroll';
import { useComments } from './useComments';

const maxPlaceholders = 10;

/** A post's comments, updated live, and the input to write a new one. */
export function UserCommentsPage({ navigation, route: { params } }: PageProps<'UserCommentsPage'>) {
  const { feedItem, replyCommentID } = params;
  const comments = useComments(feedItem);
  const { rows, count } = comments;
  const ownID = useOwnID();
  const isOwn = ({ user_data }: { user_data?: { id?: number } }) =>
    ownID !== undefined && user_data?.id === ownID;

  const entry = useRef<EntryHandle>(null);
  const replyTo = (commentID: number) => entry.current?.replyTo(commentID);
  const { scrolling, scrollToComment } = useCommentScroll(
    rows,
    comments.state === 'ready',
    replyCommentID,
  );

  return (
    <PageContainer>
      <TaggedHeader heading={headingOf(count)} navigation={navigation} />
      <AboveKeyboard>
        <RowList
          {...scrolling}
          loadStatus={comments}
          empty={noComments}
          failure="The comments could not be loaded."
          keyOf={({ id }) => id}
          listContainerStyles={styles.comments}
          placeholder={
            count > 0 ? (
              <CommentPlaceholders count={Math.min(count, maxPlaceholders)} />
            ) : (
              noComments
            )
          }
          renderRow={(comment) => (
            <CommentRow
              comment={comment}
              navigation={navigation}
              // The author of a post may delete any comment on it.
              ownComment={isOwn(comment) || isOwn(feedItem)}
              replyButtonPressed={replyTo}
            />
          )}
          rows={rows}
        />
        <CommentEntry
          isDeleted={comments.isDeleted}
          onPosted={scrollToComment}
          postID={feedItem.id}
          ref={entry}
          replyCommentID={replyCommentID}
        />
      </AboveKeyboard>
    </PageContainer>
  );
}

const headingOf = (count: number) => (count === 0 ? 'Comments' : counted(count, 'comment'));

const styles = StyleSheet.create({
  comments: { paddingTop: CorValues.halfPadding },
  empty: { flexGrow: 1 },
});

const noComments = (
  <EmptyState
    big
    heading="No comments so far"
    imageBackgroundColour={colours.introduceIconColour}
    imageSource={images['final-images/introduce-icon-black.png']}
    style={styles.empty}
    subTitle="Be the first to comment in the entry box below"
  />
);
