import * as shape from '@/core/records/shapes';
import { dispatch, type RootState } from '@/core/store';
import { sliceReducer } from '@/core/store/slice';
import type { IdTypePair } from '@/server/caches/entityRecords';

/** A bookmark on an episode, a show or a playlist, or a subscription to a show. */
export type LibraryMark = IdTypePair | { type: 'subscription'; id: number };

export type LibraryMarkState = LibraryMark & { isSet: boolean };

export const savedLibrary = shape.partial({ marks: shape.byKey(shape.flag) });

/**
 * The source of truth for bookmarks and subscriptions. Controls read them here and never from a
 * record, because an episode is embedded in many records of different ages. A mark that has never
 * been set has no entry.
 */
type LibrarySlice = Required<shape.Read<typeof savedLibrary>>;

declare module '@/core/store' {
  interface RootState {
    library: LibrarySlice;
  }
}

export const keyOfMark = ({ type, id }: LibraryMark) => `${type} ${id}`;

export const hasLibraryMark = ({ library }: RootState, mark: LibraryMark) =>
  library.marks[keyOfMark(mark)] === true;

/**
 * True only for a mark known to be unset, so that lists keep items that the slice has no entry for.
 */
export const isLibraryMarkRemoved = ({ marks }: LibrarySlice, mark: LibraryMark) =>
  marks[keyOfMark(mark)] === false;

const LIBRARY_MARKS_CHANGED = 'LIBRARY_MARKS_CHANGED';

export const libraryMarksChanged = (payload: LibraryMarkState[]) => ({
  type: LIBRARY_MARKS_CHANGED,
  payload,
});

export const libraryReducer = sliceReducer<LibrarySlice>(
  { marks: {} },
  {
    [LIBRARY_MARKS_CHANGED]: ({ marks }, states: LibraryMarkState[]) => {
      const news = states
        .map((state) => [keyOfMark(state), state.isSet] as const)
        .filter(([key, isSet]) => (marks[key] ?? false) !== isSet);
      return news.length > 0 ? { marks: { ...marks, ...Object.fromEntries(news) } } : {};
    },
  },
);

/** The part of a `change` that is the same over both protocols. */
export const markChange = (mark: LibraryMark, isSet: boolean) => ({
  thing: keyOfMark(mark),
  part: 'mark',
  before: !isSet,
  value: isSet,
  show: (value: boolean) => dispatch(libraryMarksChanged([{ ...mark, isSet: value }])),
});
