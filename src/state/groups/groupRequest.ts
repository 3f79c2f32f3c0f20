import type { Reply } from '@/core/requests/sendAPIRequest';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import type { RequestTypes } from '@/core/store/slice';

/** A user action on a group. Dispatching it resolves to the server's reply. */
export type GroupRequest = DeferredAction<Promise<Reply>>;

interface GroupRequestOptions
  extends Pick<
    ServerRequest<unknown, unknown>,
    'path' | 'showError' | 'afterSuccess' | 'onFailure'
  > {
  body: object;
  types: RequestTypes;
}

/**
 * Sends a POST whose actions all carry the request body, so the reducer knows what to update or
 * undo.
 */
export const groupRequest =
  ({
    path,
    body,
    types: { failureType, ...types },
    showError,
    afterSuccess,
    onFailure,
  }: GroupRequestOptions): GroupRequest =>
  (dispatch) =>
    dispatch(
      sendServerRequestUtility({
        path,
        body,
        ...types,
        toast: 'all',
        showError,
        toPayload: () => body,
        onFailure: () => {
          if (failureType) dispatch({ type: failureType, payload: body });
          onFailure?.();
        },
        afterSuccess,
      }),
    );
