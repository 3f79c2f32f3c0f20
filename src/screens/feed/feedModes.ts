import { feedLocations } from '@/core/constants/places';
import type { RootState } from '@/core/store';

/** The pages of the Feed tab, in the order of `feedPageModes`. */
export const feedModes = [
  { key: 'following', label: 'Following', feedLocation: feedLocations.FEED_FOLLOWING },
  { key: 'everyone', label: 'Everyone', feedLocation: feedLocations.FEED_EVERYONE },
  { key: 'groups', label: 'Groups', feedLocation: feedLocations.FEED_GROUPS },
];

export const feedModeIn = ({ app }: RootState): number => app.feedTabMode || 0;
