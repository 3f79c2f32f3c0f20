/**
 * The folders ("areas") of src/screens, in dependency order. An area imports only from areas on
 * earlier lines, and from the files directly in src/screens, which import from no area. Pages open
 * each other by route, which needs no import.
 */
export const areas = [
  'tabBar',
  'alerts charts comments compose library lists people posts signIn tips',
  'discovery feed podcast reviews settings',
  'episode groups tagged',
  'profile search',
  'home',
].map((line) => line.split(' '));
