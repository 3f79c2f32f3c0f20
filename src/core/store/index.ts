import { useSelector as useReduxSelector } from 'react-redux';
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { thunk } from 'redux-thunk';

/**
 * The root state, one key per slice. Each slice adds its own key, next to its reducer:
 *
 *     declare module '@/core/store' {
 *       interface RootState { app: AppSlice }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the slices fill it
export interface RootState {}

export type SliceKey = keyof RootState;

export interface Action {
  type: string;
  payload?: unknown;
}

/** A Redux thunk. */
export type DeferredAction<Result = void> = (
  dispatch: Dispatch,
  getState: () => RootState,
) => Result;

export interface Dispatch {
  <Result>(action: DeferredAction<Result>): Result;
  (action: Action): Action;
}

/** The app's only store. `app/` installs the reducers at startup. */
export const store = createStore(
  (state: RootState | undefined): RootState => state ?? ({} as RootState),
  applyMiddleware<Dispatch, RootState>(thunk),
);

export const dispatch: Dispatch = store.dispatch;
export const getState = (): RootState => store.getState();

export const useSelector = useReduxSelector.withTypes<RootState>();

/**
 * Returns a check for whether the selected state is still the same as now. Use it after an await:
 * the user may have signed out, or a paginated list may have been cleared or extended.
 */
export function unchanged(select: (state: RootState) => unknown): () => boolean {
  const before = select(getState());
  return () => select(getState()) === before;
}
