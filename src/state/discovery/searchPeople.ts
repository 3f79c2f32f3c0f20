import * as shape from '@/core/records/shapes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { searchRaceCondition } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';
import { watchUser } from '@/core/store/session';
import { peopleSearchSlot } from '../slots';
import { discoveryPerson } from './records';
import { setPeopleSearchResultsArray } from './SearchActionCreators';

/** Loads the first hundred people who match a search term into the store. */
export const searchPeople = (searchTerm: string) =>
  peopleSearchSlot.to(searchTerm, async (dispatch): Promise<RequestResult> => {
    const isSameUser = watchUser();
    const people = await searchRaceCondition(
      withQuery('v2/search/users', { searchTerm, limit: 100, offset: 0 }),
      shape.list(discoveryPerson),
    );
    if (!people || !isSameUser()) return { ok: false };
    dispatch(setPeopleSearchResultsArray(people, searchTerm));
    return { ok: true };
  });
