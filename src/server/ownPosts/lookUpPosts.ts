import { numOfItemsPerPage } from '@/core/constants/lists';
import { flag, listOrEmpty, number, record, text } from '@/core/records/shapes';
import { isRefusal } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { dispatch, getState } from '@/core/store';
import {
  forgetPost,
  isHiddenIn,
  newestPostAbout,
  rememberChanges,
  type Subject,
} from './knownPosts';

const reviews = record({ my_reviews: listOrEmpty(record({ feed_item_id: number })) });

const ownPost = record(
  { feed_item_id: number },
  { group_id: number, is_hidden: flag, review_text: text },
);

/**
 * Asks the server for the user's newest post about an episode, unless the app knows that it is
 * hidden. One that was public may have been hidden on another device since. Resolves to false if that
 * fails.
 */
export async function lookUpPosts(subject: Subject | undefined): Promise<boolean> {
  const episodeId = subject?.match(/^episode (.+)$/)?.[1];
  if (!subject || !episodeId || isHiddenIn(getState(), subject)) return true;

  const page = { limit: numOfItemsPerPage, offset: 0, episodeId };
  const reply = await dispatch(
    sendServerRequestUtility({
      path: withQuery('episode/onelist-all-user-listen-rating-reviews', page),
      answer: reviews,
      toast: 'none',
    }),
  );
  if (!reply.ok) return false;

  const listed = reply.body.my_reviews.map(({ feed_item_id }) => feed_item_id);
  // The list is only a page, and may leave out what is hidden.
  const ids = new Set([newestPostAbout(subject)?.id ?? [], listed].flat());
  for (const feed_id of [...ids].sort((a, b) => b - a)) {
    const post = await dispatch(
      sendServerRequestUtility({
        path: withQuery('feed/get-single-post', { feed_id }),
        answer: ownPost,
        toast: 'none',
        onSuccess: ({ group_id, review_text, is_hidden }) =>
          group_id === undefined &&
          rememberChanges([{ id: feed_id, subject, text: review_text, isHidden: is_hidden }]),
      }),
    );
    if (post.ok && post.body.group_id === undefined) return true;
    // The post has been removed.
    if (isRefusal(post)) forgetPost(feed_id);
    else if (!post.ok) return false;
  }
  return true;
}
