import type { ImageRequireSource } from 'react-native';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';

export interface SearchMode {
  /** Also selects the search field's placeholder. */
  key: 'podcasts' | 'people' | 'groups';
  label: string;
  /** `on` while the mode is selected, `off` otherwise. */
  icons: { on: ImageRequireSource; off: ImageRequireSource };
  /** Shown when the mode has no discovery cards. */
  invitation: string;
}

/** The pages of the Search tab. Their order must match the indexes in `searchPageModes`. */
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
