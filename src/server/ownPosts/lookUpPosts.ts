import { numOfItemsPerPage } from '@/core/constants/lists';
import { flag, listOrEmpty, number, record, text } from '@/core/records/shapes';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { dispatch, getState } from '@/core/store';
import { isHiddenIn, newestPostAbout, rememberChanges, type Subject } from './knownPosts';

const reviews = record({ my_reviews: listOrEmpty(record({ feed_item_id: number })) });

const ownPost = record(
  { feed_item_id: number },
  { group_id: number, is_hidden: flag, review_text: text },
);

/** Whether the app knows if the user's next post about a subject is hidden. */
const isKnown = (subject: Subject) =>
  newestPostAbout(subject) !== undefined || isHiddenIn(getState(), subject);

/**
 * Asks the server for the user's newest post about an episode if the app knows none: it may come
 * from another device, or from before a sign-out. Resolves to false if that fails.
 */
export async function lookUpPosts(subject: Subject | undefined): Promise<boolean> {
  const episodeId = subject?.match(/^episode (.+)$/)?.[1];
  if (!subject || !episodeId || isKnown(subject)) return true;

  const page = { limit: numOfItemsPerPage, offset: 0, episodeId };
  const reply = await dispatch(
    sendServerRequestUtility({
      path: withQuery('episode/onelist-all-user-listen-rating-reviews', page),
      answer: reviews,
      toast: 'none',
    }),
  );
  if (!reply.ok) return false;

  const ids = reply.body.my_reviews.map(({ feed_item_id }) => feed_item_id);
  for (const feed_id of ids.sort((a, b) => b - a)) {
    const { ok } = await dispatch(
      sendServerRequestUtility({
        path: withQuery('feed/get-single-post', { feed_id }),
        answer: ownPost,
        toast: 'none',
        onSuccess: ({ group_id, review_text, is_hidden }) =>
          group_id === undefined &&
          rememberChanges([{ id: feed_id, subject, text: review_text, isHidden: is_hidden }]),
      }),
    );
    if (!ok) return false;
    if (isKnown(subject)) break;
  }
  return true;
}
