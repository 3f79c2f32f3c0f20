import type { sharePopUpCloseEvents } from '@/core/constants/sharing';
import { partial, text } from '@/core/records/shapes';
import type { Failure } from '@/core/requests/RequestResult';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';
import { cachedRecord, itemCaches } from '@/server/caches/entityCaches';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { awaitItems } from '@/server/caches/useCachedItems';

export type CloseReason = keyof typeof sharePopUpCloseEvents;

/** Converts an item to the three id props that pages and panels take. */
export const idsOf = ({ type, id }: IdTypePair) => ({
  episodeID: type === 'episode' ? id : null,
  podcastID: type === 'podcast' ? id : null,
  playlistID: type === 'playlist' ? id : null,
});

type IDs = Partial<Record<keyof ReturnType<typeof idsOf>, number | string | null>>;

/** The inverse of `idsOf`. The first id that is set wins. */
export function itemOf({ episodeID, podcastID, playlistID }: IDs): IdTypePair | undefined {
  if (episodeID) return { type: 'episode', id: Number(episodeID) };
  if (podcastID) return { type: 'podcast', id: Number(podcastID) };
  return playlistID ? { type: 'playlist', id: Number(playlistID) } : undefined;
}

type Title = { ok: true; title: string } | Failure;

/** Fetches the title over REST, which needs no websocket. There is no REST path for a playlist. */
async function fetchTitle(type: 'episode' | 'podcast', id: number): Promise<Title> {
  const reply = await sendAPIRequest(withQuery(`${type}/details/`, { [`${type}Id`]: id }), {
    answer: partial({ title: text }),
  });
  return reply.ok ? { ok: true, title: reply.body.title ?? '' } : reply;
}

/** The item's title, after waiting for it if its record isn't cached yet. */
export async function titleOf(item: IdTypePair): Promise<Title> {
  const { type, id } = item;
  const recordNow = () => cachedRecord(itemCaches[type], id);
  if (type !== 'playlist' && !recordNow()) return fetchTitle(type, id);
  await awaitItems([item]);
  const record = recordNow();
  return record ? { ok: true, title: record.title ?? '' } : { ok: false };
}
