import { inTime } from '@/core/requests/inTime';
import { getState } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { device } from '@/platform/device';
import { push } from '@/platform/push';
import { deleteUserLoginInfo } from '../LocalDataManager';
import { deviceRegistrationPath } from './deviceRegistrationPath';
import { type FormRequest, sendForm } from './sendForm';

/** Milliseconds that a sign-out waits for each of its two requests. */
const patience = 2000;

/** Sends the request and waits for its answer, whatever that is, but not for long. */
const tell = (request: FormRequest) => inTime(patience, sendForm(request));

/**
 * Takes the device off the push list while the token still counts, then has the token deleted, then
 * forgets the user here. The last happens however the server answers.
 */
export async function logoutUser(): Promise<void> {
  const token = getLoggedInUserAccessToken();
  const pushToken = getState().notificationToken?.token;

  if (token && pushToken) await tell({ path: deviceRegistrationPath(pushToken, true), token });
  if (token) await tell({ path: 'delete-access-token', fields: { access_token: token } });

  if (device.system === 'ios') push.setBadge(0);
  // The server may not have heard, and would go on sending to whoever has the phone next.
  push.forget();
  deleteUserLoginInfo();
}
