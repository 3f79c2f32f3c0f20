import type { ImageRequireSource } from 'react-native';
import { images } from '@/ui_kit/images/images';

/** The selection icons of tiles and rows. */
export const marks = {
  unselected: require('../../../../../final-assets/images/onboarding/add-user-icon.png'),
  selectedRow: require('../../../../../final-assets/images/onboarding/selected-user-icon.png'),
  selectedTile: images['final-images/onboarding/blue-circular-tick.png'],
} satisfies Record<string, ImageRequireSource>;
