import { setInternetPopupShown } from '../appState/actions';
import { APIMethod } from '../constants/server';
import { isOnline } from '../device/connection';
import { showNoInternetError } from '../dialogs/alerts';
import { getField, notNull } from '../records';
import { settings } from '../settings';
import { dispatch, getState } from '../store';
import { type Answer, fetchJSON } from './fetchJSON';

export interface APIRequest {
  method?: keyof typeof APIMethod;
  /** Sent as JSON, or as it is when it is a form. A GET never carries one. */
  body?: object | null;
  headers?: Record<string, string>;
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
  typeof detail === 'string' ? detail : getField(detail, 'user_msg', '');

/**
 * Decides alone which answers count as failure: none at all, one that isn't JSON or carries `detail`,
 * or an error status.
 */
export function toReply<Body>(answer: Answer | null): Reply<Body> {
  if (!answer) return { ok: false };
  const { status, body } = answer;
  const detail = getField(body, 'detail');
  if (notNull(detail)) return { ok: false, status, message: messageOf(detail) };
  const isAnswered = status < 400 && notNull(body);
  return isAnswered ? { ok: true, status, body: body as Body } : { ok: false, status };
}

/** The one road to the server's "v2/" paths. It never throws: offline, it fails as without an answer. */
export async function sendAPIRequest<Body = unknown>(
  path: string,
  { method = APIMethod.POST, body, headers }: APIRequest = {},
): Promise<Reply<Body>> {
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
  return toReply(answer);
}
