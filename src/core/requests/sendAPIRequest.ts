import { setInternetPopupShown } from '../appState/actions';
import type { APIMethod } from '../constants/server';
import { isOnline } from '../device/connection';
import { showNoInternetError } from '../dialogs/alerts';
import { notNull } from '../records/emptiness';
import { getField } from '../records/getField';
import { type Shape, text } from '../records/shapes';
import { settings } from '../settings';
import { dispatch, getState } from '../store';
import { getLoggedInUserAccessToken } from '../store/session';
import { fetchJSON, type RawResponse } from './fetchJSON';
import type { Failure } from './RequestResult';

export interface APIRequest {
  /** By default, a request with a body is a POST, and any other a GET. */
  method?: keyof typeof APIMethod;
  /** Sent as JSON, unless it is `FormData`. Ignored for GET. */
  body?: object | null;
  /** Whether to send the access token. */
  withAuth?: boolean;
}

/** The authentication header of the "v2/" API. */
export const authorisation = (): Record<string, string> => ({
  DjangoAuth: `Bearer ${getLoggedInUserAccessToken()}`,
});

/** The shape that validates the response body. Without one, the body is `unknown`. */
export interface ResponseShape<Body> {
  answer: Shape<Body>;
}

/** The status is missing if the server wasn't reached. */
export type Reply<Body = unknown> = { ok: true; body: Body } | (Failure & { status?: number });

/** Shows the offline alert for the first request after going offline; later ones fail silently. */
async function checkOnline(): Promise<boolean> {
  const online = await isOnline();
  const { internetPopupShown } = getState().app;
  if (!online && !internetPopupShown) showNoInternetError();
  if (online === internetPopupShown) dispatch(setInternetPopupShown(!online));
  return online;
}

const messageOf = (detail: unknown): string =>
  typeof detail === 'string' ? detail : (text(getField(detail, 'user_msg')) ?? '');

/**
 * The server sends null or an empty body for "no data", so null is also tried as an empty array and
 * an empty object. A shape with required fields still rejects it.
 */
function read<Body>(body: unknown, shape: Shape<Body>): Body | undefined {
  const readings = body === null ? [null, [], {}] : [body];
  return readings.map((reading) => shape(reading)).find((value) => value !== undefined);
}

/**
 * The only place that decides what counts as a failure: no response, a body that isn't JSON or has
 * `detail`, an error status, or a body that doesn't match its shape.
 */
export function toReply<Body>(answer: RawResponse | null, shape: Shape<Body>): Reply<Body> {
  if (!answer) return { ok: false };
  const { status } = answer;
  const detail = getField(answer.body, 'detail');
  if (notNull(detail)) return { ok: false, status, message: messageOf(detail) };
  const body = status < 300 && answer.body !== undefined ? read(answer.body, shape) : undefined;
  return body === undefined ? { ok: false, status } : { ok: true, body };
}

/**
 * Sends a request to the "v2/" API. Never throws: offline, it returns a failure without a message.
 */
export function sendAPIRequest<Body>(
  path: string,
  request: APIRequest & ResponseShape<Body>,
): Promise<Reply<Body>>;
export function sendAPIRequest(path: string, request?: APIRequest): Promise<Reply>;
export async function sendAPIRequest(
  path: string,
  {
    body,
    method = body ? 'POST' : 'GET',
    withAuth = false,
    answer: shape = (given) => given,
  }: APIRequest & Partial<ResponseShape<unknown>> = {},
): Promise<Reply> {
  // Read first: the user may change during the following check.
  const token = withAuth ? authorisation() : {};
  if (!(await checkOnline())) return { ok: false };

  const isForm = body instanceof FormData;
  const request = {
    method,
    headers: {
      // For `FormData`, fetch sets the content type itself, with the multipart boundary.
      ...(!isForm && { 'Content-Type': 'application/json' }),
      Accept: 'application/json',
      ...token,
    },
    body: !body || method === 'GET' ? undefined : isForm ? body : JSON.stringify(body),
  };
  const url = `${settings.apiLink}v2/${path}`;
  const answer = await fetchJSON(url, request, { isWatched: withAuth }).catch(() => null);
  return toReply(answer, shape);
}
