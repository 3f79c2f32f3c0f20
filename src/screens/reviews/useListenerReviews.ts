import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { numOfItemsPerPage } from '@/core/constants/lists';
import { type ID, isSameID } from '@/core/records/ids';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import type { ListenerReview } from '@/state/catalogue/records';
import { hasFailed, type LoadState } from '@/ui_kit/loading/LoadStatus';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { useSlotCopy } from '@/ui_kit/loading/useSlot';
import { type ReviewMode, reviewModes } from './reviewModes';

/**
 * The paginated reviews of an episode or a show. Rating, editing and the player all reload the
 * first page from outside this hook, so the current page count is read from the store.
 */
export function useListenerReviews(mode: ReviewMode, itemID: ID) {
  const { slot, listsIn, isLoadingIn, load } = reviewModes[mode];
  const seen = useSlotCopy(slot, itemID);
  const storedListsIn = (state: RootState) => {
    const stored = listsIn(seen(state));
    return isSameID(stored.itemID, itemID) && stored.pages ? stored : undefined;
  };
  const lists = useSelector(storedListsIn);
  const isStoreLoading = useSelector((state) => isLoadingIn(seen(state)));
  const [rowsAtRequest, setRowsAtRequest] = useState<ListenerReview[]>();
  const haveRowsChanged = lists?.other_users !== rowsAtRequest;

  const loadPage = (page: number) => {
    const stored = storedListsIn(getState());
    const isNextPage = page > 1;
    const offset = isNextPage ? (stored?.pages ?? 0) * numOfItemsPerPage : 0;
    setRowsAtRequest(stored?.other_users);
    return dispatch(load(itemID, offset, isNextPage));
  };
  // Skips the initial load when a covered page shows the same reviews, because loading page 1 would
  // discard that page's rows.
  const isAlreadyLoaded = () => slot.pagesOn(itemID) > 1 && storedListsIn(getState()) !== undefined;
  const loadStatus = useLoader([mode, itemID], loadPage, isAlreadyLoaded);

  const isFocused = useIsFocused();
  const reloadIfOutdated = useEffectEvent(() => {
    if (lists?.isOutdated && !isStoreLoading) loadStatus.refresh();
  });
  useEffect(() => {
    if (isFocused) reloadIfOutdated();
  }, [isFocused]);

  const stateOf = (): LoadState => {
    if (loadStatus.state === 'loadingMore') return 'loadingMore';
    // A reload after the user's own rating or review keeps the rows in sight.
    if (isStoreLoading && !lists) return 'loading';
    // After a failure, another caller may have loaded the reviews.
    if (hasFailed(loadStatus) && !haveRowsChanged) return loadStatus.state;
    return lists && loadStatus.state !== 'loading' ? 'ready' : 'loading';
  };
  const state = stateOf();
  const shown = state === 'loading' ? undefined : lists;
  const reload = () => loadStatus.loadPage(1);
  // `loadNext` does nothing until this loader has loaded a first page itself.
  const loadMore = loadStatus.pages > 0 ? () => loadStatus.loadNext() : reload;

  return {
    own: shown?.my_data ?? [],
    others: shown?.other_users ?? [],
    state,
    reason: loadStatus.reason,
    tryAgain: state === 'loadMoreFailed' ? loadMore : reload,
    loadMore: lists?.hasEnded ? undefined : loadMore,
    /** For pull-to-refresh. Shows the placeholders again until the first page has arrived. */
    refresh: reload,
  };
}
