/*
 * Loads a comment by the ID in the route and shows it in the shared frame, which displays the
 * loading or failure state until the record exists. The comment then supplies the ID of its post,
 * which both the thread link and the post link need.
 */
import { navigablePages } from '@/core/constants/places';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { useRecord } from '@/ui_kit/loading/useRecord';
import { CommentRow } from '../comments/CommentRow';
import type { PageProps } from '../page';
import { TaggedFrame, ViewParentLink } from './TaggedFrame';

/** The comment that a notification refers to, with links to its thread and its post. */
export function TaggedCommentPage({
  navigation,
  route: { params },
}: PageProps<'TaggedCommentPage'>) {
  const { commentID, headerTitle = 'comment' } = params;
  // The rest of the result goes to the frame as its load status.
  const { record: comment, ...loadStatus } = useRecord('commentsDataCache', commentID);
  // Undefined until the comment has loaded, so the lookup below asks for `null` at first and for
  // the post on a later render.
  const postID = comment?.feed_item;
  // The post isn't rendered here. It is loaded because the comments page needs its author.
  const [post] = useCached('feedItemDataCache', [postID ?? null]);

  // Opens the thread with this comment as the one to reply to. If post 5 isn't cached yet, the
  // page is opened with just `{ id: 5 }`, so a slow post doesn't block the reply.
  const viewAllCommentsPressed = () => {
    if (!postID) return;
    const feedItem = post ?? { id: postID };
    AppManager.gotoPage(
      navigablePages.userComments,
      { feedItem, replyCommentID: commentID },
      false,
      navigation,
    );
  };
  const goToSingleFeedPostPage = (feedItemID: number) =>
    AppManager.gotoPage(
      navigablePages.SingleFeedPage,
      { feedItemID, headerTitle: 'Post' },
      false,
      navigation,
    );

  return (
    <TaggedFrame
      loadStatus={loadStatus}
      failure="This comment could not be loaded."
      headerWidth="65%"
      heading={headerTitle}
      navigation={navigation}
    >
      {comment && (
        <>
          <CommentRow
            comment={comment}
            displayWithoutFormatting
            navigation={navigation}
            replyButtonPressed={viewAllCommentsPressed}
          />
          {postID ? (
            <ViewParentLink onPress={() => goToSingleFeedPostPage(postID)} title="View post" />
          ) : null}
        </>
      )}
    </TaggedFrame>
  );
}
