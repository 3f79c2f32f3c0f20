import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch } from '@/core/store';
import type { Outcome } from '@/server/commands/operation';
import { toggleTo } from '@/server/commands/toggleTo';
import { keyOfMark, type LibraryMark, libraryMarksChanged } from './libraryReducer';

/** Updates a mark optimistically, then settles on the server's value. Serves both protocols. */
export const changeLibraryMark = (
  mark: LibraryMark,
  isSet: boolean,
  send: (serverValue: boolean) => Promise<RequestResult>,
): Promise<RequestResult> =>
  change({
    thing: keyOfMark(mark),
    part: 'mark',
    before: !isSet,
    value: isSet,
    show: (value) => dispatch(libraryMarksChanged([{ ...mark, isSet: value }])),
    send,
  });

/** For the websocket's commands, which can only toggle a mark. */
export const changeLibraryMarkByToggle = <Answer>(
  mark: LibraryMark,
  isSet: boolean,
  toggle: () => Promise<Outcome<Answer>>,
  isSetIn: (answer: Answer) => boolean | undefined,
): Promise<RequestResult> =>
  changeLibraryMark(mark, isSet, (serverValue) => toggleTo(isSet, serverValue, toggle, isSetIn));
