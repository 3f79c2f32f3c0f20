import { rootNavigators } from '@/core/constants/places';
import { injected } from '@/core/injected';
import { navigateToRootPage } from '@/core/navigation';
import { logoutUser } from './rest/logoutUser';

let signOut: Promise<void> | null = null;

/**
 * Signs the user out and resets navigation to the onboarding. Concurrent calls share one sign-out.
 */
export function logOutAndGotoLoginScreen(): Promise<void> {
  // While the token is still valid, so that the server gets the playback position.
  if (!signOut) injected.closePlayer();
  signOut ??= logoutUser()
    .then(() => {
      injected.closePlayer();
      navigateToRootPage(rootNavigators.onboarding, null, {}, true);
    })
    .finally(() => {
      signOut = null;
    });
  return signOut;
}
