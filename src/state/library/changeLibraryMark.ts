import { changeQueue } from '@/core/requests/changeQueue';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch } from '@/core/store';
import type { Outcome } from '@/server/commands/operation';
import { toggleTo } from '@/server/commands/toggleTo';
import { keyOfMark, type LibraryMark, libraryMarksChanged } from './libraryReducer';

const queueChange = changeQueue<boolean>();

let endedChanges = 0;
/** For each mark, the sequence number of the user's last change; Infinity while one is pending. */
const lastChanges = new Map<string, number>();

/**
 * Call this when a request is sent. Returns a test for the marks that its response may have out of
 * date.
 */
export function watchMarkChanges(): (mark: LibraryMark) => boolean {
  const endedBefore = endedChanges;
  return (mark) => (lastChanges.get(keyOfMark(mark)) ?? 0) > endedBefore;
}

/**
 * Updates a mark optimistically, then settles on the server's value. Both protocols share its
 * queue.
 */
export async function changeLibraryMark(
  mark: LibraryMark,
  isSet: boolean,
  send: (serverValue: boolean) => Promise<RequestResult>,
): Promise<RequestResult> {
  const key = keyOfMark(mark);
  const show = (value: boolean) => dispatch(libraryMarksChanged([{ ...mark, isSet: value }]));

  lastChanges.set(key, Number.POSITIVE_INFINITY);
  show(isSet);
  const result = await queueChange({ key, before: !isSet, value: isSet, send, settle: show });
  endedChanges += 1;
  lastChanges.set(key, endedChanges);
  return result;
}

/** For the websocket's commands, which can only toggle a mark. */
export const changeLibraryMarkByToggle = <Answer>(
  mark: LibraryMark,
  isSet: boolean,
  toggle: () => Promise<Outcome<Answer>>,
  isSetIn: (answer: Answer) => boolean | undefined,
): Promise<RequestResult> =>
  changeLibraryMark(mark, isSet, (serverValue) => toggleTo(isSet, serverValue, toggle, isSetIn));
