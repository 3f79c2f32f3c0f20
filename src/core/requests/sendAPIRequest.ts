import { setInternetPopupShown } from '../appState/actions';
import { APIMethod } from '../constants/server';
import { isOnline } from '../device/connection';
import { showNoInternetError } from '../dialogs/alerts';
import { getField, notNull } from '../records';
import { type Shape, text } from '../records/shapes';
import { settings } from '../settings';
import { dispatch, getState } from '../store';
import { type Answer, fetchJSON } from './fetchJSON';

export interface APIRequest {
  method?: keyof typeof APIMethod;
  /** Sent as JSON, or as it is when it is a form. A GET never carries one. */
  body?: object | null;
  headers?: Record<string, string>;
}

/** Whoever reads an answer says what it has to look like; without that its body is `unknown`. */
export interface Reading<Body> {
  answer: Shape<Body>;
}

/** A failure has a message, which may be empty, when it is the server that refuses. */
export type Reply<Body = unknown> =
  { ok: true; body: Body; status: number } | { ok: false; message?: string; status?: number };

/** The first request of an offline spell says so; the others fail in silence. */
async function checkOnline(): Promise<boolean> {
  const online = await isOnline();
  const { internetPopupShown } = getState().app;
  if (!online && !internetPopupShown) showNoInternetError();
  if (online === internetPopupShown) dispatch(setInternetPopupShown(!online));
  return online;
}

const messageOf = (detail: unknown): string =>
  typeof detail === 'string' ? detail : (text(getField(detail, 'user_msg')) ?? '');

/** A service with nothing to say answers null: no rows, no fields. Who needs a record is left without. */
function read<Body>(body: unknown, shape: Shape<Body>): Body | undefined {
  const readings = body === null ? [null, [], {}] : [body];
  return readings.map((reading) => shape(reading)).find((value) => value !== undefined);
}

/**
 * Decides alone which answers count as failure: none at all, one that isn't JSON or carries `detail`,
 * an error status, or a body that doesn't fit its shape.
 */
export function toReply<Body>(answer: Answer | null, shape: Shape<Body>): Reply<Body> {
  if (!answer) return { ok: false };
  const { status } = answer;
  const detail = getField(answer.body, 'detail');
  if (notNull(detail)) return { ok: false, status, message: messageOf(detail) };
  const body = status < 400 && answer.body !== undefined ? read(answer.body, shape) : undefined;
  return body === undefined ? { ok: false, status } : { ok: true, status, body };
}

/** The one road to the server's "v2/" paths. It never throws: offline, it fails as without an answer. */
export function sendAPIRequest<Body>(
  path: string,
  request: APIRequest & Reading<Body>,
): Promise<Reply<Body>>;
export function sendAPIRequest(path: string, request?: APIRequest): Promise<Reply>;
export async function sendAPIRequest(
  path: string,
  {
    method = APIMethod.POST,
    body,
    headers,
    answer: shape = (given) => given,
  }: APIRequest & Partial<Reading<unknown>> = {},
): Promise<Reply> {
  if (!(await checkOnline())) return { ok: false };

  const isForm = body instanceof FormData;
  const answer = await fetchJSON(`${settings.apiLink}v2/${path}`, {
    method,
    headers: {
      // The boundary of a form is known only to whoever sends it.
      ...(!isForm && { 'Content-Type': 'application/json' }),
      Accept: 'application/json',
      ...headers,
    },
    body: !body || method === APIMethod.GET ? undefined : isForm ? body : JSON.stringify(body),
  }).catch(() => null);
  return toReply(answer, shape);
}
