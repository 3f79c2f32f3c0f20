import { APIMethod } from '../constants/server';
import type { Shape } from '../records/shapes';
import { settings } from '../settings';
import { fetchJSON } from './fetchJSON';
import { toReply } from './sendAPIRequest';
import { authorisation } from './sendServerRequestUtility';

/**
 * The plain request of a search as you type: the reply, or undefined when there is none. The path
 * begins with "v2/". Callers keep a handle to their latest call and drop the answers of older ones.
 */
export async function searchRaceCondition<Body>(
  pathWithQuery: string,
  shape: Shape<Body>,
): Promise<Body | undefined> {
  const answer = await fetchJSON(settings.apiLink + pathWithQuery, {
    method: APIMethod.GET,
    headers: {
      'Content-Type': 'application/json',
      Accept: 'application/json',
      ...authorisation(),
    },
  }).catch(() => null);
  const reply = toReply(answer, shape);
  return reply.ok ? reply.body : undefined;
}
