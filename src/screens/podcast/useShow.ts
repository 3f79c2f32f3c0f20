import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type ID, isSameID } from '@/core/records/ids';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, type RootState, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { getEpisodeListByPodcastID } from '@/state/catalogue/EpisodeActionCreators';
import {
  getPodcastInfo,
  podcastIDOf,
  resetPodcastAvailability,
  setCurrentPodcastID,
} from '@/state/catalogue/PodcastActionCreators';
import { showSlot } from '@/state/slots';
import type { LoadState, LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { useSlot } from '@/ui_kit/loading/useSlot';

/** Identifies a show in requests. The store caches the show under the same id. */
export interface ShowKey {
  id: ID;
  kind: 'podcastId' | 'itunesId';
}

/** A long show gets a larger first page, because its full episode list takes longer to load. */
const firstPageSize = (episodeCount = 0) => (episodeCount >= 500 ? 100 : 30);

/** Whether the show's details have loaded and a page for the show is still mounted. */
const isOpen = (id: ID) => isSameID(showSlot.seenBy(id).podcasts.currentPodcastID, id);

/**
 * Requests the first page of episodes, or the full list if more than one page is already cached.
 */
function loadEpisodes(id: ID, isRefresh = false): Promise<void> {
  const { podcasts, episodes } = showSlot.seenBy(id);
  const cached = episodes.episodeCache[id];
  const first = firstPageSize(podcasts.podcastCache[id]?.track_count);
  const needsAll = cached ? cached.length > first : isRefresh;
  AppManager.deleteIncompleteEpisodeDownloads(podcastIDOf(id));
  return dispatch(
    showSlot.to(id, getEpisodeListByPodcastID(needsAll ? undefined : first, false, isRefresh)),
  );
}

/** Loads the full list, in place of the first page. */
async function loadRest(id: ID): Promise<RequestResult> {
  const { episodeCache: before } = showSlot.seenBy(id).episodes;
  await dispatch(showSlot.to(id, getEpisodeListByPodcastID(undefined, true)));
  const { episodeCache, errorMessage } = showSlot.seenBy(id).episodes;
  const hasLoaded = episodeCache[id] !== before[id];
  return hasLoaded ? { ok: true } : { ok: false, message: errorMessage ?? undefined };
}

/** Loads a show, then its episodes. For a cached show both requests go out in parallel. */
async function loadShow({ id, kind }: ShowKey): Promise<RequestResult> {
  const { podcasts, episodes } = showSlot.seenBy(id);
  const isKnown = podcasts.podcastCache[id] !== undefined;
  // A request for the full episode list may already be in flight.
  const isLoadingAll = episodes.moreEpisodesLoading;
  if (isKnown) dispatch(showSlot.to(id, setCurrentPodcastID(id)));
  dispatch(showSlot.to(id, resetPodcastAvailability()));
  await Promise.all([
    isKnown && !isLoadingAll && loadEpisodes(id),
    dispatch(getPodcastInfo(id, kind)),
  ]);
  if (!isKnown && isOpen(id)) await loadEpisodes(id);
  return loadResultOf(id);
}

/**
 * Makes the server re-read the show's RSS feed. If there is a new episode, reloads the show's
 * details too, because they contain the episode count.
 */
async function updateEpisodes({ id, kind }: ShowKey): Promise<void> {
  const newest = () => showSlot.seenBy(id).episodes.episodeCache[id]?.[0]?.episode_id;
  const before = newest();
  await loadEpisodes(id, true);
  if (isOpen(id) && newest() !== before) dispatch(getPodcastInfo(id, kind));
}

/** A load has failed only if the show or its episodes are still missing from the cache. */
function loadResultOf(id: ID, { podcasts, episodes } = showSlot.seenBy(id)): RequestResult {
  const hasShow = podcasts.podcastCache[id] !== undefined;
  if (hasShow && episodes.episodeCache[id]) return { ok: true };
  return { ok: false, message: (hasShow ? episodes : podcasts).errorMessage ?? undefined };
}

/**
 * A show and its episodes, refreshed whenever the page gains focus. Cached data stays visible
 * during the refresh.
 */
export function useShow(key: ShowKey) {
  const { id } = key;
  const navigation = useNavigation();
  const [isGone, setGone] = useState(false);
  const { record: show, ...request } = useSlot({
    slot: showSlot,
    id,
    recordIn: ({ podcasts }) => podcasts.podcastCache[id],
    load: async () => {
      const result = await loadShow(key);
      if (!showSlot.seenBy(id).podcasts.podcastAvailable && navigation.isFocused()) setGone(true);
      return result;
    },
    updates: 'onEveryFocus',
  });

  const sliceIn = (state: RootState) => showSlot.seenBy(id, state).episodes;
  const episodes = useSelector((state) => sliceIn(state).episodeCache[id]);
  const isLoading = useSelector((state) => sliceIn(state).loading);
  const isLoadingMore = useSelector((state) => sliceIn(state).moreEpisodesLoading);

  /** The episodes after the first page, which come all at once. */
  const rest = useLoader(
    id,
    () => loadRest(id),
    () => true,
  );
  const loadMore = () => {
    if (isOpen(id) && !showSlot.seenBy(id).episodes.moreEpisodesLoading) rest.loadNext();
  };
  const isComplete = rest.pages > 1 || (episodes?.length ?? 0) >= (show?.track_count ?? Infinity);

  const stateNow = (): LoadState => {
    if (!show || !episodes)
      return request.state === 'failed' && !isGone && !isLoading ? 'failed' : 'loading';
    if (isLoadingMore) return 'loadingMore';
    if (isLoading) return 'refreshing';
    return rest.state === 'loadMoreFailed' ? 'loadMoreFailed' : 'ready';
  };
  const state = stateNow();
  const loadStatus: LoadStatus = {
    ...(state === 'loadMoreFailed' ? { reason: rest.reason, tryAgain: loadMore } : request),
    state,
    loadMore: isComplete ? undefined : loadMore,
  };

  return {
    show,
    episodes,
    loadStatus,
    /** The show no longer exists on the server. */
    isGone,
    refresh: () => {
      if (isOpen(id) && !isLoadingMore) updateEpisodes(key);
    },
  };
}
