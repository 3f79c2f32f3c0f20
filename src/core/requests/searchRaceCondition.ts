import type { Shape } from '../records/shapes';
import { settings } from '../settings';
import { fetchJSON } from './fetchJSON';
import { authorisation, toReply } from './sendAPIRequest';

/**
 * A bare request for search-as-you-type: resolves to the body, or undefined on failure. The path
 * begins with "v2/". Callers must track their latest call and ignore older responses.
 */
export async function searchRaceCondition<Body>(
  pathWithQuery: string,
  shape: Shape<Body>,
): Promise<Body | undefined> {
  const request = {
    headers: {
      'Content-Type': 'application/json',
      Accept: 'application/json',
      ...authorisation(),
    },
  };
  const url = settings.apiLink + pathWithQuery;
  const answer = await fetchJSON(url, request, { isWatched: true }).catch(() => null);
  const reply = toReply(answer, shape);
  return reply.ok ? reply.body : undefined;
}
