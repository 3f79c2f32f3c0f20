import { checkInternetIsConected } from '@/core/device/connection';
import { number, record, type Shape } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { putSlice } from '../caches/slices';
import { success } from '../commands/answers';
import { apiCallFailedError, type FormRequest, isSuccess, sendForm } from './sendForm';
import { logOutAndGotoLoginScreen } from './signOut';

export interface APICall<Body = unknown> extends Omit<FormRequest, 'token'> {
  /** The shape of the response. A response that lacks a required field counts as a failure. */
  answer?: Shape<Body>;
  /** Whether to send the access token. */
  authorised?: boolean;
  /** Whether to show the offline alert when the device is offline. Defaults to true. */
  offlineAlert?: boolean;
  /** Whether a 403 fails only this request. Otherwise it signs the user out. */
  mayBeForbidden?: boolean;
}

/**
 * Why a call failed. "unsent": the device is offline, or there is no valid token. "outdated": the
 * user has signed out since the request was sent.
 */
type FailureReason = 'unsent' | 'outdated' | 'forbidden' | 'failed';

export type APIReply<Body> = { ok: true; body: Body } | { ok: false; why: FailureReason };

const extensionPath = 'extend-access-token';
const secondsADay = 24 * 60 * 60;

/**
 * Calls one of the older REST endpoints (those without "v2/") and manages the session. Never
 * throws.
 */
export async function connectToAPI<Body = unknown>({
  authorised = false,
  offlineAlert = true,
  mayBeForbidden = false,
  answer: read = (body) => body as Body,
  ...request
}: APICall<Body>): Promise<APIReply<Body>> {
  if (!(await checkInternetIsConected(offlineAlert))) return { ok: false, why: 'unsent' };
  if (authorised && request.path !== extensionPath && !checkTokenExpired()) {
    return { ok: false, why: 'unsent' };
  }

  const token = getLoggedInUserAccessToken();
  const response = await sendForm({ ...request, token: authorised ? token : undefined });

  const isSameSession = token === getLoggedInUserAccessToken();
  if (authorised && !isSameSession) return { ok: false, why: 'outdated' };
  if (response?.status === 403) {
    if (token && isSameSession && !mayBeForbidden) await logOutAndGotoLoginScreen();
    return { ok: false, why: 'forbidden' };
  }
  if (!response || !isSuccess(response)) return { ok: false, why: 'failed' };
  const body = read(response.body);
  if (body === undefined) {
    apiCallFailedError('the response can’t be read');
    return { ok: false, why: 'failed' };
  }
  return { ok: true, body };
}

/** How much of the token's lifetime has passed, from 0 to 1. */
function ageOfToken(): number {
  const { loginData } = getState();
  if (!loginData) return 0;
  const age = Date.now() - new Date(loginData.tokenRecievedDate).getTime();
  return age / 1000 / loginData.tokenExpireTime;
}

/** Whether the user's next request will sign them out, because the token is about to expire. */
export const isSessionOver = (): boolean => ageOfToken() >= 0.99;

/**
 * Whether the token is still valid for a request. Also extends a token that is past half of its
 * lifetime, and signs the user out when it is about to expire.
 */
function checkTokenExpired(): boolean {
  const token = getLoggedInUserAccessToken();
  if (!token) return false;
  if (isSessionOver()) {
    logOutAndGotoLoginScreen();
    return false;
  }
  if (ageOfToken() >= 0.5) extendAccessToken(token);
  return true;
}

/** Extends the token's lifetime on the server. The token string stays the same. */
export async function extendAccessToken(token: string): Promise<boolean> {
  const reply = await connectToAPI({
    path: extensionPath,
    fields: { access_token: token },
    authorised: true,
    offlineAlert: false,
    answer: record({ success, extend_time_in_days: number }),
  });
  const days = reply.ok && reply.body.extend_time_in_days;
  const { loginData } = getState();
  if (!days || !loginData) return false;

  putSlice('loginData', {
    ...loginData,
    tokenRecievedDate: new Date(),
    tokenExpireTime: days * secondsADay,
  });
  return true;
}
