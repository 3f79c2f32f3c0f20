import * as shape from '@/core/records/shapes';
import type { Ending } from '@/core/requests/Ending';
import { latestAsked } from '@/core/requests/latestAsked';
import { searchRaceCondition } from '@/core/requests/searchRaceCondition';
import { unchanged } from '@/core/requests/unchanged';
import { withQuery } from '@/core/requests/withQuery';
import type { DeferredAction } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { discoveryPerson } from './records';
import { setPeopleSearchResultsArray } from './SearchActionCreators';

/** One for all who search, since they share the list. */
const askForPeople = latestAsked();

/** Brings the first hundred people whom a term finds to the store, unless a later search has begun. */
export const searchPeople =
  (searchTerm: string): DeferredAction<Promise<Ending>> =>
  async (dispatch) => {
    const isLatest = askForPeople();
    const isSameUser = unchanged(getLoggedInUserId);
    const people = await searchRaceCondition(
      withQuery('v2/search/users', { searchTerm, limit: 100, offset: 0 }),
      shape.list(discoveryPerson),
    );
    if (!people || !isLatest() || !isSameUser()) return { ok: false };
    dispatch(setPeopleSearchResultsArray(people, searchTerm));
    return { ok: true };
  };
