import { numOfItemsPerPage } from '@/core/constants/lists';
import { feedLocations } from '@/core/constants/places';
import { getField } from '@/core/records/getField';
import { flag, list, listOrEmpty, number, partial, record, text } from '@/core/records/shapes';
import { type Find, isSameText } from '@/core/requests/sendOnce';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { dispatch } from '@/core/store';
import { momentOf } from '@/core/text/dateHelpers';
import { newestPostAbout, type Subject, subjectOf } from './knownPosts';
import { lookUpPosts } from './lookUpPosts';
import { likelyPostID } from './postRequests';

const posts = list(
  record(
    { feed_item_id: number, tagged_users: listOrEmpty(record({ user_id: number })) },
    {
      is_own_feed_item: flag,
      group_id: number,
      linked_entity_type: text,
      linked_entity_data: partial({ episode_id: number, podcast_id: number, playlist_id: number }),
      review_text: text,
      created_date: text,
    },
  ),
);

interface Written {
  subject?: Subject;
  text?: string | null;
  mentionedIDs?: number[];
  groupID?: number | null;
}

/**
 * For `sendOnce`. Call it before the post is sent: a text joins an earlier post only if that has none,
 * and a feed that is loaded meanwhile may already bring the new text in it.
 */
export function postFinder({
  subject,
  text: written,
  mentionedIDs = [],
  groupID = null,
}: Written): Find<{ feed_item_id: number }> {
  // The server may merge the post into an earlier one about the same subject, but not in a group.
  const sharedSubject = groupID ? undefined : subject;
  const isEarlierKnown = newestPostAbout(sharedSubject) !== undefined;
  const likelyID = likelyPostID({ subject: sharedSubject, text: written ?? undefined });
  const feedLocation = groupID ? feedLocations.FEED_PARTICULAR_GROUP : feedLocations.FEED_PROFILE;
  const page = { feedLocation, groupId: groupID, limit: numOfItemsPerPage, offset: 0 };
  return async (since) => {
    if (!isEarlierKnown) await lookUpPosts(sharedSubject);
    const earlierPostID = isEarlierKnown ? likelyID : newestPostAbout(sharedSubject)?.id;
    const reply = await dispatch(
      sendServerRequestUtility({
        // An earlier post keeps its place in the feed, which may be far down.
        path: earlierPostID
          ? withQuery('feed/get-single-post', { feed_id: earlierPostID })
          : withQuery('feed/get-feed-items', page),
        answer: (given) => posts(earlierPostID ? [given] : given),
        toast: 'none',
      }),
    );
    if (!reply.ok) return undefined;
    return reply.body.find(
      ({ linked_entity_type: type = '', linked_entity_data: item, ...post }) =>
        post.is_own_feed_item &&
        (post.group_id ?? null) === groupID &&
        subjectOf(type, getField(item, `${type}_id`)) === subject &&
        isSameText(post.review_text, written) &&
        `${post.tagged_users.map(({ user_id }) => user_id)}` === `${mentionedIDs}` &&
        (earlierPostID || momentOf(post.created_date ?? '').getTime() >= since),
    );
  };
}
