import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsToFetchFeedPage } from '@/core/constants/lists';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import { clearFeed, getFeedItems, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { type FeedListLocation, feeds } from '@/state/feed/feeds';
import { withoutDuplicatePosts } from '@/state/feed/postCopies';
import type { FeedItem } from '@/state/feed/records';
import { feedSlots, ownFeed } from '@/state/slots';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';
import { useSlotCopy } from '@/ui_kit/loading/useSlotCopy';

const none: FeedItem[] = [];

/** The posts of a feed and their load status. Outdated posts are hidden. */
export function useFeed(location: FeedListLocation, ownerID: number | undefined) {
  const { list, loading } = feeds[location];
  const [slot, subject] = [feedSlots[location], ownerID ?? ownFeed];
  const seen = useSlotCopy(slot, subject);
  const sourceIn = (state: RootState) => seen(state).newFeed.feedSources[location];
  const isOwnIn = (state: RootState) =>
    sourceIn(state).ownerID === ownerID && !sourceIn(state).isOutdated;
  const rowsIn = (state: RootState) => (isOwnIn(state) ? seen(state).newFeed[list] : none);

  async function load({ limit, loadedCount }: Page): Promise<RequestResult> {
    if (loadedCount === 0) dispatch(clearFeed(location, ownerID));
    const source = sourceIn(getState());
    const reply = await dispatch(getFeedItems(location, limit, loadedCount, ownerID));
    // If another list of the same feed restarted it meanwhile, the dropped response isn't a
    // failure.
    return source === sourceIn(getState()) ? reply : { ok: true };
  }

  const { rows, state, ...loadStatus } = usePagedList({
    of: [location, ownerID],
    rowsIn,
    isLoadingIn: (root) => seen(root).newFeed[loading],
    // Skips the first request: reloading would clear the posts of a covered page with the same
    // feed.
    isLoaded: () => slot.pagesOn(subject) > 1 && rowsIn(getState()).length > 0,
    load,
    step: numOfItemsToFetchFeedPage,
    isEndless: true,
  });

  const isOwn = useSelector(isOwnIn);
  const isFocused = useIsFocused();
  const isTriggered = useSelector(
    ({ newFeed }) => newFeed.triggerRefresh && (newFeed.triggerLocation ?? location) === location,
  );

  // Both effects read the store, not the rendered value: the request for the first page has changed
  // the store by the time they run.
  const reloadIfOutdated = useEffectEvent(() => {
    if (!isOwnIn(getState())) loadStatus.reload();
  });
  useEffect(() => {
    if (isFocused && !isOwn) reloadIfOutdated();
  }, [isFocused, isOwn]);

  const isFirstRender = useRef(true);
  const handleTrigger = useEffectEvent(() => {
    const isTopmost = slot.seenOnTop().newFeed.feedSources[location].ownerID === ownerID;
    if (!isFirstRender.current && isTopmost && isOwnIn(getState())) loadStatus.reload();
    dispatch(setRefreshTrigger(false));
  });
  useEffect(() => {
    if (isTriggered) handleTrigger();
    isFirstRender.current = false;
  }, [isTriggered]);

  return {
    ...loadStatus,
    state: isOwn ? state : 'loading',
    // New posts shift the offsets, so a page may repeat the last posts of the previous page.
    posts: withoutDuplicatePosts(rows),
  } as const;
}
