import { numOfItemsPerPage } from '@/core/constants/lists';
import { feedLocations } from '@/core/constants/places';
import type { ID } from '@/core/records/ids';
import { flag, list, number, partial, record, text } from '@/core/records/shapes';
import type { Find } from '@/core/requests/sendOnce';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { dispatch } from '@/core/store';
import { momentOf } from '@/core/text/dateHelpers';
import type { Subject } from './knownPosts';
import { likelyPostID } from './postRequests';

const listedPosts = list(
  record(
    { feed_item_id: number },
    {
      is_own_feed_item: flag,
      review_text: text,
      created_date: text,
      linked_entity_data: partial({ episode_id: number, podcast_id: number, playlist_id: number }),
    },
  ),
);

interface Written {
  /** Missing in a group, whose posts are never merged. */
  subject?: Subject;
  /** The episode, show or list that the post is about. */
  itemID?: ID | null;
  text?: string | null;
  groupID?: number | null;
}

/** For `sendOnce`: call it before the post is sent. */
export function postFinder({
  subject,
  itemID,
  text: written,
  groupID,
}: Written): Find<{ feed_item_id: number }> {
  const mergedInto = likelyPostID({ subject, text: written ?? undefined });
  return async (since) => {
    const feedLocation = groupID ? feedLocations.FEED_PARTICULAR_GROUP : feedLocations.FEED_PROFILE;
    const reply = await dispatch(
      sendServerRequestUtility({
        path: withQuery('feed/get-feed-items', {
          feedLocation,
          groupId: groupID,
          limit: numOfItemsPerPage,
          offset: 0,
        }),
        answer: listedPosts,
        toast: 'none',
      }),
    );
    if (!reply.ok) return undefined;
    return reply.body.find(
      ({ feed_item_id, is_own_feed_item, review_text, created_date, linked_entity_data }) =>
        is_own_feed_item &&
        (review_text ?? '').trim() === (written ?? '').trim() &&
        (!itemID || Object.values(linked_entity_data ?? {}).includes(Number(itemID))) &&
        (feed_item_id === mergedInto || momentOf(created_date ?? '').getTime() >= since),
    );
  };
}
