import type { ID } from '@/core/records/ids';
import { dispatch, getState } from '@/core/store';
import { pageFocused, pageMounted, pageUnmounted, type Slot } from '@/core/store/slots';
import { feedEntries } from '@/state/feed/feeds';
import type { NewFeedSlice } from '@/state/feed/newFeedSlice';
import { feedSlots, likesSlot, ownFeed, postSlot } from '@/state/slots';

/**
 * Dispatches a page's mount and focus actions to a slot. The returned function unmounts the page.
 */
export function openPageOn(slot: Slot, subject: ID): () => void {
  dispatch(pageMounted(slot.page(subject)));
  dispatch(pageFocused(slot.page(subject)));
  return () => void dispatch(pageUnmounted(slot.page(subject)));
}

/** Opens a page on each of the user's own feeds. */
export function openOwnFeeds(): void {
  for (const location of [
    'feed_following',
    'feed_everyone',
    'feed_groups',
    'profile_feed',
  ] as const)
    openPageOn(feedSlots[location], ownFeed);
}

/** The `newFeed` slice with the posts that the topmost page of each kind shows. */
export function shownPosts(): NewFeedSlice {
  const { singleFeedItemObject } = postSlot.seenOnTop().newFeed;
  const { likeUsersObject } = likesSlot.seenOnTop().newFeed;
  const feeds = feedEntries.map(([location, { list, loading }]) => {
    const shown = feedSlots[location].seenOnTop().newFeed;
    return { [list]: shown[list], [loading]: shown[loading] };
  });
  return Object.assign({ ...getState().newFeed, singleFeedItemObject, likeUsersObject }, ...feeds);
}
