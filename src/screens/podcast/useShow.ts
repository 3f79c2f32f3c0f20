import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type ID, isSameID } from '@/core/records';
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
import { useSlot } from '@/ui_kit/loading/useSlot';

/** How a show is asked for. The store keeps it under the same id. */
export interface ShowKey {
  id: ID;
  kind: 'podcastId' | 'itunesId';
}

/** A long show begins with more episodes: all of them take longer to come. */
const firstPageSize = (episodeCount = 0) => (episodeCount >= 500 ? 100 : 30);

/** Whether the show's details have come, and a page still shows it. */
const isOpen = (id: ID) => isSameID(showSlot.seenBy(id).podcasts.currentPodcastID, id);

/** Asks for the episodes: for the first ones, unless the page already has more. */
function loadEpisodes(id: ID, isRefresh = false): Promise<void> {
  const { podcasts, episodes } = showSlot.seenBy(id);
  const held = episodes.episodeCache[id];
  const first = firstPageSize(podcasts.podcastCache[id]?.track_count);
  const isWhole = held ? held.length > first : isRefresh;
  AppManager.deleteIncompleteEpisodeDownloads(podcastIDOf(id));
  return dispatch(
    showSlot.to(id, getEpisodeListByPodcastID(isWhole ? undefined : first, false, isRefresh)),
  );
}

/** Opens a show; one that has been here before has its episodes asked for at the same time. */
async function loadShow({ id, kind }: ShowKey): Promise<RequestResult> {
  const { podcasts, episodes } = showSlot.seenBy(id);
  const isKnown = podcasts.podcastCache[id] !== undefined;
  // All of its episodes may be on their way already.
  const areComing = episodes.moreEpisodesLoading;
  if (isKnown) dispatch(showSlot.to(id, setCurrentPodcastID(id)));
  dispatch(showSlot.to(id, resetPodcastAvailability()));
  await Promise.all([
    isKnown && !areComing && loadEpisodes(id),
    dispatch(getPodcastInfo(id, kind)),
  ]);
  if (!isKnown && isOpen(id)) await loadEpisodes(id);
  return endingOf(id);
}

/** Has the server read the show's feed again. A new episode changes the count, which is the show's. */
async function updateEpisodes({ id, kind }: ShowKey): Promise<void> {
  const newest = () => showSlot.seenBy(id).episodes.episodeCache[id]?.[0]?.episode_id;
  const before = newest();
  await loadEpisodes(id, true);
  if (isOpen(id) && newest() !== before) dispatch(getPodcastInfo(id, kind));
}

/** What the page lacks did not come. */
function endingOf(id: ID, { podcasts, episodes } = showSlot.seenBy(id)): RequestResult {
  const isShowThere = podcasts.podcastCache[id] !== undefined;
  if (isShowThere && episodes.episodeCache[id]) return { ok: true };
  return { ok: false, message: (isShowThere ? episodes : podcasts).errorMessage ?? undefined };
}

/**
 * The show of a page with its episodes, brought up to date whenever the page comes into view. What is
 * there already stays in sight meanwhile.
 */
export function useShow(key: ShowKey) {
  const { id } = key;
  const navigation = useNavigation();
  const [isGone, setGone] = useState(false);
  const slot = useSlot({
    slot: showSlot,
    id,
    // Each show has a record of its own; the slot holds its episodes.
    idIn: () => id,
    recordIn: ({ podcasts }) => podcasts.podcastCache[id],
    load: async () => {
      const result = await loadShow(key);
      if (!showSlot.seenBy(id).podcasts.podcastAvailable && navigation.isFocused()) setGone(true);
      return result;
    },
    updates: 'onEveryFocus',
  });

  const show = slot.record;
  const sliceIn = (state: RootState) => showSlot.seenBy(id, state).episodes;
  const episodes = useSelector((state) => sliceIn(state).episodeCache[id]);
  const isLoading = useSelector((state) => sliceIn(state).loading);
  const isLoadingMore = useSelector((state) => sliceIn(state).moreEpisodesLoading);
  /** How many episodes there were when the rest was last asked for, and whether it was lost. */
  const [rest, setRest] = useState<{ after: number; isLost: boolean; reason?: string }>();
  const count = episodes?.length ?? 0;
  const asked = rest?.after === count ? rest : undefined;

  const loadRest = async () => {
    if (!isOpen(id) || showSlot.seenBy(id).episodes.moreEpisodesLoading) return;
    await dispatch(showSlot.to(id, getEpisodeListByPodcastID(undefined, true)));
    const { episodeCache, errorMessage } = showSlot.seenBy(id).episodes;
    const isLost = episodeCache[id] === episodes;
    const after = episodeCache[id]?.length ?? 0;
    setRest({ after, isLost, reason: errorMessage ?? undefined });
  };
  const isComplete = count >= (show?.track_count ?? Infinity) || asked?.isLost === false;

  const stateNow = (): LoadState => {
    if (!show || !episodes)
      return slot.state === 'failed' && !isGone && !isLoading ? 'failed' : 'loading';
    if (isLoadingMore) return 'loadingMore';
    if (isLoading) return 'refreshing';
    return asked?.isLost ? 'loadMoreFailed' : 'ready';
  };
  const state = stateNow();
  const loadStatus: LoadStatus = {
    ...(state === 'loadMoreFailed' ? { reason: asked?.reason, tryAgain: loadRest } : slot),
    state,
    loadMore: isComplete ? undefined : loadRest,
  };

  return {
    show,
    episodes,
    loadStatus,
    /** The server has the show no more. */
    isGone,
    refresh: () => {
      if (isOpen(id) && !isLoadingMore) updateEpisodes(key);
    },
  };
}
