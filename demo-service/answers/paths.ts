/**
 * The REST paths of the service.
 *
 * To answer one more, add it to the table of its family (a file beside this one), with the path as the
 * client writes it but without the query and the last slash:
 *
 *     'v2/user/has-rated': { method: 'GET', answer: ({ me }) => ({ has_rated: me.hasRatedTheApp }) },
 *
 * An answer returns the JSON to send, or refuses with `refuse('Why, for the person')`. It is only asked
 * when somebody is signed in, who is `me`, unless the entry is `open`. `call.ts` reads lists, pages and the
 * like out of the fields, `records.ts` writes dates and picture addresses. A new family goes into the list
 * below.
 */

import type { Person } from '../world/types.ts';
import { accountPaths } from './account.ts';
import { appPaths } from './app.ts';
import { type Call, gather, isNewer, type PathEntry, type Paths, Refusal, refuse } from './call.ts';
import { chartPaths } from './chartPaths.ts';
import { directoryPaths } from './directory.ts';
import { episodePaths } from './episodePaths.ts';
import { feedPaths } from './feedPaths.ts';
import { groupPaths } from './groupPaths.ts';
import { notificationPaths } from './notificationPaths.ts';
import { onboardingPaths } from './onboardingPaths.ts';
import { searchPaths } from './searchPaths.ts';
import { sharingPaths } from './sharing.ts';
import { showPaths } from './showPaths.ts';
import { userPaths } from './userPaths.ts';

const paths: Paths = gather<PathEntry>(
  accountPaths,
  appPaths,
  chartPaths,
  directoryPaths,
  episodePaths,
  feedPaths,
  groupPaths,
  notificationPaths,
  onboardingPaths,
  searchPaths,
  sharingPaths,
  showPaths,
  userPaths,
);

export type Reply = { status: number; body: unknown };

const nameOf = (path: string) => path.replace(/^\/|\/$/g, '');
const entryOf = (path: string) =>
  Object.hasOwn(paths, nameOf(path)) ? paths[nameOf(path)] : undefined;

/** The method that a path is asked with, if there is one. */
export const methodOf = (path: string) => entryOf(path)?.method;

export async function answerPath(
  path: string,
  method: string,
  call: Call,
  whoAsks: () => Person,
): Promise<Reply> {
  try {
    const entry = entryOf(path) ?? refuse(`There is nothing at "${nameOf(path)}".`, 404);
    if (entry.method !== method) refuse(`"${nameOf(path)}" wants ${entry.method}.`, 405);
    const body = await (entry.open ? entry.answer(call) : entry.answer({ ...call, me: whoAsks() }));
    return { status: 200, body };
  } catch (failure) {
    return refusalOf(path, failure);
  }
}

/** The newer paths refuse with `detail`; the older ones say `success: false` in an ordinary answer. */
export function refusalOf(path: string, failure: unknown): Reply {
  if (!(failure instanceof Refusal)) console.error(failure);
  const { message, status } =
    failure instanceof Refusal ? failure : new Refusal('Something went wrong here.', 500);
  return isNewer(path)
    ? { status: status ?? 400, body: { detail: { user_msg: message } } }
    : { status: status ?? 200, body: { success: false, comments: message } };
}
