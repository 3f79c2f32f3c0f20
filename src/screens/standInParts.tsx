import type { NavigationHandle } from '@/core/navigation';

// Parts of screens that are still to be built: each takes its own props, and draws nothing or the
// least that makes sense. Whoever builds one takes it out; the file goes with the last of them.

/** The player above the tab bar. */
export function PlayerHost(_: { navigation: NavigationHandle }) {
  return null;
}
