import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsToFetchFeedPage } from '@/core/constants/lists';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, type RootState, useSelector } from '@/core/store';
import { clearFeed, getFeedItems, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { type FeedListLocation, feeds } from '@/state/feed/feeds';
import { withoutDuplicatePosts } from '@/state/feed/postCopies';
import type { FeedItem } from '@/state/feed/records';
import { feedSlots, ownFeed } from '@/state/slots';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';
import { useSlotCopy } from '@/ui_kit/loading/useSlot';

const none: FeedItem[] = [];

/**
 * How long the next page follows on, in milliseconds. The server counts from the newest post, so after a
 * night that page would have new posts, below the old ones. The feed is then renewed first.
 */
const maxAge = 60 * 60_000;
/** How many of its newest posts renew a feed. */
const renewedCount = 50;

/** When the newest posts of each version of a feed were loaded. */
const loadedAt = new WeakMap<object, number>();

/** The posts of a feed and their load status. Outdated posts are hidden. */
export function useFeed(location: FeedListLocation, ownerID: number | undefined) {
  const { list, loading } = feeds[location];
  const [slot, subject] = [feedSlots[location], ownerID ?? ownFeed];
  const seen = useSlotCopy(slot, subject);
  const versionIn = (state?: RootState) => seen(state).newFeed.feedVersions[location];
  const isOutdatedIn = (state?: RootState) => versionIn(state).isOutdated === true;
  const rowsIn = (state?: RootState) => (isOutdatedIn(state) ? none : seen(state).newFeed[list]);

  const isOld = () => Date.now() - (loadedAt.get(versionIn()) ?? Date.now()) > maxAge;

  async function load({ limit, loadedCount }: Page): Promise<RequestResult> {
    if (loadedCount === 0) dispatch(clearFeed(location, ownerID));
    const version = versionIn();
    const request = async (count: number, offset: number): Promise<RequestResult> => {
      const reply = await dispatch(getFeedItems(location, count, offset, ownerID));
      if (reply.ok && offset === 0) loadedAt.set(versionIn(), Date.now());
      // If another list of the same feed restarted it meanwhile, the dropped response isn't a
      // failure.
      return version === versionIn() ? reply : { ok: true };
    };

    if (isOld()) {
      const renewal = await request(renewedCount, 0);
      if (!renewal.ok || version !== versionIn()) return renewal;
    }
    return request(limit, rowsIn().filter(({ isUnfollowed }) => !isUnfollowed).length);
  }

  const { rows, state, ...loadStatus } = usePagedList({
    of: [location, ownerID],
    rowsIn,
    isLoadingIn: (root) => seen(root).newFeed[loading],
    // Skips the first request: reloading would clear the posts of a covered page with the same
    // feed.
    isLoaded: () => slot.pagesOn(subject) > 1 && rowsIn().length > 0,
    load,
    step: numOfItemsToFetchFeedPage,
    isEndless: true,
  });

  const version = useSelector(versionIn);
  const isOutdated = version.isOutdated === true;
  const isFocused = useIsFocused();
  const reloadIfOutdated = useEffectEvent(() => {
    // Reads the store, because the request for the first page may have been sent since the render.
    if (isOutdatedIn()) loadStatus.reload();
  });
  useEffect(() => {
    if (isFocused && isOutdated) reloadIfOutdated();
  }, [isFocused, isOutdated]);

  // An accepted request or an opened link may have filled an empty feed while it was covered.
  const reloadIfEmpty = useEffectEvent(() => {
    if (state === 'ready' && !isOutdated && rows.length === 0) loadStatus.reload();
  });
  useEffect(() => {
    if (isFocused) reloadIfEmpty();
  }, [isFocused]);

  useRefreshTrigger(location, () => {
    // Of several pages with such a feed, only the one on top reloads. An outdated feed reloads
    // anyway.
    const isOnTop = slot.seenOnTop().newFeed.feedVersions[location] === versionIn();
    if (isOnTop && !isOutdatedIn()) loadStatus.reload();
  });

  return {
    ...loadStatus,
    state: isOutdated ? 'loading' : state,
    /** Another object once the feed has started anew. */
    version,
    /** Whether the feed will be renewed before its next page. */
    isOld,
    // New posts shift the offsets, so a page may repeat the last posts of the previous page.
    posts: withoutDuplicatePosts(rows),
  } as const;
}

/**
 * Calls `reload` when another screen sets the refresh trigger for this location, and resets the
 * trigger. One that was set before the list mounted is only reset: the list is loading already.
 */
function useRefreshTrigger(location: FeedListLocation, reload: () => void) {
  const isTriggered = useSelector(
    ({ newFeed }) => newFeed.triggerRefresh && (newFeed.triggerLocation ?? location) === location,
  );
  const hasMounted = useRef(false);
  const handleTrigger = useEffectEvent(() => {
    if (hasMounted.current) reload();
    dispatch(setRefreshTrigger(false));
  });
  useEffect(() => {
    if (isTriggered) handleTrigger();
    hasMounted.current = true;
  }, [isTriggered]);
}
