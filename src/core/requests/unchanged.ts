import { getState, type RootState } from '../store';

/**
 * Tells later whether what is read here is still the same: who is signed in, say, or the list that a
 * page continues, which may have been cleared or continued since.
 */
export function unchanged(select: (state: RootState) => unknown): () => boolean {
  const before = select(getState());
  return () => select(getState()) === before;
}
