import { ToastMessageTypes } from '../constants/notices';
import { APIMethod } from '../constants/server';
import { showWarning } from '../logging';
import { getLoggedInUserAccessToken } from '../session';
import type { DeferredAction } from '../store';
import { showToast } from '../toast';
import { type APIRequest, type Reply, sendAPIRequest } from './sendAPIRequest';

/** The header of who is asking, on the "v2/" paths. */
export const authorisation = (): Record<string, string> => ({
  DjangoAuth: `Bearer ${getLoggedInUserAccessToken()}`,
});

/** The three action types of one request; a type that is left out is not dispatched. */
export interface RequestTypes {
  requestType?: string;
  successType?: string;
  failureType?: string;
}

export interface ServerRequest<Body, Payload> extends RequestTypes, Pick<APIRequest, 'method'> {
  /** Below "v2/", with its query. */
  path: string;
  /** Travels with the REQUEST action too, also when the method is GET. */
  body?: object;
  /** Whether the server must know who asks; true when left out. */
  withAuth?: boolean;
  /** What SUCCESS carries when that isn't the reply itself. */
  toPayload?: (reply: Body) => Payload;
  /** Runs just before SUCCESS is dispatched, so the store is still as it was. */
  onSuccess?: (payload: Payload) => void;
}

/**
 * The deferred action that sends a request and reports its course to the store: REQUEST, then
 * SUCCESS with the reply, or FAILURE with what the server has to say to the user.
 */
export function sendServerRequestUtility<Body = unknown, Payload = Body>({
  path,
  requestType,
  successType,
  failureType,
  method = APIMethod.GET,
  body,
  withAuth = true,
  toPayload = (reply) => reply as unknown as Payload,
  onSuccess,
}: ServerRequest<Body, Payload>): DeferredAction<Promise<Reply<Body>>> {
  return async (dispatch) => {
    const report = (type: string | undefined, payload?: unknown) =>
      type && dispatch({ type, payload });
    const token = getLoggedInUserAccessToken();

    report(requestType, body);
    const reply = await sendAPIRequest<Body>(path, {
      method,
      body,
      headers: withAuth ? authorisation() : {},
    });

    // The answer belongs to someone who has left since.
    if (withAuth && token !== getLoggedInUserAccessToken()) return { ok: false };

    if (reply.ok) {
      const payload = toPayload(reply.body);
      try {
        onSuccess?.(payload);
      } catch (failure) {
        showWarning(`${path} has answered, but its caller failed: ${failure}`);
      }
      report(successType, payload);
      return reply;
    }
    report(failureType, reply.message);
    if (reply.message !== undefined) {
      showToast(ToastMessageTypes.ERROR, 'An error has occurred.', reply.message, true);
    }
    return reply;
  };
}
