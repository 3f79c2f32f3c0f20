import {
  EVERY_FEED_ITEMS,
  FOLLOW_FEED_ITEMS,
  idArrayTypes,
  OWN_FEED_ITEMS,
} from '@/core/constants/server';
import { withRowRestored } from '@/core/records/changeRows';
import { notNull } from '@/core/records/emptiness';
import { getField } from '@/core/records/getField';
import { number, orElse, partial, record, requestedList } from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import { type RequestResult, succeedIfDone } from '@/core/requests/RequestResult';
import { type Find, isSameText } from '@/core/requests/sendOnce';
import { dispatch } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { momentOf } from '@/core/text/dateHelpers';
import { receiveRecords } from '../caches/arrivals';
import { PLAYLIST_DELETED } from '../caches/DataCacheActions';
import { cachedRecord, changeRecord, dropRecords } from '../caches/entityCaches';
import type { IdTypePair, PlaylistRecord } from '../caches/entityRecords';
import { idTypePair, playlistRecord, playlistTotalFields } from '../caches/entityRecords';
import { fetcher } from '../caches/fetchers';
import { putSlice } from '../caches/slices';
import { dropProtections, protect } from '../protections';
import { idPage } from './answers';
import { command } from './command';
import { getFeedItemIDs } from './feed';
import { updateBookmarkList } from './idLists';

/**
 * Reloads the cached lists of posts, which embed the playlists that they are about. The Feed tab
 * shows others: those in `state/feed/`.
 */
function reloadPostIDs(): void {
  for (const feed of [EVERY_FEED_ITEMS, FOLLOW_FEED_ITEMS, OWN_FEED_ITEMS] as const) {
    getFeedItemIDs(feed, null, [], 10);
  }
}

export const getPlaylistIDs = command('get_playlist_ids', {
  offlineAlert: true,
  fields: (userID: number | undefined = getLoggedInUserId(), count: number | null = 10) => ({
    user_id: userID,
    result_count: count,
  }),
  answer: idPage('playlist_ids'),
  onAnswer: ({ playlist_ids }, userID = getLoggedInUserId()) => {
    if (userID === getLoggedInUserId()) putSlice('playlistsIDCache', playlist_ids);
  },
});

const cachePlaylists = (playlists: PlaylistRecord[]) =>
  receiveRecords('playlistsDataCache', playlists);

export const getPlaylistForIDS = fetcher('get_playlists_for_ids', 'playlists', playlistRecord, {
  offlineAlert: true,
  onRecords: cachePlaylists,
});

/** Fetches the playlists even if a request for them is already in flight. */
export const refreshPlaylistCache = command('get_playlists_for_ids', {
  offlineAlert: true,
  fields: (playlistIDs: number[]) => ({ id_array: playlistIDs }),
  answer: record({ playlists: requestedList(playlistRecord) }),
  onAnswer: ({ playlists }) => cachePlaylists(playlists),
});

export const getEpisodeAndShowIDsForPlaylist = command('get_episode_and_show_ids_for_playlist', {
  fields: (playlistID: number) => ({ playlist_id: playlistID }),
  answer: record({ playlist_item_ids: requestedList(idTypePair) }),
  onAnswer: ({ playlist_item_ids }, playlistID) =>
    changeRecord('playlistsDataCache', playlistID, { playlist_item_ids }),
});

export const addPlaylist = command('add_playlist', {
  offlineAlert: true,
  fields: (title: string, description: string) => ({ title, description }),
  answer: record({ playList_id: number }),
  onAnswer: () => getPlaylistIDs(),
});

/** For `sendOnce`: finds a new list of the user's. */
export const playlistFinder =
  (title: string, description: string): Find<{ playList_id: number }> =>
  async (since) => {
    const listed = await getPlaylistIDs.ask();
    if (!listed.ok) return undefined;
    const found = await getPlaylistForIDS(listed.body.playlist_ids);
    if (!found.ok) return undefined;
    const created = found.body.find(
      (playlist) =>
        isSameText(playlist.title, title) &&
        isSameText(playlist.description, description) &&
        momentOf(playlist.created_date ?? '').getTime() >= since,
    );
    return created && { playList_id: created.id };
  };

