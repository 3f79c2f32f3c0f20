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
  /** Whether to send the access token. Defaults to true. */
  withAuth?: boolean;
}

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
  const isShown = !online && (internetPopupShown || showNoInternetError());
  if (isShown !== internetPopupShown) dispatch(setInternetPopupShown(isShown));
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
function toReply<Body>(response: RawResponse | null, shape: Shape<Body>): Reply<Body> {
  if (!response) return { ok: false };
  const { status } = response;
  const detail = getField(response.body, 'detail');
  if (notNull(detail)) return { ok: false, status, message: messageOf(detail) };
  const body = status < 300 && response.body !== undefined ? read(response.body, shape) : undefined;
  return body === undefined ? { ok: false, status } : { ok: true, body };
}

async function send<Body>(
  path: string,
  token: string | undefined,
  shape: Shape<Body>,
  { body, method = body ? 'POST' : 'GET' }: APIRequest = {},
): Promise<Reply<Body>> {
  const isForm = body instanceof FormData;
  const request = {
    method,
    headers: {
      // For `FormData`, fetch sets the content type itself, with the multipart boundary.
      ...(!isForm && { 'Content-Type': 'application/json' }),
      Accept: 'application/json',
      ...(token && { DjangoAuth: token }),
    },
    body: !body || method === 'GET' ? undefined : isForm ? body : JSON.stringify(body),
  };
  const url = settings.apiLink + path;
  const response = await fetchJSON(url, request, { isWatched: Boolean(token) }).catch(() => null);
  return toReply(response, shape);
}

const bearer = () => `Bearer ${getLoggedInUserAccessToken()}`;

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
    withAuth = true,
    answer: shape = (given) => given,
    ...request
  }: APIRequest & Partial<ResponseShape<unknown>> = {},
): Promise<Reply> {
  // Read first: the user may change during the following check.
  const token = withAuth ? bearer() : undefined;
  if (!(await checkOnline())) return { ok: false, isUnsent: true };
  return send(`v2/${path}`, token, shape, request);
}

/**
 * A bare request for search-as-you-type: resolves to the body, or undefined on failure. The path
 * begins with "v2/". Callers must track their latest call and ignore older responses.
 */
export async function searchRaceCondition<Body>(
  pathWithQuery: string,
  shape: Shape<Body>,
): Promise<Body | undefined> {
  const reply = await send(pathWithQuery, bearer(), shape);
  return reply.ok ? reply.body : undefined;
}
