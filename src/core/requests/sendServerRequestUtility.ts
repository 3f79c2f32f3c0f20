import { watchErrorShown } from '../dialogs/lastErrorShown';
import { showWarning } from '../logging';
import { type DeferredAction, dispatch } from '../store';
import { watchSession } from '../store/session';
import type { RequestTypes } from '../store/slice';
import { showFailure } from '../toast';
import { expectData } from './changes';
import { isRefusal, succeedIfDone } from './RequestResult';
import { type APIRequest, type Reply, type ResponseShape, sendAPIRequest } from './sendAPIRequest';
import { type Find, sendOnce } from './sendOnce';

export interface ServerRequest<Body, Payload> extends RequestTypes, APIRequest {
  /** Relative to "v2/", including the query string. */
  path: string;
  /** Also the payload of the REQUEST action, even for a GET. */
  body?: object;
  /** Checked when the response arrives. If false, the response is dropped. */
  isStillWanted?: () => boolean;
  /**
   * Which failures show a toast: "all" for the user's own actions, "none" for background requests.
   * The default, "refusals", is for server rejections only, and suits a page with its own error
   * state.
   */
  toast?: 'none' | 'refusals' | 'all';
  /**
   * Replaces the default error toast. `reason` is set only when the server rejected the request.
   */
  showError?: (reason?: string) => void;
  /** Maps the response body to the payload of SUCCESS. Defaults to the body itself. */
  toPayload?: (reply: Body) => Payload;
  /** Runs just before SUCCESS is dispatched, so it still sees the old state. */
  onSuccess?: (payload: Payload) => void;
  /** Runs just after SUCCESS is dispatched, with the response body. */
  afterSuccess?: (reply: Body) => void;
  /** Runs just after FAILURE is dispatched. */
  onFailure?: () => void;
  /** Runs after `onFailure` if the server rejected the request. */
  onRefusal?: () => void;
  /** For `succeedIfDone`. Only for a request whose response isn't read. */
  isDone?: () => Promise<boolean>;
  /** For a request that creates something: see `sendOnce`. */
  find?: Find<Body>;
}

/**
 * A thunk that sends a request and dispatches REQUEST, then SUCCESS with the response body or
 * FAILURE with the server's message for the user.
 */
export function sendServerRequestUtility<Body, Payload = Body>(
  request: ServerRequest<Body, Payload> & ResponseShape<Body>,
): DeferredAction<Promise<Reply<Body>>>;
export function sendServerRequestUtility<Payload>(
  request: ServerRequest<unknown, Payload>,
): DeferredAction<Promise<Reply>>;
export function sendServerRequestUtility({
  path,
  requestType,
  successType,
  failureType,
  method,
  body,
  withAuth = true,
  answer,
  isStillWanted = () => true,
  toast = 'refusals',
  showError = showFailure,
  toPayload = (reply) => reply,
  onSuccess,
  afterSuccess,
  onFailure,
  onRefusal,
  isDone = async () => false,
  find,
}: ServerRequest<unknown, unknown> & Partial<ResponseShape<unknown>>): DeferredAction<
  Promise<Reply>
> {
  return async (dispatch) => {
    const report = (type: string | undefined, payload?: unknown) =>
      type && dispatch({ type, payload });
    const isSameUser = watchSession();
    const wasErrorShown = watchErrorShown();

    report(requestType, body);
    const request = { method, body, answer, withAuth };
    const showChangesAgain = expectData();
    const send = () => sendAPIRequest(path, request);
    const reply = find
      ? await sendOnce([path, body], send, find)
      : await succeedIfDone(send, isDone);
    // Runs as soon as the following has updated the store, before the screens render.
    queueMicrotask(showChangesAgain);

    const isOtherUser = withAuth && !isSameUser();
    if (isOtherUser || !isStillWanted()) return { ok: false };

    if (reply.ok) {
      const payload = toPayload(reply.body);
      try {
        onSuccess?.(payload);
      } catch (failure) {
        showWarning(`${path} has answered, but its caller failed: ${failure}`);
      }
      report(successType, payload);
      afterSuccess?.(reply.body);
      return reply;
    }
    const { message } = reply;
    report(failureType, message);
    onFailure?.();
    const isRefused = isRefusal(reply);
    if (isRefused) onRefusal?.();
    // A missing response may already have raised the offline alert.
    const isToastDue = isRefused ? toast !== 'none' : toast === 'all' && !wasErrorShown();
    if (isToastDue) showError(message);
    return reply;
  };
}

/** Asks the server whether its data lacks something. For `succeedIfDone`. */
export async function isMissing<Body>(
  request: Pick<ServerRequest<Body, Body>, 'path'> & ResponseShape<Body>,
  isIn: (body: Body) => boolean | undefined,
): Promise<boolean> {
  const reply = await dispatch(sendServerRequestUtility({ ...request, toast: 'none' }));
  return reply.ok && !isIn(reply.body);
}
