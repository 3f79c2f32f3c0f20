import { getState, type RootState } from '../store';

/**
 * Returns a check for whether the selected state is still the same as now. Use it after an await:
 * the user may have signed out, or a paginated list may have been cleared or extended.
 */
export function unchanged(select: (state: RootState) => unknown): () => boolean {
  const before = select(getState());
  return () => select(getState()) === before;
}
