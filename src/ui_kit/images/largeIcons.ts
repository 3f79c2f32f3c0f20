import type { ImageRequireSource } from 'react-native';

/** Large versions of icons, whose normal versions look blurry and heavy when scaled up. */
export const largeIcons = {
  headphones: require('../../../final-assets/images/large/headphones.png'),
  listAdd: require('../../../final-assets/images/large/list-add.png'),
  microphone: require('../../../final-assets/images/large/microphone.png'),
  subMenu: require('../../../final-assets/images/large/sub-menu.png'),
  wave: require('../../../final-assets/images/large/wave.png'),
} satisfies Record<string, ImageRequireSource>;
