import { APIMethod } from '../constants/server';
import { watchErrorShown } from '../dialogs/lastErrorShown';
import { showWarning } from '../logging';
import type { DeferredAction } from '../store';
import { getLoggedInUserAccessToken } from '../store/session';
import { showFailure } from '../toast';
import type { RequestTypes } from './requestTypes';
import { type APIRequest, type Reading, type Reply, sendAPIRequest } from './sendAPIRequest';

/** The header of who is asking, on the "v2/" paths. */
export const authorisation = (): Record<string, string> => ({
  DjangoAuth: `Bearer ${getLoggedInUserAccessToken()}`,
});

export interface ServerRequest<Body, Payload> extends RequestTypes, Pick<APIRequest, 'method'> {
  /** Below "v2/", with its query. */
  path: string;
  /** Travels with the REQUEST action too, also when the method is GET. */
  body?: object;
  /** Whether the server must know who asks; true when left out. */
  withAuth?: boolean;
  /** Asked when the answer has come. One that nobody waits for any more is dropped. */
  isStillWanted?: () => boolean;
  /**
   * Which failures the user is told of: all of what they have asked to be done, none of what the app
   * does by itself. Refusals when left out, as suits a page that shows that it couldn't load.
   */
  toast?: 'none' | 'refusals' | 'all';
  /** Tells them in other words than the usual ones. There is a reason only when the server refuses. */
  say?: (reason?: string) => void;
  /** What SUCCESS carries when that isn't the reply itself. */
  toPayload?: (reply: Body) => Payload;
  /** Runs just before SUCCESS is dispatched, so the store is still as it was. */
  onSuccess?: (payload: Payload) => void;
  /** Runs just after SUCCESS, with the reply: what follows once the store knows. */
  afterwards?: (reply: Body) => void;
  /** Runs just after FAILURE; here the caller takes back what it had shown at once. */
  onFailure?: () => void;
}

/**
 * The deferred action that sends a request and reports its course to the store: REQUEST, then
 * SUCCESS with the reply, or FAILURE with what the server has to say to the user.
 */
export function sendServerRequestUtility<Body, Payload = Body>(
  request: ServerRequest<Body, Payload> & Reading<Body>,
): DeferredAction<Promise<Reply<Body>>>;
export function sendServerRequestUtility<Payload>(
  request: ServerRequest<unknown, Payload>,
): DeferredAction<Promise<Reply>>;
export function sendServerRequestUtility({
  path,
  requestType,
  successType,
  failureType,
  method = APIMethod.GET,
  body,
  withAuth = true,
  answer,
  isStillWanted = () => true,
  toast = 'refusals',
  say = showFailure,
  toPayload = (reply) => reply,
  onSuccess,
  afterwards,
  onFailure,
}: ServerRequest<unknown, unknown> & Partial<Reading<unknown>>): DeferredAction<Promise<Reply>> {
  return async (dispatch) => {
    const report = (type: string | undefined, payload?: unknown) =>
      type && dispatch({ type, payload });
    const token = getLoggedInUserAccessToken();
    const wasErrorShown = watchErrorShown();

    report(requestType, body);
    const request = { method, body, answer, headers: withAuth ? authorisation() : {} };
    const reply = await sendAPIRequest(path, request);

    // The answer belongs to someone who has left since.
    if (withAuth && token !== getLoggedInUserAccessToken()) return { ok: false };
    if (!isStillWanted()) return { ok: false };

    if (reply.ok) {
      const payload = toPayload(reply.body);
      try {
        onSuccess?.(payload);
      } catch (failure) {
        showWarning(`${path} has answered, but its caller failed: ${failure}`);
      }
      report(successType, payload);
      afterwards?.(reply.body);
      return reply;
    }
    const { message } = reply;
    report(failureType, message);
    onFailure?.();
    // A refusal is news in any case. That no answer has come, the offline alert may just have said.
    const isNews = message === undefined ? toast === 'all' && !wasErrorShown() : toast !== 'none';
    if (isNews) say(message);
    return reply;
  };
}
