import { getState, type RootState } from '../store';

/**
 * For a page that goes behind what a list holds: tells later whether the list is still the one that
 * the page continues, or has been cleared or continued since.
 */
export function unchanged(select: (state: RootState) => unknown): () => boolean {
  const before = select(getState());
  return () => select(getState()) === before;
}