const sendPlaylistChanges = command('update_playlist', {
  offlineAlert: true,
  fields: (
    playlistID: number,
    title: string | null,
    description: string | null,
    isPublic: boolean | null,
  ) => ({ playlist_id: playlistID, title, description, is_public: isPublic }),
});

const thingOf = (playlistID: number) => `playlist ${playlistID}`;

/**
 * Updates a playlist optimistically; null leaves a field unchanged. After a privacy change the
 * feeds are reloaded.
 */
export async function updatePlaylist(
  playlistID: number,
  title: string | null,
  description: string | null,
  is_public: boolean | null,
): Promise<RequestResult> {
  const changed = Object.entries({ title, description, is_public }).filter(([, to]) => notNull(to));
  const names = changed.map(([name]) => name);
  const playlist = cachedRecord('playlistsDataCache', playlistID);

  const send = () =>
    change<Partial<PlaylistRecord>, RequestResult>({
      thing: thingOf(playlistID),
      part: names.join(),
      before: Object.fromEntries(names.map((name) => [name, getField(playlist, name)])),
      value: Object.fromEntries(changed),
      show: (fields) => changeRecord('playlistsDataCache', playlistID, fields),
      send: () => sendPlaylistChanges.ask(playlistID, title, description, is_public),
    });
  if (is_public === null) return send();
  const result = await protect({ kind: 'playlist', id: playlistID }, !is_public, send);
  if (result.ok) reloadPostIDs();
  return result;
}

const sendDeletion = command('delete_playlist', {
  offlineAlert: true,
  fields: (playlistID: number) => ({ playlist_id: playlistID }),
});

async function isGone(playlistID: number): Promise<boolean> {
  const outcome = await refreshPlaylistCache.ask([playlistID]);
  return outcome.ok && outcome.body.playlists.length === 0;
}

export async function deletePlaylist(playlistID: number): Promise<RequestResult> {
  const result = await succeedIfDone(
    () => sendDeletion.ask(playlistID),
    () => isGone(playlistID),
  );
  if (!result.ok) return result;
  dropProtections(({ kind, id }) => kind === 'playlist' && id === playlistID);
  updateBookmarkList({ type: idArrayTypes.playlist, id: playlistID }, false);
  dropRecords('playlistsDataCache', ({ id }) => id === playlistID);
  dispatch({ type: PLAYLIST_DELETED, payload: playlistID });
  getPlaylistIDs();
  reloadPostIDs();
  return result;
}

type Totals = Pick<PlaylistRecord, keyof typeof playlistTotalFields>;

interface DynamicData extends Totals {
  new_item_ids?: IdTypePair[];
  removed_item_ids?: IdTypePair[];
}

const isIn = (items: IdTypePair[], { id, type }: IdTypePair) =>
  items.some((item) => item.id === id && item.type === type);

/** Applies added or removed items and new totals to a cached playlist. */
export function updatePlaylistDynamicData(
  playlistID: number,
  { new_item_ids: added = [], removed_item_ids: removed = [], ...totals }: DynamicData,
): void {
  changeRecord('playlistsDataCache', playlistID, (playlist) => {
    const items = playlist.playlist_item_ids ?? [];
    return {
      total_time: totals.total_time ?? playlist.total_time,
      show_count: totals.show_count ?? playlist.show_count,
      episode_count: totals.episode_count ?? playlist.episode_count,
      image_array: totals.image_array ?? playlist.image_array,
      playlist_item_ids: [...items, ...added.filter((item) => !isIn(items, item))].filter(
        (item) => !isIn(removed, item),
      ),
    };
  });
}

const newTotals = record({ dynamic_data: orElse(partial(playlistTotalFields), {}) });

