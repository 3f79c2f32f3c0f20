import type { ID } from '@/core/records/ids';
import { dispatch, getState } from '@/core/store';
import { pageFocused, pageMounted, pageUnmounted, type Slot } from '@/core/store/slots';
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
export const shownPosts = () =>
  [...Object.values(feedSlots), postSlot, likesSlot].reduce(
    (state, slot) => slot.seenOnTop(state),
    getState(),
  ).newFeed;
