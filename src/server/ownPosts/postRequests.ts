import { asFailure, type Failure, type RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import { watchSession } from '@/core/store/session';
import {
  assumeHidden,
  isHiddenIn,
  knownPost,
  newestPostAbout,
  rememberChanges,
} from './knownPosts';
import { OWN_POST_ADDED, type PostChange, type Subject, showPostChange } from './postChanges';

/**
 * Requests about one subject are sent one after the other. Otherwise stars that were sent as public
 * could reach the server after a later "Hide", and undo it.
 */

const lastRequests = new Map<Subject, Promise<unknown>>();

/** Resolves when the pending requests about a subject have ended; undefined if there are none. */
export const pendingRequestsAbout = (subject: Subject | undefined) =>
  subject ? lastRequests.get(subject) : undefined;

/** A text-only post, or a post in a group, is its own subject. */
export const subjectOfPost = (id: number): Subject => knownPost(id)?.subject ?? `post ${id}`;

/** Sends a request after the subject's earlier ones. Fails if the user has signed out meanwhile. */
function sendInOrder<Reply extends RequestResult>(
  subject: Subject | undefined,
  send: () => Promise<Reply>,
  onAccepted: (reply: Reply & { ok: true }) => void,
  hides = false,
): Promise<Reply | Failure> {
  const isSameUser = watchSession();
  const run = async (): Promise<Reply | Failure> => {
    if (!isSameUser()) return { ok: false };
    // Persisted before sending, because the app may be closed before the response arrives.
    const undo = hides && subject ? assumeHidden(subject) : undefined;
    const reply = await send();
    if (!isSameUser()) return { ok: false };
    undo?.();
    if (reply.ok) onAccepted(reply as Reply & { ok: true });
    return reply;
  };
  if (!subject) return run();

  const request = (lastRequests.get(subject)?.then(run) ?? run()).catch(asFailure).finally(() => {
    if (lastRequests.get(subject) === request) lastRequests.delete(subject);
  });
  lastRequests.set(subject, request);
  return request;
}

/** Edits, hides or unhides one of the user's posts. */
export function changeOwnPost<Reply extends RequestResult>(
  id: number,
  fields: Omit<PostChange, 'id' | 'subject'>,
  send: () => Promise<Reply>,
): Promise<Reply | Failure> {
  const onAccepted = () => {
    const change = { id, subject: knownPost(id)?.subject, ...fields };
    rememberChanges([change]);
    showPostChange(change);
  };
  return sendInOrder(subjectOfPost(id), send, onAccepted, fields.isHidden && !!knownPost(id));
}

/**
 * Guesses the post id when the response has none: the server merges everything but a second text
 * into the user's existing post.
 */
function likelyPostID({ subject, text }: Omit<PostChange, 'id'>): number | null {
  const newest = newestPostAbout(subject);
  return newest && !(newest.hasText && text) ? newest.id : null;
}

/**
 * Posts a listen, stars or a text. Unless `isHidden` is given, the post inherits the visibility of
 * the user's existing post about this subject. `send` receives the resulting value.
 */
export function addOwnPost<Reply extends RequestResult>(
  fields: Omit<PostChange, 'id'>,
  send: (isHidden: boolean) => Promise<Reply>,
  postIDIn: (reply: Reply & { ok: true }) => number | undefined,
): Promise<Reply | Failure> {
  const { subject } = fields;
  let { isHidden } = fields;
  const sendPost = () => {
    isHidden ??= isHiddenIn(getState(), subject) || undefined;
    return send(isHidden ?? false);
  };
  const onAccepted = (reply: Reply & { ok: true }) => {
    // An empty text or zero stars leave the post's existing values unchanged.
    const text = fields.text || fields.mentions?.length ? fields.text : undefined;
    const mentions = text === undefined ? undefined : fields.mentions;
    const added = { subject, text, mentions, stars: fields.stars || undefined, isHidden };
    const change = { ...added, id: postIDIn(reply) ?? likelyPostID(added) };
    rememberChanges([change]);
    showPostChange(change);
    dispatch({ type: OWN_POST_ADDED });
  };
  return sendInOrder(subject, sendPost, onAccepted, isHidden);
}
