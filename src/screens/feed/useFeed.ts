import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsToFetchFeedPage } from '@/core/constants/lists';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import { clearFeed, getFeedItems, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { type FeedListLocation, feeds } from '@/state/feed/feeds';
import { withoutDoubles } from '@/state/feed/heldPosts';
import type { FeedItem } from '@/state/feed/records';
import { feedSlots, ownFeed } from '@/state/slots';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';
import { useSlotCopy } from '@/ui_kit/loading/useSlotCopy';

const none: FeedItem[] = [];

/** The posts of a feed, and how their loading goes. Outdated posts aren't shown. */
export function useFeed(location: FeedListLocation, ownerID: number | undefined) {
  const { list, loading } = feeds[location];
  const [slot, subject] = [feedSlots[location], ownerID ?? ownFeed];
  const seen = useSlotCopy(slot, subject);
  const sourceIn = (state: RootState) => seen(state).newFeed.feedSources[location];
  const isOwnIn = (state: RootState) =>
    sourceIn(state).ownerID === ownerID && !sourceIn(state).isOutdated;
  const rowsIn = (state: RootState) => (isOwnIn(state) ? seen(state).newFeed[list] : none);

  async function load({ limit, held }: Page): Promise<RequestResult> {
    if (held === 0) dispatch(clearFeed(location, ownerID));
    const source = sourceIn(getState());
    const reply = await dispatch(getFeedItems(location, limit, held, ownerID));
    // Giving way to another list of the same posts is no failure.
    return source === sourceIn(getState()) ? reply : { ok: true };
  }

  const { rows, state, ...loadStatus } = usePagedList({
    of: [location, ownerID],
    rowsIn,
    isLoadingIn: (root) => seen(root).newFeed[loading],
    // Beginning anew would take the posts away from a page below that shows the same feed.
    isThere: () => slot.pagesOn(subject) > 1 && rowsIn(getState()).length > 0,
    load,
    step: numOfItemsToFetchFeedPage,
    isEndless: true,
  });

  const isOwn = useSelector(isOwnIn);
  const isFocused = useIsFocused();
  const isTriggered = useSelector(
    ({ newFeed }) => newFeed.triggerRefresh && (newFeed.triggerLocation ?? location) === location,
  );

  // Both ask the store: the request for the first page has changed it since this render.
  const renew = useEffectEvent(() => {
    if (!isOwnIn(getState())) loadStatus.reload();
  });
  useEffect(() => {
    if (isFocused && !isOwn) renew();
  }, [isFocused, isOwn]);

  const isNew = useRef(true);
  const answerTrigger = useEffectEvent(() => {
    const isInFront = getState().newFeed.feedSources[location].ownerID === ownerID;
    if (!isNew.current && isInFront && isOwnIn(getState())) loadStatus.reload();
    dispatch(setRefreshTrigger(false));
  });
  useEffect(() => {
    if (isTriggered) answerTrigger();
    isNew.current = false;
  }, [isTriggered]);

  return {
    ...loadStatus,
    state: isOwn ? state : 'loading',
    // New posts shift the offsets, so a page may begin with what the one before ended with.
    posts: withoutDoubles(rows),
  } as const;
}
