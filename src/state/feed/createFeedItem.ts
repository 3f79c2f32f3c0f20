import { APIMethod, feedItemTypes, type feedLinkedItemTypes } from '@/core/constants/server';
import type { ID } from '@/core/records';
import { requestTypes } from '@/core/requests/requestTypes';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { TaggedUser } from '@/core/text/mentions';
import { failureToast } from '@/core/toast';

/** A subject, text, mentions or stars that aren't given stay out of the request. */
export interface NewPost {
  /** What the post is about. */
  linkedID?: ID | null;
  linkedType?: (typeof feedLinkedItemTypes)[keyof typeof feedLinkedItemTypes];
  /** Without the mentions, which `taggedUsers` lists. */
  text?: string | null;
  taggedUsers?: (Omit<TaggedUser, 'username'> & { username?: string })[] | null;
  stars?: number | null;
  /** Only the user sees the post. */
  isHidden?: boolean;
  /** The group that it is posted into. */
  groupID?: number | null;
  /** The app posts it by itself, so the user needn't hear of a failure. */
  isAutomatic?: boolean;
  onSuccess?: (reply: unknown) => void;
}

export const createFeedItem = ({
  linkedID,
  linkedType,
  text,
  taggedUsers,
  stars,
  isHidden = false,
  groupID = null,
  isAutomatic = false,
  onSuccess,
}: NewPost) =>
  sendServerRequestUtility({
    path: 'feed/create-feed-item',
    ...requestTypes('CREATE_FEED_ITEM'),
    method: APIMethod.POST,
    body: {
      feed_item_type: feedItemTypes.review,
      linked_entity_id: linkedID,
      linked_entity_type: linkedType,
      review_text: text,
      review_stars: stars,
      tags: [],
      tagged_users: taggedUsers,
      is_hidden: isHidden,
      group_id: groupID,
    },
    toast: isAutomatic ? 'none' : 'all',
    say: failureToast(
      text ? 'What you wrote could not be posted.' : 'Your post could not be sent.',
    ),
    onSuccess,
  });
