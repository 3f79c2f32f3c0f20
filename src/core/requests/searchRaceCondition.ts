import { APIMethod } from '../constants/server';
import type { Shape } from '../records/shapes';
import { settings } from '../settings';
import { fetchJSON } from './fetchJSON';
import { toReply } from './sendAPIRequest';
import { authorisation } from './sendServerRequestUtility';

/**
 * A bare request for search-as-you-type: resolves to the body, or undefined on failure. The path
 * begins with "v2/". Callers must track their latest call and ignore older responses.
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
