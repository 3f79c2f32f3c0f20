import type {
  EpisodeRecord,
  FeedItemRecord,
  IdTypePair,
  PlaylistRecord,
  PodcastRecord,
  RecommendationRecord,
} from '@/server/caches/entityRecords';
import { awaitRecords } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import {
  awaitItems,
  type CachedItem,
  keyOfItem,
  useCachedItems,
} from '@/server/caches/useCachedItems';
import type { RowContent } from './LibraryListRow';

/** An entry of a full list: the id and type of a cached record. */
export interface Entry {
  id: number;
  type: IdTypePair['type'] | 'recommendation' | 'review';
}

export interface Row {
  key: string;
  entry: Entry;
  /** The episode, show or list that the entry refers to. */
  item?: IdTypePair;
  content: RowContent;
}

const idsOf = (entries: readonly Entry[], kind: Entry['type']) =>
  entries.filter(({ type }) => type === kind).map(({ id }) => id);

const itemsOf = (entries: readonly Entry[]) =>
  entries.flatMap(({ id, type }) =>
    type === 'recommendation' || type === 'review' ? [] : { id, type },
  );

type Titled = Pick<EpisodeRecord, 'title' | 'image'> & { podcast_data?: { title?: string } };

const contents = {
  episode: (episode?: Titled): RowContent => ({
    title: episode?.podcast_data?.title ?? 'Podcast',
    description: episode?.title,
    coverImage: episode?.image,
  }),
  podcast: (show?: PodcastRecord): RowContent => ({ title: show?.title, coverImage: show?.image }),
  playlist: (list?: PlaylistRecord): RowContent => ({
    title: list?.title,
    imageArray: list?.image_array ?? [],
  }),
};

const rowOf = (entry: Entry, content: RowContent, item?: IdTypePair): Row => ({
  key: keyOfItem(entry),
  entry,
  item,
  content,
});

function contentOf({ type, record }: CachedItem): RowContent {
  if (type === 'episode') return contents.episode(record);
  return type === 'podcast' ? contents.podcast(record) : contents.playlist(record);
}

export function cachedRow(cached: CachedItem): Row {
  const item = { id: cached.id, type: cached.type };
  return rowOf(item, contentOf(cached), item);
}

function recommendationRow(record: RecommendationRecord): Row {
  const { id, content_type, is_show, sender_data, episode_data, podcast_data, playlist_data } =
    record;
  const type = content_type ?? (is_show ? 'podcast' : 'episode');
  const [data, content] = (
    {
      episode: [episode_data, contents.episode(episode_data)],
      podcast: [podcast_data, contents.podcast(podcast_data)],
      playlist: [playlist_data, contents.playlist(playlist_data)],
    } as const
  )[type];
  const influencer = `${sender_data?.first_name ?? ''} ${sender_data?.last_name ?? ''}`.trim();
  return rowOf(
    { id, type: 'recommendation' },
    { ...content, influencer },
    data && { id: data.id, type },
  );
}

const reviewRow = ({ id, podcast_data, episode_data }: FeedItemRecord): Row =>
  rowOf(
    { id, type: 'review' },
    {
      title: podcast_data?.title ?? 'Podcast',
      description: episode_data?.title ?? 'Episode',
      coverImage: episode_data?.title ? episode_data.image : undefined,
    },
  );

/** The rows for these entries, in order. Entries whose records aren't cached yet are omitted. */
export function useRows(entries: readonly Entry[]): Row[] {
  const rows = [
    ...useCachedItems(itemsOf(entries)).map(cachedRow),
    ...useCached('recommendationsDataCache', idsOf(entries, 'recommendation')).map(
      recommendationRow,
    ),
    ...useCached('feedItemDataCache', idsOf(entries, 'review')).map(reviewRow),
  ];
  const byKey = new Map(rows.map((row) => [row.key, row]));
  return entries.flatMap((entry) => byKey.get(keyOfItem(entry)) ?? []);
}

/** Waits for the records that aren't cached yet. Resolves to false if any could not be fetched. */
export async function awaitEntries(entries: readonly Entry[]): Promise<boolean> {
  const kinds = await Promise.all([
    awaitItems(itemsOf(entries)),
    awaitRecords('recommendationsDataCache', idsOf(entries, 'recommendation')),
    awaitRecords('feedItemDataCache', idsOf(entries, 'review')),
  ]);
  return kinds.every(Boolean);
}
