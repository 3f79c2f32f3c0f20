import { ownChanges } from '@/core/requests/ownChanges';
import type { RequestResult } from '@/core/requests/RequestResult';
import type { Action, DeferredAction } from '@/core/store';

type Request<Result> = DeferredAction<Promise<Result>>;

/** Keeps a reload from bringing back a row that the user removed while the reload was in flight. */
export function optimisticRemovals() {
  const { sendOwnChange, loadKeepingOwnChanges } = ownChanges();
  return {
    load:
      <Result extends RequestResult>(request: Request<Result>): Request<Result> =>
      (dispatch) =>
        loadKeepingOwnChanges(() => dispatch(request)),

    /** Removes the row optimistically by dispatching `removal`, then sends the request. */
    remove:
      <Result extends RequestResult>(removal: Action, request: Request<Result>): Request<Result> =>
      (dispatch) => {
        dispatch(removal);
        return sendOwnChange({ show: () => dispatch(removal) }, () => dispatch(request));
      },
  };
}
