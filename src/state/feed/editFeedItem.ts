import * as shape from '@/core/records/shapes';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import type { TaggedUser } from '@/core/text/mentions';
import { failureToast } from '@/core/toast';
import { editOwnPost } from '@/server/ownPosts/postRequests';
import { EpisodeActions } from '../catalogue/EpisodeActions';
import { PodcastActions } from '../catalogue/PodcastActions';
import { type ListenerReview, listenerReview } from '../catalogue/records';
import { FeedActions } from './FeedActions';
import type { FeedLocation } from './feeds';
import { episodeOfPost } from './postCopies';
import { showOwnStars } from './rateEpisode';
import { removeIfGone } from './removals';

/** For each review list that an edit can start from, the action that shows the review as saving. */
const reviewLists = {
  episode: EpisodeActions.EDIT_EPISODE_REVIEW_ITEM_LOCAL_REQUEST,
  podcast: PodcastActions.EDIT_PODCAST_EPISODE_REVIEW_ITEM_LOCAL_REQUEST,
} as const;

/** Where an edit was started: a review list, the episode page or a feed location. */
export type EditOrigin = keyof typeof reviewLists | 'episode_page' | FeedLocation | null;

/**
 * Saves a post's new text, mentions and stars. The post updates once the server has accepted them.
 * Without `stars`, the existing stars are kept.
 */
export const editFeedItem =
  (
    feedItemID: number,
    text: string,
    taggedUsers: TaggedUser[],
    origin: EditOrigin,
    stars?: number,
    onSaved?: (post: ListenerReview) => void,
  ): DeferredAction<Promise<Reply<ListenerReview>>> =>
  async (dispatch) => {
    dispatch({ type: FeedActions.UPDATE_EDITED_FEED_ITEM_REQUEST, payload: feedItemID });
    const edit = { feed_item_id: feedItemID, review_text: text, review_stars: stars };
    const saving = editOwnPost(feedItemID, { text, mentions: taggedUsers, stars }, () =>
      dispatch(
        sendServerRequestUtility({
          path: 'feed/edit-post',
          ...requestTypes('EDIT_FEED_ITEM'),
          body: { ...edit, tagged_people: taggedUsers },
          // The edit is saved even if the response doesn't contain the post.
          answer: shape.orElse(listenerReview, { ...edit, tagged_users: taggedUsers }),
          toast: 'all',
          showError: failureToast('Your changes to the post could not be saved.'),
          onRefusal: () => removeIfGone(feedItemID),
        }),
      ),
    );
    if (origin === 'episode' || origin === 'podcast') {
      dispatch({ type: reviewLists[origin], payload: feedItemID });
    }

    const reply = await saving;
    if (!reply.ok) return reply;
    dispatch({ type: FeedActions.UPDATE_EDITED_FEED_ITEM_SUCCESS });
    const episodeID = episodeOfPost(feedItemID);
    // A post without stars doesn't clear the episode's rating, which may belong to another post.
    if (episodeID && stars) showOwnStars(episodeID, stars);
    onSaved?.(reply.body);
    return reply;
  };
