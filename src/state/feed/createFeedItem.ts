import { feedItemTypes, type feedLinkedItemTypes } from '@/core/constants/server';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { type TaggedUser, taggedUser } from '@/core/text/mentions';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';
import { postFinder } from '@/server/ownPosts/findPost';
import { subjectOf } from '@/server/ownPosts/knownPosts';
import { addOwnPost } from '@/server/ownPosts/postRequests';

/** The subject, text, mentions and stars are left out of the request when they aren't given. */
export interface NewPost {
  /** What the post is about. */
  linkedID?: ID | null;
  linkedType?: (typeof feedLinkedItemTypes)[keyof typeof feedLinkedItemTypes];
  /** Without the mentions, which `taggedUsers` lists. */
  text?: string | null;
  taggedUsers?: (Omit<TaggedUser, 'username'> & { username?: string })[] | null;
  /** The mentions with usernames, for updating the cards when `taggedUsers` has no names. */
  mentions?: TaggedUser[];
  stars?: number | null;
  /** Hides or unhides the user's post about this subject. Without it, a hidden post stays hidden. */
  isHidden?: boolean;
  /** The group to post in. */
  groupID?: number | null;
  /** The app posts without a user action, so a failure isn't reported. */
  isAutomatic?: boolean;
  onSuccess?: (reply: unknown) => void;
}

const createdPost = shape.orElse(shape.partial({ feed_item_id: shape.number }), {});

const sendPost = (
  { linkedID, linkedType, text, taggedUsers, stars, groupID, onSuccess }: NewPost,
  isHidden: boolean,
  find?: ReturnType<typeof postFinder>,
) =>
  sendServerRequestUtility({
    path: 'feed/create-feed-item',
    ...requestTypes('CREATE_FEED_ITEM'),
    body: {
      feed_item_type: feedItemTypes.review,
      linked_entity_id: linkedID,
      linked_entity_type: linkedType,
      review_text: text,
      review_stars: stars,
      tags: [],
      tagged_users: taggedUsers,
      is_hidden: isHidden,
      group_id: groupID ?? null,
    },
    answer: createdPost,
    toast: 'none',
    onSuccess,
    find,
  });

export const createFeedItem =
  (post: NewPost): DeferredAction<Promise<Reply>> =>
  async (dispatch) => {
    const { linkedID, linkedType, groupID, text, taggedUsers, mentions, stars, isHidden } = post;
    const reportFailure = failureReporter(
      failureToast(text ? 'What you wrote could not be posted.' : 'Your post could not be sent.'),
    );
    const subject = linkedType && subjectOf(linkedType, linkedID);
    const mentionedIDs = taggedUsers?.map(({ user_id }) => user_id);
    // Without a text, the server merges the post into an earlier one, however often it comes.
    const find = text || groupID ? postFinder({ subject, text, mentionedIDs, groupID }) : undefined;
    const reply = await addOwnPost(
      {
        subject: groupID ? undefined : subject,
        text: text ?? undefined,
        mentions: mentions ?? shape.list(taggedUser)(taggedUsers),
        stars: stars ?? undefined,
        isHidden,
      },
      (mustHide) => dispatch(sendPost(post, mustHide, find)),
      ({ body }) => body.feed_item_id,
    );
    if (!reply.ok && !post.isAutomatic) reportFailure(reply.message);
    return reply;
  };