const cacheDynamicData = ({ dynamic_data }: { dynamic_data: Totals }, playlistID: number) =>
  updatePlaylistDynamicData(playlistID, dynamic_data);

const itemsIn = (playlistID: number): IdTypePair[] =>
  cachedRecord('playlistsDataCache', playlistID)?.playlist_item_ids ?? [];

/** Restores removed items at the positions that they had. */
const putBack = (playlistID: number, removed: IdTypePair[], before: IdTypePair[]) =>
  changeRecord('playlistsDataCache', playlistID, ({ playlist_item_ids: current = [] }) => ({
    playlist_item_ids: removed.reduce(
      (rows, gone) => withRowRestored(rows, before, (item) => isIn([gone], item)),
      current,
    ),
  }));

const itemsOf = (episodeIDs: number[], podcastIDs: number[]): IdTypePair[] => [
  ...episodeIDs.map((id) => ({ id, type: idArrayTypes.episode })),
  ...podcastIDs.map((id) => ({ id, type: idArrayTypes.podcast })),
];

const sendAddition = command('add_playlist_item_to_playlist', {
  offlineAlert: true,
  fields: (playlistID: number, episodeIDs?: number[] | null, podcastIDs?: number[] | null) => ({
    playlist_id: playlistID,
    episode_id: episodeIDs,
    podcast_id: podcastIDs,
  }),
  answer: newTotals,
  onAnswer: cacheDynamicData,
});

const sendRemoval = command('delete_playlist_item_from_playlist', {
  offlineAlert: true,
  fields: (playlistID: number, episodeID: number | null, podcastID: number | null) => ({
    playlist_id: playlistID,
    episode_id: episodeID,
    podcast_id: podcastID,
  }),
  answer: newTotals,
  onAnswer: cacheDynamicData,
});

/** Adds items to a playlist or removes them, shown at once. */
function changeItems(
  playlistID: number,
  items: IdTypePair[],
  areListed: boolean,
  send: () => Promise<RequestResult>,
): Promise<RequestResult> {
  const before = itemsIn(playlistID);
  // If an addition fails, what was in the list before stays there.
  const changed = areListed ? items.filter((item) => !isIn(before, item)) : items;
  return change({
    thing: thingOf(playlistID),
    part: items.map(({ type, id }) => `${type} ${id}`).join(),
    before: !areListed,
    value: areListed,
    show(isShown) {
      if (isShown) {
        putBack(playlistID, changed, before);
        updatePlaylistDynamicData(playlistID, { new_item_ids: changed });
      } else {
        updatePlaylistDynamicData(playlistID, { removed_item_ids: changed });
      }
    },
    send,
  });
}

export const addPlaylistItemToPlaylist = (...args: Parameters<typeof sendAddition>) => {
  const [playlistID, episodeIDs, podcastIDs] = args;
  return changeItems(playlistID, itemsOf(episodeIDs ?? [], podcastIDs ?? []), true, () =>
    sendAddition.whenConnected(...args),
  );
};

export const deletePlaylistItemFromPlaylist = (...args: Parameters<typeof sendRemoval>) => {
  const [playlistID, episodeID, podcastID] = args;
  return changeItems(
    playlistID,
    itemsOf(episodeID ? [episodeID] : [], podcastID ? [podcastID] : []),
    false,
    () => sendRemoval.whenConnected(...args),
  );
};

export const searchPlaylistByTitle = command('search_playlist_by_title', {
  offlineAlert: true,
  fields: (term: string, count?: number) => ({ search_term: term, result_count: count }),
  answer: idPage('playlist_ids'),
});

/** Episodes that the user has listened to and could add to the playlist. */
export const getListenedToEpisodeIDs = command('get_listened_to_episode_ids', {
  fields: (playlistID: number | null, count: number | null = 10) => ({
    playlist_id: playlistID,
    result_count: count,
  }),
  answer: idPage('episode_ids'),
});
