import { asFailure, type Failure, type RequestResult } from '@/core/requests/RequestResult';
import { unchanged } from '@/core/requests/unchanged';
import { dispatch, getState } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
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

/** Resolves when the requests about a subject have ended; undefined when none is under way. */
export const requestsAbout = (subject: Subject | undefined) =>
  subject ? lastRequests.get(subject) : undefined;

/** A post of text alone, or in a group, is its own subject. */
export const subjectOfPost = (id: number): Subject => knownPost(id)?.subject ?? `post ${id}`;

/** Sends a request in its turn, and hands on the reply unless the user has signed out meanwhile. */
function sendInOrder<Reply extends RequestResult>(
  subject: Subject | undefined,
  send: () => Promise<Reply>,
  onAccepted: (reply: Reply & { ok: true }) => void,
  hides = false,
): Promise<Reply | Failure> {
  const isSameUser = unchanged(getLoggedInUserAccessToken);
  const run = async (): Promise<Reply | Failure> => {
    if (!isSameUser()) return { ok: false };
    // The app may be closed before the response comes.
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

/** Where the response names no post: all but a second text goes into the post that the user has. */
function likelyPostID({ subject, text }: Omit<PostChange, 'id'>): number | null {
  const newest = newestPostAbout(subject);
  return newest && !(newest.hasText && text) ? newest.id : null;
}

/**
 * Posts a listen, stars or a text. Unless `isHidden` says otherwise, the post is as hidden as the one
 * that the user has about this subject: `send` is told which.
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
    // An empty text and no stars leave what the post has.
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
