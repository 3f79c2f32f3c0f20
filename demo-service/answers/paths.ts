/**
 * The REST paths of the service.
 *
 * To answer one more, add it to the table of its family (a file in `paths/`), with the path as the
 * client writes it but without the query and the last slash:
 *
 *     'v2/user/has-rated': { method: 'GET', answer: ({ me }) => ({ has_rated: me.hasRatedTheApp }) },
 *
 * An answer returns the JSON to send, or refuses with `refuse('Why, for the person')`. It is only asked
 * when somebody is signed in, who is `me`, unless the entry is `open`. `call.ts` reads the fields, `forms.ts`
 * has the pages and the other usual forms of an answer, `records/` what is in them. A new family goes into
 * the list below.
 */

import { entryOf } from '../collections.ts';
import type { Person } from '../world/types.ts';
import { type Call, gather, isNewer, type PathEntry, type Paths, Refusal, refuse } from './call.ts';
import { accountPaths } from './paths/account.ts';
import { appPaths } from './paths/app.ts';
import { chartPaths } from './paths/charts.ts';
import { directoryPaths } from './paths/directory.ts';
import { episodePaths } from './paths/episodes.ts';
import { feedPaths } from './paths/feed.ts';
import { groupPaths } from './paths/groups.ts';
import { notificationPaths } from './paths/notifications.ts';
import { onboardingPaths } from './paths/onboarding.ts';
import { searchPaths } from './paths/search.ts';
import { sharingPaths } from './paths/sharing.ts';
import { showPaths } from './paths/shows.ts';
import { userPaths } from './paths/users.ts';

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

/** The method that a path is asked with, if there is one. */
export const methodOf = (path: string) => entryOf(paths, nameOf(path))?.method;

export async function answerPath(
  path: string,
  method: string,
  call: Call,
  whoAsks: () => Person,
): Promise<Reply> {
  try {
    const entry =
      entryOf(paths, nameOf(path)) ?? refuse(`There is nothing at "${nameOf(path)}".`, 404);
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
