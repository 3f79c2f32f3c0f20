import { getLoggedInUserId } from '@/core/store/session';
import type { FeedItemRecord } from '../caches/entityRecords';
import { type PostChange, subjectOf } from './knownPosts';

/** One of the user's own posts, as received over REST or the websocket. */
export type ArrivedPost = PostChange & { id: number };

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
