/*
 * Collects the share menu's pictures under short keys, so that its components refer to a key
 * instead of a file path.
 */
import type { ImageRequireSource } from 'react-native';

/**
 * `satisfies` checks the values but keeps the exact keys, which `ShareEntries` uses to type its
 * `icon` argument. The paths must stay literal strings, because the bundler resolves `require` at
 * build time.
 */
export const shareIcons = {
  menu: require('../../final-assets/images/share-icons/share_menu_icon.png'),
  feed: require('../../final-assets/images/share-icons/share-to-my-feed-icon.png'),
  group: require('../../final-assets/images/share-icons/group_icon.png'),
  direct: require('../../final-assets/images/share-icons/direct_icon.png'),
  link: require('../../final-assets/images/share-icons/link_circle.png'),
  textMessage: require('../../final-assets/images/socialIcons/SMSCircle.png'),
  instagram: require('../../final-assets/images/share-icons/instagram_icon.png'),
  list: require('../../final-assets/images/share-icons/list_add_icon.png'),
  other: require('../../final-assets/images/share-icons/other_share_icon.png'),
} satisfies Record<string, ImageRequireSource>;
