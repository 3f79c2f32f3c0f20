import { APIMethod } from '@/core/constants/server';
import type { RequestTypes } from '@/core/requests/requestTypes';
import type { Reply } from '@/core/requests/sendAPIRequest';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';

/** What the user does in a group. Whoever dispatches it learns whether the server has agreed. */
export type Act = DeferredAction<Promise<Reply>>;

interface ActRequest
  extends Pick<ServerRequest<unknown, unknown>, 'path' | 'say' | 'afterwards' | 'onFailure'> {
  body: object;
  types: RequestTypes;
}

/** Its actions carry what was sent, so the slice knows what to change or to take back. */
export const act =
  ({ path, body, types: { failureType, ...types }, say, afterwards, onFailure }: ActRequest): Act =>
  (dispatch) =>
    dispatch(
      sendServerRequestUtility({
        path,
        method: APIMethod.POST,
        body,
        ...types,
        toast: 'all',
        say,
        toPayload: () => body,
        onFailure: () => {
          if (failureType) dispatch({ type: failureType, payload: body });
          onFailure?.();
        },
        afterwards,
      }),
    );
