import { rootNavigators } from '@/core/constants/places';
import { showAlert } from '@/core/dialogs/alerts';
import { injected } from '@/core/injected';
import { navigateToRootPage } from '@/core/navigation';
import { withTimeout } from '@/core/requests/withTimeout';
import { getState } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { device } from '@/platform/device';
import { push } from '@/platform/push';
import { deleteUserLoginInfo } from '../LocalDataManager';
import { allProtectionsSent } from '../protections';
import { deviceRegistrationPath } from './deviceRegistrationPath';
import { type FormRequest, sendForm } from './sendForm';

const notHidden =
  'Something that you made private could not be saved before you logged out. Please check it when you log in again.';

/** The timeout for each of the sign-out's requests, in milliseconds. */
const timeoutMs = 2000;

let signOut: Promise<void> | null = null;

/**
 * Signs the user out and resets navigation to the onboarding. Concurrent calls share one sign-out.
 */
export function logOutAndGotoLoginScreen(): Promise<void> {
  if (signOut) return signOut;
  // The server takes the playback position only while the token is valid.
  const isPositionSent = withTimeout(timeoutMs, injected.closePlayer());
  signOut = Promise.all([allProtectionsSent(), isPositionSent])
    .then(([areSent]) => {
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

const sendWithTimeout = (request: FormRequest) => withTimeout(timeoutMs, sendForm(request));

/**
 * Unregisters the device from push while the token is still valid, then deletes the token on the
 * server, then clears the local data. The last step runs even if the requests fail.
 */
async function logoutUser(): Promise<void> {
  const token = getLoggedInUserAccessToken();
  const pushToken = getState().notificationToken?.token;

  if (token && pushToken)
    await sendWithTimeout({ path: deviceRegistrationPath(pushToken, true), token });
  if (token)
    await sendWithTimeout({ path: 'delete-access-token', fields: { access_token: token } });

  if (device.system === 'ios') push.setBadge(0);
  // If unregistering failed, the phone's next user would keep getting this user's notifications.
  push.forget();
  deleteUserLoginInfo();
}
