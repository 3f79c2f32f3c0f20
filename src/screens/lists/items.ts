import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { launchPlayer } from '@/player/launch';
import { playableRecord } from '@/player/records';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import type { CachedItem } from '@/server/caches/useCachedItems';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

/** An episode or a show: lists can't contain other lists. */
export type ListItem = Exclude<CachedItem, { type: 'playlist' }>;

export const episodeItem = (record: EpisodeRecord): ListItem => ({
  type: 'episode',
  id: record.id,
  record,
});

/** The `ListItemRow` props for an item. */
export const rowOf = ({ type, record }: ListItem) => ({
  itemType: type,
  coverImage: record.image,
  title: record.title,
  ...(type === 'episode'
    ? { description: record.podcast_data?.title, duration: record.audio_length }
    : { description: record.artist }),
});

export function openItem(item: ListItem, navigation: NavigationHandle): void {
  if (item.type === 'podcast') {
    AppManager.gotoPage(navigablePages.podcastDetails, { podcastID: item.id }, false, navigation);
  } else if (item.record.podcast_data) {
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID: item.id }, false, navigation);
  }
}

/** Plays a single episode, without queueing the list. */
export function playSingleEpisode(episode: EpisodeRecord): void {
  dispatch(launchPlayer(episode.id, playableRecord(episode)));
}

export function addItem(playlistID: number, { type, id }: ListItem): void {
  const [episodeIDs, podcastIDs] = type === 'episode' ? [[id], null] : [null, [id]];
  const sent = APIManager.addPlaylistItemToPlaylist(playlistID, episodeIDs, podcastIDs);
  APIManager.awaitPlaylistChange(playlistID, sent);
}

export function removeItem(playlistID: number, { type, id }: ListItem): void {
  const [episodeID, podcastID] = type === 'episode' ? [id, null] : [null, id];
  const sent = APIManager.deletePlaylistItemFromPlaylist(playlistID, episodeID, podcastID);
  APIManager.awaitPlaylistChange(playlistID, sent);
  // The server handles commands in order, so reloading now removes the row one round trip sooner.
  APIManager.reloadOpenPlaylist(playlistID);
}
