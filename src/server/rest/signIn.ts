import { checkInternetIsConected } from '@/core/device/connection';
import { showAlert, showDefaultError } from '@/core/dialogs/alerts';
import { flag, number, orElse, partial, type Read, record, text } from '@/core/records/shapes';
import { latestRequest } from '@/core/requests/latestRequest';
import type { RequestResult } from '@/core/requests/RequestResult';
import { settings } from '@/core/settings';
import { getState } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { showFailure } from '@/core/toast';
import type { AccountRecord, OwnProfileRecord } from '../caches/entityRecords';
import { accountRecord, ownProfileRecord } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { forgetLastUser } from '../LocalDataManager';
import { disconnectWebsocket } from '../socket/connection';
import { establishWebSocketConnection } from '../socket/establish';
import { connectToAPI, extendAccessToken } from './connectToAPI';
import { sendForm } from './sendForm';
import { logOutAndGotoLoginScreen } from './signOut';

const tokenReply = record({
  access_token: text,
  refresh_token: text,
  /** In seconds. Replaced a moment later, when the token is extended. */
  expires_in: orElse(number, 3600),
});

const userData = partial({
  success: flag,
  comments: text,
  user: accountRecord,
  user_profile: ownProfileRecord,
});

/** "reported": the sign-in failed or was abandoned, and there is nothing more to show. */
type SignInResult = 'signed in' | 'refused' | 'failed' | 'reported';

/** The delay before a new token is first used, in milliseconds. */
const tokenDelayMs = 100;

const tokenQuery = new URLSearchParams({
  client_id: settings.clientID,
  client_secret: settings.clientSecret,
  grant_type: 'password',
  scope: 'read',
});

/** The number of sign-ins and account reloads in flight. */
let loadsInFlight = 0;

async function whileLoading<Result>(load: () => Promise<Result>): Promise<Result> {
  loadsInFlight += 1;
  return load().finally(() => {
    loadsInFlight -= 1;
  });
}

const startSignIn = latestRequest();

/** Drops a sign-in that the user no longer waits for, which would take over the app later. */
export const abandonSignIn = (): void => void startSignIn();

/** Signs in and loads the account. */
export async function loginAndSaveData(username: string, password: string): Promise<RequestResult> {
  const result = await whileLoading(() => loginWithUserNameAndPassword(username, password));
  if (result === 'refused') showAlert('Wrong username or password!');
  if (result === 'failed') showFailure();
  return { ok: result === 'signed in' };
}

async function loginWithUserNameAndPassword(
  username: string,
  password: string,
): Promise<SignInResult> {
  const isWanted = startSignIn();
  if (!(await checkInternetIsConected(true))) return 'reported';

  const response = await sendForm({
    path: `o/token/?${tokenQuery}`,
    fields: { username, password },
  });
  if (!isWanted()) return 'reported';
  if (!response?.body) return 'failed';
  const reply = tokenReply(response.body);
  if (!reply?.access_token || !reply.refresh_token) return 'refused';

  // The previous user's profile is still here if their saved sign-in couldn't be read. It is
  // cleared so that no socket joins with their id and the new token.
  const lastUser = getState().userProfileData;
  putSlice('userProfileData', null);
  // A socket that has already joined must not carry the new user's commands either.
  disconnectWebsocket();

  const isExtended = await saveTokenAndExtend(reply);
  const account = isExtended && (await fetchAccount({ showsErrors: true }));
  if (account && isWanted()) {
    // Also if there seems to be none: a phone that was restored from a backup may have downloads.
    if (getState().basicUserData?.id !== account.user.id) forgetLastUser();
    goOnline(account);
    return 'signed in';
  }

  // Rolls back, so that the user isn't left half signed in.
  if (getLoggedInUserAccessToken() === reply.access_token) {
    putSlice('loginData', null);
    putSlice('userProfileData', lastUser);
  }
  return isExtended ? 'reported' : 'failed';
}

async function saveTokenAndExtend(reply: Read<typeof tokenReply>): Promise<boolean> {
  putSlice('loginData', {
    accessToken: reply.access_token,
    refreshToken: reply.refresh_token,
    tokenRecievedDate: new Date(),
    tokenExpireTime: reply.expires_in,
  });
  await new Promise<void>((resolve) => setTimeout(resolve, tokenDelayMs));
  return extendAccessToken(reply.access_token);
}

interface Account {
  user: AccountRecord;
  profile: OwnProfileRecord;
}

/** Signs out if the server rejects the account. Other failures show an error only with `showsErrors`. */
async function fetchAccount({ showsErrors }: { showsErrors: boolean }): Promise<Account | null> {
  const reply = await connectToAPI({
    path: 'downnload-user-data',
    method: 'GET',
    authorised: true,
    offlineAlert: showsErrors,
    answer: userData,
  });
  if (reply.ok) {
    const { success, comments, user, user_profile: profile } = reply.body;
    if (success && user && profile) return { user, profile };
    if (success === false || (!success && comments)) {
      if (comments) showAlert(comments);
      await logOutAndGotoLoginScreen();
      return null;
    }
  }
  const isUnreported = reply.ok || reply.why === 'failed' || reply.why === 'forbidden';
  if (showsErrors && isUnreported) showDefaultError('downloadUserData');
  return null;
}

function goOnline({ user, profile }: Account): void {
  putSlice('basicUserData', user);
  putSlice('userProfileData', profile);
  establishWebSocketConnection();
}

/**
 * Reloads the account if the user is signed in but the profile is missing: the websocket can't
 * connect without it.
 */
export async function downloadUserData(): Promise<void> {
  const { loginData, userProfileData, basicUserData: lastUser } = getState();
  if (!loginData || userProfileData || loadsInFlight > 0) return;
  const account = await whileLoading(() => fetchAccount({ showsErrors: false }));
  if (!account) return;
  // The app ended during a sign-in. Otherwise nothing is forgotten, because pages may be open.
  if (lastUser && lastUser.id !== account.user.id) forgetLastUser();
  goOnline(account);
}
