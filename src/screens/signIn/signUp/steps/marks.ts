import type { ImageRequireSource } from 'react-native';
import { images } from '@/ui_kit/images/ImageRegistry';

/** What says of a tile or a row whether it is selected. */
export const marks = {
  unselected: require('../../../../../final-assets/images/onboarding/add-user-icon.png'),
  selectedRow: require('../../../../../final-assets/images/onboarding/selected-user-icon.png'),
  selectedTile: images['final-images/onboarding/blue-circular-tick.png'],
} satisfies Record<string, ImageRequireSource>;
