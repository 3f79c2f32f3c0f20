/*
 * Builds the reducer handlers that keep a person's follow state current in the discovery lists.
 * Two tables pair each follow action with one list, and `changesOf` turns a table into handlers.
 * The tables are separate because the person is either the row itself or nested inside it.
 */
import { changeRows } from '@/core/records/changeRows';
import type { RootState } from '@/core/store';
import type { FollowUpdate } from '../user/records';
import type { followUpdates } from '../user/UserActions';

type SearchSlice = RootState['search'];

/** The list of people that each follow action updates. */
const people = {
  PEOPLE_SEARCH_FOR_FOLLOW_UPDATE: 'peopleSearchResultsArray',
  PEOPLE_WHO_LIKE_WHAT_YOU_LIKE_FOLLOW_UPDATE: 'peopleWhoLikeWhatYouLike',
  FEATURED_PODCASTER_FOLLOW_UPDATE: 'featuredPodcasters',
  FRIENDS_OF_FRIENDS_FOLLOW_UPDATE: 'friendsOfFriends',
  VERIFIED_PEOPLE_FOLLOW_UPDATE: 'verifiedPeople',
  FOLLOW_THEM_BACK_FOLLOW_UPDATE: 'followThemBack',
  PEOPLE_GOOD_FOR_FOLLOW_UPDATE: 'peopleGoodFor',
} as const satisfies FollowTable;

/** In these lists the person is nested in the row's `user_data`. */
const rankedPeople = {
  POST_POPULAR_PODCASTER_FOLLOW_UPDATE: 'mostPopularPodcasters',
  PEOPLE_WITH_THE_MOST_LISTENS_FOLLOW_UPDATE: 'peopleWithTheMostListens',
  PEOPLE_WITH_THE_MOST_REVIEWS_FOLLOW_UPDATE: 'peopleWithTheMostReviews',
} as const satisfies FollowTable;

type FollowTable = Partial<Record<(typeof followUpdates)[number], keyof SearchSlice>>;

/**
 * Each handler returns just its own list: `FOLLOW_THEM_BACK_FOLLOW_UPDATE` changes
 * `followThemBack` and nothing else.
 */
const changesOf = <List extends keyof SearchSlice>(
  table: Record<string, List>,
  change: (rows: SearchSlice[List], update: FollowUpdate) => SearchSlice[List],
) =>
  Object.fromEntries(
    Object.entries(table).map(([type, list]) => [
      type,
      (slice: SearchSlice, update: FollowUpdate) => ({ [list]: change(slice[list], update) }),
    ]),
  );

/**
 * `user_profile_id` only finds the row, so it is split off and not written into it.
 */
export const followChanges = {
  ...changesOf(people, (rows, { user_profile_id, ...state }) =>
    changeRows(rows, ({ user_id }) => user_id === user_profile_id, state),
  ),
  ...changesOf(rankedPeople, (rows, { user_profile_id, ...state }) => {
    const isTarget = ({ user_data }: (typeof rows)[number]) =>
      user_data.user_id === user_profile_id;
    const person = rows.find(isTarget)?.user_data;
    // `user_data` is replaced as a whole, so the person's other fields are copied in first.
    // Without a match the same array is returned.
    return person ? changeRows(rows, isTarget, { user_data: { ...person, ...state } }) : rows;
  }),
};
