import { change, keepShown, pendingValue, sendAhead, sendInTurn } from '@/core/requests/changes';
import type { Failure, RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import { mentionsByPosition } from '@/core/text/mentions';
import { updateRecords, withFields } from '../caches/arrivals';
import {
  forgetHiding,
  isHiddenIn,
  newestPostAbout,
  type PostChange,
  rememberChanges,
  type Subject,
  subjectOfPost,
} from './knownPosts';
import { lookUpPosts } from './lookUpPosts';

/** The user has posted something, which the server may have merged into an existing post. */
export const OWN_POST_ADDED = 'OWN_POST_ADDED';
/** The payload is a `PostChange`. Every slice with a copy of the post applies it. */
export const OWN_POST_CHANGED = 'OWN_POST_CHANGED';

/** Updates every loaded copy of the post, and remembers whether it is hidden. */
export function showPostChange(change: PostChange): void {
  rememberChanges([change]);
  const { id, text, mentions, stars, isHidden } = change;
  if (id === null) return;
  updateRecords('feedItemDataCache', [
    {
      id,
      review_text: text,
      tagged_user_data: mentions && mentionsByPosition(mentions),
      review_stars: stars,
      is_hidden: isHidden,
    },
  ]);
  dispatch({ type: OWN_POST_CHANGED, payload: change });
}

type PostEdit = Pick<PostChange, 'text' | 'mentions' | 'stars'>;

const editOf = (id: number) => `edit of ${id}`;

/** New texts and stars that are being sent. */
const additions = new Set<{ subject: Subject | undefined; edit: PostEdit }>();

/**
 * What the user has changed in a post and is still being sent. The app may not know a post yet that
 * is shown in a list of reviews, so such a list tells the post's subject.
 */
export function pendingEdit(id: number, subject: Subject = subjectOfPost(id)): PostEdit {
  const added = [...additions]
    .filter(({ subject: about, edit: { text } }) =>
      newestPostAbout(subject)
        ? likelyPostID({ subject: about, text }) === id
        : about === subject && text === undefined,
    )
    .map(({ edit }) => edit);
  const edited = pendingValue<PostEdit>(subjectOfPost(id), editOf(id));
  return [...added, edited ?? {}].reduce((whole, part) => withFields(whole, part), {});
}

/** Edits one of the user's posts. Its copies change once the server has accepted. */
export const editOwnPost = <Reply extends RequestResult>(
  id: number,
  edit: PostEdit,
  send: () => Promise<Reply>,
): Promise<Reply | Failure> =>
  change<PostEdit, Reply>({
    thing: subjectOfPost(id),
    part: editOf(id),
    before: {},
    value: edit,
    show(accepted, isPending) {
      if (!isPending) showPostChange({ id, ...accepted });
    },
    send,
  });

/**
 * Guesses the post id when the response has none: the server merges everything but a second text
 * into the user's existing post.
 */
export function likelyPostID({ subject, text }: Omit<PostChange, 'id'>): number | null {
  const newest = newestPostAbout(subject);
  return newest && !(newest.hasText && text) ? newest.id : null;
}

/**
 * Posts a listen, stars or a text. Unless `isHidden` is given, a written text is public, and the
 * rest is as visible as the user's existing post about this subject. `send` receives the result.
 */
export async function addOwnPost<Reply extends RequestResult>(
  fields: Omit<PostChange, 'id'>,
  send: (isHidden: boolean) => Promise<Reply>,
  postIDIn: (reply: Reply & { ok: true }) => number | undefined,
): Promise<Reply | Failure> {
  const { subject, mentions } = fields;
  // An empty text or zero stars leave the post's existing values unchanged.
  const text = fields.text || mentions?.length ? fields.text : undefined;
  const isHidden = fields.isHidden ?? (text === undefined ? undefined : false);
  const stars = fields.stars || undefined;
  const addition = { subject, edit: { text, mentions, stars } };
  additions.add(addition);

  // A text that is sent twice would become two posts.
  if (isHidden && text === undefined) sendAhead(subject, () => send(true));
  // An earlier request may still hide or unhide the existing post.
  const reply = await sendInTurn<Reply | Failure>(subject, async () => {
    if (isHidden === undefined && !(await lookUpPosts(subject))) return { ok: false };
    return send(isHidden ?? isHiddenIn(getState(), subject));
  });
  additions.delete(addition);
  if (!reply.ok) return reply;

  const added = {
    subject,
    text,
    mentions: text === undefined ? undefined : mentions,
    stars,
    isHidden,
  };
  const id = postIDIn(reply as Reply & { ok: true }) ?? likelyPostID(added);
  keepShown(() => showPostChange({ ...added, id }));
  if (fields.isHidden === false) forgetHiding(subject, id);
  dispatch({ type: OWN_POST_ADDED });
  return reply;
}
