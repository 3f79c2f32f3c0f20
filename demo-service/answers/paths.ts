/**
 * The service's REST paths.
 *
 * To add one, put an entry into the table of its area (a file in `paths/`), keyed by the path as
 * the client writes it, without the query and the trailing slash:
 *
 *     'v2/user/has-rated': { method: 'GET', answer: ({ me }) => ({ has_rated: me.hasRatedTheApp }) },
 *
 * `answer` returns the response's JSON, or rejects with `refuse('Why, for the user')`. It requires
 * a signed-in caller, `me`, unless the entry is `open`. `call.ts` has the field readers, `forms.ts`
 * paging and other common responses, and `records/` the serializers. A new table goes into the list
 * below.
 */

import { entryOf } from '../collections.ts';
import type { Person } from '../world/types.ts';
import {
  type Call,
  isV2Path,
  mergeTables,
  type PathEntry,
  type Paths,
  Refusal,
  refuse,
} from './call.ts';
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

const paths: Paths = mergeTables<PathEntry>(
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

/** A path's HTTP method, or undefined for an unknown path. */
export const methodOf = (path: string) => entryOf(paths, nameOf(path))?.method;

export async function answerPath(
  path: string,
  method: string,
  call: Call,
  authenticate: () => Person,
): Promise<Reply> {
  try {
    const entry =
      entryOf(paths, nameOf(path)) ?? refuse(`There is nothing at "${nameOf(path)}".`, 404);
    if (entry.method !== method) refuse(`"${nameOf(path)}" wants ${entry.method}.`, 405);
    const body = await (entry.open
      ? entry.answer(call)
      : entry.answer({ ...call, me: authenticate() }));
    return { status: 200, body };
  } catch (failure) {
    return refusalOf(path, failure);
  }
}

/**
 * The error response. v2 paths send `detail`; older paths send `success: false`, by default with a
 * 200.
 */
export function refusalOf(path: string, failure: unknown): Reply {
  if (!(failure instanceof Refusal)) console.error(failure);
  const { message, status } =
    failure instanceof Refusal ? failure : new Refusal('Something went wrong here.', 500);
  return isV2Path(path)
    ? { status: status ?? 400, body: { detail: { user_msg: message } } }
    : { status: status ?? 200, body: { success: false, comments: message } };
}
