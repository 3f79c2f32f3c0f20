import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { dispatch, getState, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import {
  clearEpisodeCache,
  getEpisodeListByPodcastID,
} from '@/state/catalogue/EpisodeActionCreators';
import {
  clearPodcastID,
  getPodcastInfo,
  podcastIDOf,
  resetPodcastAvailability,
  setCurrentPodcastID,
} from '@/state/catalogue/PodcastActionCreators';
import type { ID } from '@/state/catalogue/records';

/** How a show is asked for. The store keeps it under the same id. */
export interface ShowKey {
  id: ID;
  kind: 'podcastId' | 'itunesId';
}

/** A long show begins with more episodes: all of them take longer to come. */
const firstPageSize = (episodeCount = 0) => (episodeCount >= 500 ? 100 : 30);

/** Milliseconds before scrolling asks again for episodes that didn't come. */
const pause = 1000;

/** One show is open at a time, and several pages share its place. */
const isOpen = (id: ID, { podcasts } = getState()) =>
  String(podcasts.currentPodcastID) === String(id);

/** Asks for the episodes: for the first ones, unless the page already has more. */
function loadEpisodes(id: ID, isRefresh = false): Promise<void> {
  const { podcasts, episodes } = getState();
  const held = episodes.episodeCache[id];
  const first = firstPageSize(podcasts.podcastCache[id]?.track_count);
  const isWhole = held ? held.length > first : isRefresh;
  AppManager.deleteIncompleteEpisodeDownloads(podcastIDOf(id));
  return dispatch(getEpisodeListByPodcastID(isWhole ? undefined : first, false, isRefresh));
}

/** Opens a show; one that has been here before has its episodes asked for at the same time. */
async function loadShow({ id, kind }: ShowKey): Promise<void> {
  const { podcasts, episodes } = getState();
  const isKnown = podcasts.podcastCache[id] !== undefined;
  // All of its episodes may be on their way already.
  const areComing = isOpen(id) && episodes.moreEpisodesLoading;
  if (isKnown) dispatch(setCurrentPodcastID(id));
  dispatch(resetPodcastAvailability());
  await Promise.all([
    isKnown && !areComing && loadEpisodes(id),
    dispatch(getPodcastInfo(id, kind)),
  ]);
  if (!isKnown && isOpen(id)) await loadEpisodes(id);
}

/** Leaves the shared place to the page below, which fills it anew. */
function closeShow(id: ID): void {
  dispatch(resetPodcastAvailability());
  if (isOpen(id)) dispatch(clearPodcastID());
  dispatch(clearEpisodeCache(id));
}

/**
 * The show of a page with its episodes, brought up to date whenever the page comes into view. What is
 * there already stays in sight meanwhile.
 */
export function useShow(key: ShowKey) {
  const { id } = key;
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const show = useSelector(({ podcasts }) => podcasts.podcastCache[id]);
  const episodes = useSelector((state) => state.episodes.episodeCache[id]);
  const isLoading = useSelector((state) => state.episodes.loading && isOpen(id, state));
  const isLoadingMore = useSelector(
    (state) => state.episodes.moreEpisodesLoading && isOpen(id, state),
  );
  const reason = useSelector((state) => (show ? state.episodes : state.podcasts).errorMessage);
  const [hasTried, setTried] = useState(false);
  const [isGone, setGone] = useState(false);
  /** When the rest of the episodes didn't come, and how many there were. */
  const [lost, setLost] = useState({ at: 0, count: 0 });

  const load = async () => {
    setTried(false);
    await loadShow(key);
    setTried(true);
    if (!getState().podcasts.podcastAvailable && navigation.isFocused()) setGone(true);
  };
  const comeIntoView = useEffectEvent(load);
  useEffect(() => {
    if (isFocused) comeIntoView();
  }, [isFocused]);
  useEffect(() => () => closeShow(id), [id]);

  const loadMore = async () => {
    const count = episodes?.length ?? 0;
    const isComplete = (show?.track_count ?? Number.POSITIVE_INFINITY) <= count;
    if (!episodes || isComplete || !isOpen(id)) return;
    await dispatch(getEpisodeListByPodcastID(undefined, true));
    const isLost = getState().episodes.episodeCache[id] === episodes;
    setLost(isLost ? { at: Date.now(), count } : { at: 0, count: 0 });
  };

  return {
    show,
    episodes,
    isLoading,
    isLoadingMore,
    /** The server has the show no more. */
    isGone,
    /** What the page lacks did not come. */
    hasFailed: hasTried && !isLoading && !isGone && !(show && episodes),
    /** What the server says to that, if it is the server that refuses. */
    reason: reason ?? undefined,
    /** The last request for more episodes has brought none. */
    isMoreLost: lost.at > 0 && lost.count === episodes?.length,
    loadMore,
    scrolledToEnd: () => {
      if (Date.now() - lost.at >= pause) loadMore();
    },
    refresh: () => {
      if (isOpen(id) && !isLoadingMore) loadEpisodes(id, true);
    },
    tryAgain: load,
  };
}
