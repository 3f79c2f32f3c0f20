import { rootNavigators } from '@/core/constants/places';
import { showAlert } from '@/core/dialogs/alerts';
import { injected } from '@/core/injected';
import { navigateToRootPage } from '@/core/navigation';
import { allProtectionsSent } from './protections';
import { logoutUser } from './rest/logoutUser';

const notHidden =
  'Something that you made private could not be saved before you logged out. Please check it when you log in again.';

let signOut: Promise<void> | null = null;

/**
 * Signs the user out and resets navigation to the onboarding. Concurrent calls share one sign-out.
 */
export function logOutAndGotoLoginScreen(): Promise<void> {
  // While the token is still valid, so that the server gets the playback position.
  if (!signOut) injected.closePlayer();
  signOut ??= allProtectionsSent()
    .then((areSent) => {
      if (!areSent) showAlert(notHidden);
      return logoutUser();
    })
    .then(() => {
      injected.closePlayer();
      navigateToRootPage(rootNavigators.onboarding, null, {}, true);
    })
    .finally(() => {
      signOut = null;
    });
  return signOut;
}
