import type { ImageRequireSource } from 'react-native';

/** For the places that show an icon larger than the others do: enlarged, it is soft and heavy. */
export const largeIcons = {
  headphones: require('../../../final-assets/images/large/headphones.png'),
  listAdd: require('../../../final-assets/images/large/list-add.png'),
  microphone: require('../../../final-assets/images/large/microphone.png'),
  subMenu: require('../../../final-assets/images/large/sub-menu.png'),
  wave: require('../../../final-assets/images/large/wave.png'),
} satisfies Record<string, ImageRequireSource>;
