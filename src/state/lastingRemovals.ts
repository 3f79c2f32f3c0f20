import { ownChanges } from '@/core/requests/ownChanges';
import type { RequestResult } from '@/core/requests/RequestResult';
import type { Action, DeferredAction } from '@/core/store';

type Request<Result> = DeferredAction<Promise<Result>>;

/** Keeps a reload from bringing back a row that the user has removed while it was under way. */
export function lastingRemovals() {
  const { sendOwnChange, loadBesideOwnChanges } = ownChanges();
  return {
    load:
      <Result extends RequestResult>(request: Request<Result>): Request<Result> =>
      (dispatch) =>
        loadBesideOwnChanges(() => dispatch(request)),

    /** Takes the row out at once, by the action `removal`, and tells the server. */
    remove:
      <Result extends RequestResult>(removal: Action, request: Request<Result>): Request<Result> =>
      (dispatch) => {
        dispatch(removal);
        return sendOwnChange({ show: () => dispatch(removal) }, () => dispatch(request));
      },
  };
}
