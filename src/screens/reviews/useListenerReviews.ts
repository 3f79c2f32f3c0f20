import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { numOfItemsPerPage } from '@/core/constants/lists';
import { type ID, isSameID } from '@/core/records';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import type { ListenerReview } from '@/state/catalogue/records';
import { hasFailed, type LoadState } from '@/ui_kit/loading/LoadStatus';
import { type Loaded, useLoader } from '@/ui_kit/loading/useLoader';
import { useSlotCopy } from '@/ui_kit/loading/useSlotCopy';
import { type ReviewMode, reviewModes } from './reviewModes';

/**
 * The reviews of an episode or a show, page by page. A rating, an edit and the player load the first
 * page again behind the list's back, so it is the store that tells how far the paging has got.
 */
export function useListenerReviews(mode: ReviewMode, itemID: ID) {
  const { slot, listsIn, isLoadingIn, load } = reviewModes[mode];
  const seen = useSlotCopy(slot, itemID);
  const heldIn = (state: RootState) => {
    const held = listsIn(seen(state));
    return isSameID(held.itemID, itemID) && held.pages ? held : undefined;
  };
  const lists = useSelector(heldIn);
  const isStoreLoading = useSelector((state) => isLoadingIn(seen(state)));
  const [heldAtAsking, setHeldAtAsking] = useState<ListenerReview[]>();

  const loadPage = async (page: number): Promise<Loaded<null>> => {
    const held = heldIn(getState());
    const isFurther = page > 1;
    const offset = isFurther ? (held?.pages ?? 0) * numOfItemsPerPage : 0;
    setHeldAtAsking(held?.other_users);
    const reply = await dispatch(load(itemID, offset, isFurther));
    return reply.ok ? { ok: true, value: null } : reply;
  };
  // Beginning anew would take the reviews away from a page below that shows the same ones.
  const isThere = () => slot.pagesOn(itemID) > 1 && heldIn(getState()) !== undefined;
  const loadStatus = useLoader([mode, itemID], loadPage, isThere);

  const isFocused = useIsFocused();
  const catchUp = useEffectEvent(() => {
    if (lists?.isOutdated && !isStoreLoading) loadStatus.loadPage(1);
  });
  useEffect(() => {
    if (isFocused) catchUp();
  }, [isFocused]);

  const stateOf = (): LoadState => {
    if (loadStatus.state === 'loadingMore') return 'loadingMore';
    if (isStoreLoading) return 'loading';
    // A failure is over once somebody else has brought a page.
    if (hasFailed(loadStatus) && lists?.other_users === heldAtAsking) return loadStatus.state;
    return lists && loadStatus.state !== 'loading' ? 'ready' : 'loading';
  };
  const state = stateOf();
  const shown = state === 'loading' ? undefined : lists;
  const reload = () => loadStatus.loadPage(1);
  // The course goes on only from a first page of its own.
  const loadMore = loadStatus.pages > 0 ? () => loadStatus.loadNext() : reload;

  return {
    own: shown?.my_data ?? [],
    others: shown?.other_users ?? [],
    state,
    reason: loadStatus.reason,
    tryAgain: state === 'loadMoreFailed' ? loadMore : reload,
    loadMore: lists?.hasEnded ? undefined : loadMore,
    refresh: loadStatus.refresh,
  };
}
