import { isRefusal, succeedIfDone } from '@/core/requests/RequestResult';
import { isSameText, sendOnce } from '@/core/requests/sendOnce';
import { dispatch, getState } from '@/core/store';
import { momentOf } from '@/core/text/dateHelpers';
import type { Encoded } from '@/core/text/mentions';
import type { CommentRecord } from '@/server/caches/entityRecords';
import { awaitRecords, findRecords } from '@/server/caches/readers';
import { putSlice } from '@/server/caches/slices';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { updateNumOfCommentsInList } from '@/state/feed/FeedActionCreators';
import type { Loaded } from '@/ui_kit/loading/useLoader';

/** A limit high enough to fetch all comments in one request. */
const all = 100_000_000;

/**
 * Marks the open comments as stale, or clears that mark. Updates pushed by the server set it too.
 */
export const enableLoadData = (commentsUpdated: boolean) =>
  putSlice(
    'commentsStatus',
    AppManager.updateCommentStatus(getState().commentsStatus, null, commentsUpdated, null),
  );

/**
 * Passes every comment count from the server on to the feeds, so they are correct however the page
 * is closed.
 */
function updateFeedCount(postID: number | undefined, count: number | undefined): void {
  if (postID && count !== undefined) dispatch(updateNumOfCommentsInList(postID, count));
}

/** Resolves once the comments with these ids are cached too. */
export async function loadCommentIDs(postID: number): Promise<Loaded<number[]>> {
  enableLoadData(false);
  const outcome = await APIManager.getCommentIDsForFeedItem.ask(postID, all);
  if (!outcome.ok) {
    return {
      ok: false,
      message: isRefusal(outcome) ? 'The post may have been removed.' : undefined,
    };
  }
  const ids = outcome.body.comment_ids;
  updateFeedCount(postID, ids.length);
  return (await awaitRecords('commentsDataCache', ids)) ? { ok: true, value: ids } : { ok: false };
}

type WrittenComment = Encoded<Record<string, number>>;

async function findOwnComment(
  postID: number,
  threadID: number | null,
  { commentText, taggedUsers }: WrittenComment,
  since: number,
) {
  const listed = await APIManager.getCommentIDsForFeedItem.ask(postID, all);
  if (!listed.ok) return undefined;
  const ids = listed.body.comment_ids;
  if (!(await awaitRecords('commentsDataCache', ids))) return undefined;
  const comment = findRecords(getState(), 'commentsDataCache', ids).records.find(
    ({ id, user_data, parent_comment, comment, tagged_user_data, created_date }) =>
      user_data?.id === APIManager.getLoggedInUserId() &&
      // The first comment of a thread is its own parent.
      (parent_comment ?? id) === (threadID ?? id) &&
      isSameText(comment, commentText) &&
      `${Object.values(tagged_user_data ?? {}).map(({ userID }) => userID)}` ===
        `${Object.values(taggedUsers)}` &&
      momentOf(created_date ?? '').getTime() >= since,
  );
  if (comment) enableLoadData(true);
  return comment && { comment_count: ids.length, comment };
}

export async function postComment(
  postID: number,
  threadID: number | null,
  written: WrittenComment,
) {
  const { commentText, taggedUsers } = written;
  const outcome = await sendOnce(
    ['comment', postID, threadID, commentText, taggedUsers],
    () => APIManager.addCommentForFeedItem.ask(postID, threadID, commentText, taggedUsers),
    (since) => findOwnComment(postID, threadID, written, since),
  );
  if (outcome.ok) updateFeedCount(postID, outcome.body.comment_count);
  return outcome;
}

export async function deleteComment({ id, feed_item: postID }: CommentRecord) {
  const isGone = async () => {
    if (!postID) return false;
    const left = await APIManager.getCommentIDsForFeedItem.ask(postID, all);
    return left.ok && !left.body.comment_ids.includes(id);
  };
  const outcome = await succeedIfDone(() => APIManager.deleteCommentWithID.ask(id), isGone);
  if (outcome.ok) updateFeedCount(outcome.body?.feed_id, outcome.body?.comment_count);
  enableLoadData(true);
  return outcome;
}

let latestTracking: object | undefined;

/**
 * Subscribes to a post's comment updates for the life of the current connection. The returned
 * function unsubscribes, unless another page has subscribed since: the server tracks only one post
 * at a time.
 */
export function trackComments(postID: number): () => void {
  const tracking = {};
  const track = (id: number | null) =>
    APIManager.checkWebSocketConnected() && APIManager.setTrackingCommentsFeedID(id);
  latestTracking = tracking;
  track(postID);
  return () => {
    if (latestTracking === tracking) track(null);
  };
}
