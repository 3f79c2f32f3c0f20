import { requestTypes } from '@/core/requests/requestTypes';

/** The action types of each list's request, by the list's key in the `search` slice. */
export const listRequests = {
  peopleWhoLikeWhatYouLike: requestTypes('GET_PEOPLE_WHO_LIKE_WHAT_YOU_LIKE'),
  featuredPodcasters: requestTypes('GET_FEATURED_PODCASTERS'),
  friendsOfFriends: requestTypes('GET_FRIENDS_OF_FRIENDS', 'FAIL'),
  verifiedPeople: requestTypes('GET_VERIFIED_PEOPLE', 'FAIL'),
  followThemBack: requestTypes('GET_FOLLOW_THE_BACK'),
  peopleGoodFor: requestTypes('GET_PEOPLE_GOOD_FOR'),
  peopleInTheKnow: requestTypes('GET_PEOPLE_IN_THE_KNOW_LIKE'),
  mostPopularPodcasters: requestTypes('GET_MOST_POPULAR_PODCASTERS'),
  peopleWithTheMostListens: requestTypes('GET_PODCASTERS_WITH_THE_MOST_LISTENS'),
  peopleWithTheMostReviews: requestTypes('GET_PEOPLE_WITH_THE_MOST_REVIEWS'),

  justForYouEpisodes: requestTypes('GET_JUST_FOR_YOU_EPISODES', 'FAIL'),
  sonaveraRecommendedEpisodes: requestTypes('GET_SONAVERA_RECOMMENDED_EPISODES', 'FAIL'),
  friendsListendTo: requestTypes('GET_FRIENDS_LISTENED_TO'),
  friendsListendToList: requestTypes('GET_FRIENDS_LISTENED_TO_LIST'),
  podcastsListenedToThisWeek: requestTypes('GET_PODCASTS_LISTENED_THIS_WEEK', 'FAIL'),
  episodesByLength: requestTypes('GET_EPISODE_LIST_BY_LENGTH'),
  editorsList: requestTypes('GET_EDITORS_LIST'),

  groupSearchResultsArray: requestTypes('GET_GROUP_SEARCH'),
  sonaveraRecommendedGroups: requestTypes('GET_RECOMMENDED_GROUP', 'FAIL'),
  groupsWithTheMostMembers: requestTypes('GET_GROUPS_WITH_MOST_MEMBERS'),
  newlyCreatedGroups: requestTypes('GET_NEWLY_CREATED_GROUPS'),
  mostActiveGroups: requestTypes('GET_MOST_ACTIVE_GROUPS'),
  discoverTheseGroups: requestTypes('GET_DISCOVER_THESE_GROUPS'),
} as const;

export type ListKey = keyof typeof listRequests;

/** Responses are appended to these lists. All other lists are replaced. */
export const pagedLists: readonly ListKey[] = [
  'mostPopularPodcasters',
  'peopleWithTheMostListens',
  'peopleWithTheMostReviews',
  'friendsListendToList',
];

/** The list that each of these action types empties. */
export const clearedLists = {
  CLEAR_MOST_POPULAR_PODCASTERS: 'mostPopularPodcasters',
  CLEAR_PODCASTERS_WITH_THE_MOST_LISTENS: 'peopleWithTheMostListens',
  CLEAR_PEOPLE_WITH_THE_MOST_REVIEWS: 'peopleWithTheMostReviews',
  CLEAR_FRIENDS_LISTENED_TO_LIST: 'friendsListendToList',
  CLEAR_EPISODE_LIST_ARRAY: 'episodesByLength',
  CLEAR_GROUP_SEARCH: 'groupSearchResultsArray',
} as const satisfies Record<string, ListKey>;

/** The loading and error keys that aren't named after their list. */
const otherKeys = {
  sonaveraRecommendedEpisodes: {
    loading: 'sonaveraRecommendedLoading',
    error: 'sonaveraRecommendedError',
  },
  friendsListendTo: { loading: 'loadingFriendsListenedTo', error: 'friendsListendToError' },
  friendsListendToList: { loading: 'loadingFriendsListenedToList', error: undefined },
  episodesByLength: { loading: 'episodeByLengthLoading', error: 'episodeByLengthError' },
  groupSearchResultsArray: { loading: 'groupSearchLoading', error: 'groupSearchError' },
} as const;

type Other = typeof otherKeys;
type Regular = Exclude<ListKey, keyof Other>;

export type LoadingKey = `${Regular}Loading` | Other[keyof Other]['loading'];
export type ErrorKey = `${Regular}Error` | NonNullable<Other[keyof Other]['error']>;

export const stateKeysOf = (list: ListKey): { loading: LoadingKey; error?: ErrorKey } =>
  list in otherKeys
    ? otherKeys[list as keyof Other]
    : { loading: `${list as Regular}Loading`, error: `${list as Regular}Error` };
