import type { ImageRequireSource } from 'react-native';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';

export interface SearchMode {
  /** Also what the search field says it searches. */
  key: 'podcasts' | 'people' | 'groups';
  label: string;
  /** Of the current mode and of the others. */
  icons: { on: ImageRequireSource; off: ImageRequireSource };
  /** Said while there is nothing to discover. */
  invitation: string;
}

/** The pages of the search tab; each has the place that `searchPageModes` gives it. */
export const searchModes = [
  {
    key: 'podcasts',
    label: 'Podcasts',
    icons: {
      on: require('../../../final-assets/images/search-tab-icons/podcasts_on.png'),
      off: require('../../../final-assets/images/search-tab-icons/podcasts_off.png'),
    },
    invitation: 'Find any show or episode by its name.',
  },
  {
    key: 'people',
    label: 'People',
    icons: {
      on: require('../../../final-assets/images/search-tab-icons/people_on.png'),
      off: require('../../../final-assets/images/search-tab-icons/people_off.png'),
    },
    invitation: 'Find people to listen with.',
  },
  {
    key: 'groups',
    label: 'Groups',
    icons: sharedPictures.groupsTab,
    invitation: 'Find groups to talk about what you hear.',
  },
] as const satisfies SearchMode[];
