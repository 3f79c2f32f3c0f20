import { getLoggedInUserId } from '@/core/store/session';
import type { FeedItemRecord } from '../caches/entityRecords';
import { rememberChanges, subjectOf } from './knownPosts';
import { type PostChange, showPostChange, watchPostChanges } from './postChanges';
import { pendingRequestsAbout, subjectOfPost } from './postRequests';

/** One of the user's own posts, as received over REST or the websocket. */
export type ArrivedPost = PostChange & { id: number };

/**
 * Call this when posts are requested, then call the returned function with the user's own posts
 * from the response. Posts that were hidden or unhidden in between are skipped: the response may
 * predate that change.
 */
export function expectOwnPosts(): (posts: ArrivedPost[]) => void {
  const changesSince = watchPostChanges();
  return (posts) => {
    const toggled = changesSince().filter(({ isHidden }) => isHidden !== undefined);
    rememberChanges(
      posts.filter((post) => !toggled.some(({ subject }) => subject === post.subject)),
    );
  };
}

const subjectOfRecord = ({ group_data, episode, playlist, podcast }: FeedItemRecord) =>
  group_data
    ? undefined
    : (subjectOf('episode', episode) ??
      subjectOf('playlist', playlist) ??
      subjectOf('podcast', podcast));

export const ownPostsAmong = (records: FeedItemRecord[]): ArrivedPost[] =>
  records
    .filter(({ owner, user }) => owner ?? user === getLoggedInUserId())
    .map((record) => ({
      id: record.id,
      subject: subjectOfRecord(record),
      text: record.review_text,
      mentions:
        record.tagged_user_data &&
        Object.entries(record.tagged_user_data).map(([position, { userID, username }]) => ({
          position: Number(position),
          user_id: userID,
          username,
        })),
      stars: record.review_stars,
      isHidden: record.is_hidden,
    }));

/**
 * Applies a new or changed post that the server has pushed, possibly from another of the user's
 * devices.
 */
export function applyPushedPost(record: FeedItemRecord): void {
  const [post] = ownPostsAmong([record]);
  if (!post) return;
  rememberChanges([post]);
  // While a "Hide" or "Unhide" is pending, the cards keep the optimistic value.
  const isBeingChanged = pendingRequestsAbout(subjectOfPost(post.id)) !== undefined;
  showPostChange(isBeingChanged ? { ...post, isHidden: undefined } : post);
}
