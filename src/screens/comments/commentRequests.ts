import { dispatch, getState } from '@/core/store';
import type { Encoded } from '@/core/text/mentions';
import { awaitRecords } from '@/server/caches/readers';
import { putSlice } from '@/server/caches/slices';
import { refused, unanswered } from '@/server/commands/operation';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { updateNumOfCommentsInList } from '@/state/feed/FeedActionCreators';
import type { Loaded } from '@/ui_kit/loading/useLoader';

/** Comments come all at once. */
const all = 100_000_000;

/** Sets or clears the mark that the open comments are out of date. The server's news set it too. */
export const enableLoadData = (commentsUpdated: boolean) =>
  putSlice(
    'commentsStatus',
    AppManager.updateCommentStatus(getState().commentsStatus, null, commentsUpdated, null),
  );

/** The feeds hear each count that the server tells, so it doesn't matter how the page is left. */
function tellCount(postID: number | undefined, count: number | undefined): void {
  if (postID && count !== undefined) dispatch(updateNumOfCommentsInList(postID, count));
}

/** Ends when the comments behind the ids are cached as well. */
export async function loadCommentIDs(postID: number): Promise<Loaded<number[]>> {
  enableLoadData(false);
  const outcome = await APIManager.getCommentIDsForFeedItem.ask(postID, all);
  if (outcome === unanswered) return unanswered;
  if (!outcome.ok) return { ok: false, message: 'The post may have been removed.' };
  const ids = outcome.body.comment_ids;
  tellCount(postID, ids.length);
  return (await awaitRecords('commentsDataCache', ids)) ? { ok: true, value: ids } : { ok: false };
}

export async function postComment(
  postID: number,
  threadID: number | null,
  { commentText, taggedUsers }: Encoded<Record<string, number>>,
) {
  const outcome = await APIManager.addCommentForFeedItem.ask(
    postID,
    threadID,
    commentText,
    taggedUsers,
  );
  // An answer without the count hasn't posted anything.
  if (!outcome.ok || outcome.body.comment_count === undefined) return refused;
  tellCount(postID, outcome.body.comment_count);
  return outcome;
}

export async function deleteComment(commentID: number) {
  const outcome = await APIManager.deleteCommentWithID.ask(commentID);
  if (outcome.ok) tellCount(outcome.body.feed_id, outcome.body.comment_count);
  // A refusal may mean that it is gone already.
  enableLoadData(true);
  return outcome;
}

let latestTracking: object | undefined;

/**
 * Has the server report on the comments of a post, for as long as this connection lasts. What it
 * returns ends that, unless another page has taken over since: the server tracks one post.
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
