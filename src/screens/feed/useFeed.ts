import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsToFetchFeedPage } from '@/core/constants/lists';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, type RootState, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { clearFeed, getFeedItems, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { type FeedListLocation, feeds } from '@/state/feed/feeds';
import { withoutDuplicatePosts } from '@/state/feed/postCopies';
import type { FeedItem } from '@/state/feed/records';
import { feedSlots, ownFeed } from '@/state/slots';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';
import { useSlotCopy } from '@/ui_kit/loading/useSlot';

const none: FeedItem[] = [];

/** How long after its newest posts were requested a feed is old, in milliseconds. */
const maxAge = 60 * 60_000;
/** How many of its newest posts renew a feed. */
const renewedCount = 50;

/** When the newest posts of each version of a feed were requested. */
const renewedAt = new WeakMap<object, number>();

/** The posts of a feed and their load status. Outdated posts are hidden. */
export function useFeed(location: FeedListLocation, ownerID: number | undefined) {
  const { list, loading } = feeds[location];
  const [slot, subject] = [feedSlots[location], ownerID ?? ownFeed];
  const seen = useSlotCopy(slot, subject);
  const versionIn = (state?: RootState) => seen(state).newFeed.feedVersions[location];
  const isOutdatedIn = (state?: RootState) => versionIn(state).isOutdated === true;
  const rowsIn = (state?: RootState) => (isOutdatedIn(state) ? none : seen(state).newFeed[list]);

  async function load({ limit, loadedCount }: Page): Promise<RequestResult> {
    if (loadedCount === 0) dispatch(clearFeed(location, ownerID));
    const [version, requestedAt] = [versionIn(), Date.now()];
    const countPosts = () => withoutDuplicatePosts(rowsIn()).length;
    const countBefore = countPosts();
    // New posts shift the offsets. If a page brings only loaded posts, a longer one follows.
    for (const size of [limit, 50, 200]) {
      const offset = rowsIn().filter(({ isUnfollowed }) => !isUnfollowed).length;
      const reply = await dispatch(getFeedItems(location, size, offset, ownerID));
      // If another list of the same feed restarted it meanwhile, the dropped response isn't a
      // failure.
      if (version !== versionIn()) return { ok: true };
      if (loadedCount === 0 && reply.ok) renewedAt.set(version, requestedAt);
      if (!reply.ok || reply.body.length === 0 || countPosts() > countBefore) return reply;
    }
    return { ok: true };
  }

  const isRenewing = useRef(false);
  /** Begins an old feed anew with its newest posts, if `isAtTop` still holds when they arrive. */
  async function renew(isAtTop: () => boolean): Promise<void> {
    const isOld = () => Date.now() - (renewedAt.get(versionIn()) ?? Date.now()) > maxAge;
    // In a covered page with the same feed, somebody may have read further down.
    const isDue = () => isAtTop() && slot.pagesOn(subject) === 1 && isOld();
    if (isRenewing.current || !isDue()) return;
    isRenewing.current = true;
    // Without a connection, the request would raise an alert that nobody has asked for.
    if (await AppManager.checkInternetIsConected(false)) {
      const requestedAt = Date.now();
      const reply = await dispatch(getFeedItems(location, renewedCount, 0, ownerID, isDue));
      if (reply.ok) renewedAt.set(versionIn(), requestedAt);
    }
    isRenewing.current = false;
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
    renew,
    // A page may repeat loaded posts.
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
