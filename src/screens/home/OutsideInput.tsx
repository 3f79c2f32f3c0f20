import type { NavigationHandle } from '@/core/navigation';

/**
 * Where the home shell will act on what comes from outside: opened share links and import links (with
 * their pop-up, over the tab's page) and pressed notifications. Until then they open the app, no more.
 */
export function OutsideInput(_: { navigation: NavigationHandle }) {
  return null;
}
