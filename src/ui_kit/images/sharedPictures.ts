import type { ImageRequireSource } from 'react-native';

type Picture = ImageRequireSource | Record<'on' | 'off', ImageRequireSource>;

/** Images that several screens use and that aren't in the `images` registry. */
export const sharedPictures = {
  add: require('../../../final-assets/images/profile-tabs/add.png'),
  bin: require('../../../final-assets/images/group-page/admin-demote-bin.png'),
  bookmark: require('../../../final-assets/images/new-icons/bookmark.png'),
  group: require('../../../final-assets/images/group-page/edit-group-profile.png'),
  noGroups: require('../../../final-assets/images/profile-tabs/groups-empty-content-icon.png'),
  noList: require('../../../final-assets/images/profile-tabs/no-list.png'),
  padlock: require('../../../final-assets/images/padlock.png'),
  share: require('../../../final-assets/images/new-icons/share.png'),
  feedTab: {
    on: require('../../../final-assets/images/profile-tabs/feed-headphone-tab-active.png'),
    off: require('../../../final-assets/images/profile-tabs/feed-headphone-tab-inactive.png'),
  },
  groupsTab: {
    on: require('../../../final-assets/images/search-tab-icons/groups_on.png'),
    off: require('../../../final-assets/images/search-tab-icons/groups_off.png'),
  },
} satisfies Record<string, Picture>;

/** Large versions of icons, whose normal versions look blurry and heavy when scaled up. */
export const largeIcons = {
  headphones: require('../../../final-assets/images/large/headphones.png'),
  listAdd: require('../../../final-assets/images/large/list-add.png'),
  microphone: require('../../../final-assets/images/large/microphone.png'),
  subMenu: require('../../../final-assets/images/large/sub-menu.png'),
  wave: require('../../../final-assets/images/large/wave.png'),
} satisfies Record<string, ImageRequireSource>;
