/**
 * The folders of src/screens. An area imports only from earlier lines, and from the loose files of
 * src/screens, which import from none. Pages open each other by route, which needs no import.
 */
export const areas = [
  'tabBar',
  'alerts charts comments compose library lists people posts signIn tips',
  'discovery feed podcast reviews settings',
  'episode groups tagged',
  'profile search',
  'home',
].map((line) => line.split(' '));
