import type { feedLocations } from '@/core/constants/places';
import { FeedActions } from './FeedActions';

export { createFeedItem } from './createFeedItem';
export { FeedActions };

type FeedLocation = (typeof feedLocations)[keyof typeof feedLocations];

/** Asks the feed lists of one place, or all of them, to load anew as soon as they are shown. */
export const setRefreshTrigger = (
  triggerState: boolean,
  triggerLocation: FeedLocation | null = null,
) => ({ type: FeedActions.SET_REFRESH_TRIGGER, payload: { triggerState, triggerLocation } });
