import { ToastMessageTypes } from '@/core/constants/notices';
import { checkInternetIsConected } from '@/core/device/connection';
import { handleDefaultAPIResponse, showAlert, showDefaultError } from '@/core/dialogs/alerts';
import { getField } from '@/core/records';
import type { Ending } from '@/core/requests/Ending';
import { settings } from '@/core/settings';
import { dispatch } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { showToast } from '@/core/toast';
import { DataCacheActions } from '../caches/DataCacheActions';
import type { AccountRecord, OwnProfileRecord } from '../caches/entityRecords';
import { logOutAndGotoLoginScreen } from '../signOut';
import { establishWebSocketConnection } from '../socket/establish';
import { connectToAPI, extendAccessToken } from './connectToAPI';
import { sendForm } from './sendForm';

interface TokenReply {
  access_token: string;
  refresh_token: string;
  /** Seconds, as a number or its digits. */
  expires_in: number | string;
}

/** "told": it failed, and the user knows why. */
type Outcome = 'signed in' | 'refused' | 'failed' | 'told';

/** Milliseconds before a new token is used for the first time. */
const tokenRest = 100;

const tokenQuery = new URLSearchParams({
  client_id: settings.clientID,
  client_secret: settings.clientSecret,
  grant_type: 'password',
  scope: 'read',
});

/** Signs in and loads the account. The callback learns whether all of it has worked. */
export async function loginAndSaveData(
  username: string,
  password: string,
  callback?: (isSignedIn: boolean) => void,
): Promise<Ending> {
  const outcome = await loginWithUserNameAndPassword(username, password);
  callback?.(outcome === 'signed in');
  if (outcome === 'refused') showAlert('Wrong username or password!');
  if (outcome === 'failed') showToast(ToastMessageTypes.ERROR, 'An error has occurred.');
  return { ok: outcome === 'signed in' };
}

async function loginWithUserNameAndPassword(username: string, password: string): Promise<Outcome> {
  if (!(await checkInternetIsConected(true))) return 'told';

  const answer = await sendForm({
    path: `o/token/?${tokenQuery}`,
    fields: { username, password },
  });
  if (!answer?.body) return 'failed';
  if (!getField(answer.body, 'access_token') || !getField(answer.body, 'refresh_token')) {
    return 'refused';
  }

  const reply = answer.body as TokenReply;
  const isExtended = await saveTokenAndExtend(reply);
  if (isExtended && (await downloadUserData())) return 'signed in';

  // Nobody stays half signed in.
  if (getLoggedInUserAccessToken() === reply.access_token) {
    dispatch(DataCacheActions.loginDataUpdated(null));
  }
  return isExtended ? 'told' : 'failed';
}

async function saveTokenAndExtend(reply: TokenReply): Promise<boolean> {
  dispatch(
    DataCacheActions.loginDataUpdated({
      accessToken: reply.access_token,
      refreshToken: reply.refresh_token,
      tokenRecievedDate: new Date(),
      tokenExpireTime: Number.parseInt(String(reply.expires_in), 10),
    }),
  );
  await new Promise((resolve) => setTimeout(resolve, tokenRest));
  return extendAccessToken(reply.access_token);
}

/** Loads the account and the own profile, and goes online with them. */
export async function downloadUserData(): Promise<boolean> {
  dispatch(DataCacheActions.basicUserDataUpdated(null));
  dispatch(DataCacheActions.userProfileDataUpdated(null));

  const reply = await connectToAPI({
    path: 'downnload-user-data',
    method: 'GET',
    authorised: true,
  });
  if (!reply.ok) {
    if (reply.why === 'failed' || reply.why === 'forbidden') showDefaultError('downloadUserData');
    return false;
  }
  if (!handleDefaultAPIResponse(reply.body)) {
    await logOutAndGotoLoginScreen();
    return false;
  }

  const user = getField<AccountRecord | null>(reply.body, 'user', null);
  const profile = getField<OwnProfileRecord | null>(reply.body, 'user_profile', null);
  if (!user || !profile) {
    showDefaultError('downloadUserData');
    return false;
  }
  dispatch(DataCacheActions.basicUserDataUpdated(user));
  dispatch(DataCacheActions.userProfileDataUpdated(profile));
  establishWebSocketConnection();
  return true;
}
