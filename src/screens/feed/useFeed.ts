import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsToFetchFeedPage } from '@/core/constants/lists';
import type { Ending } from '@/core/requests/Ending';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import { clearFeed, getFeedItems, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { type FeedListLocation, feeds } from '@/state/feed/feeds';
import { withoutDoubles } from '@/state/feed/heldPosts';
import type { FeedItem } from '@/state/feed/records';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';

const none: FeedItem[] = [];

/**
 * The posts of a feed, and how their loading goes. All profiles share one place in the store, and so
 * do all groups: a list shows it only while it holds its owner's posts, and those aren't outdated.
 */
export function useFeed(location: FeedListLocation, ownerID: number | undefined) {
  const { list, loading } = feeds[location];
  const sourceIn = ({ newFeed }: RootState) => newFeed.feedSources[location];
  const isOwnIn = (state: RootState) =>
    sourceIn(state).ownerID === ownerID && !sourceIn(state).isOutdated;

  async function load({ limit, held }: Page): Promise<Ending> {
    if (held === 0) dispatch(clearFeed(location, ownerID));
    const source = sourceIn(getState());
    const reply = await dispatch(getFeedItems(location, limit, held, ownerID));
    // Giving way to another list of this place is no failure.
    return source === sourceIn(getState()) ? reply : { ok: true };
  }

  const { rows, state, ...course } = usePagedList({
    of: [location, ownerID],
    rowsIn: (root) => (isOwnIn(root) ? root.newFeed[list] : none),
    isLoadingIn: ({ newFeed }) => newFeed[loading],
    load,
    step: numOfItemsToFetchFeedPage,
    isEndless: true,
  });

  const isOwn = useSelector(isOwnIn);
  const isFocused = useIsFocused();
  const isTriggered = useSelector(
    ({ newFeed }) => newFeed.triggerRefresh && (newFeed.triggerLocation ?? location) === location,
  );

  // Both ask the store: the first page, which is asked for before they run, has taken the place.
  const takeBack = useEffectEvent(() => {
    if (!isOwnIn(getState())) course.reload();
  });
  useEffect(() => {
    if (isFocused && !isOwn) takeBack();
  }, [isFocused, isOwn]);

  const isNew = useRef(true);
  const answerTrigger = useEffectEvent(() => {
    if (!isNew.current && isOwnIn(getState())) course.reload();
    dispatch(setRefreshTrigger(false));
  });
  useEffect(() => {
    if (isTriggered) answerTrigger();
    isNew.current = false;
  }, [isTriggered]);

  return {
    ...course,
    state: isOwn ? state : 'loading',
    // New posts shift the offsets, so a page may begin with what the one before ended with.
    posts: withoutDoubles(rows),
  } as const;
}
