/*
 * Defines the tables from which the discovery lists are built, keyed by the list's name in the
 * slice. `loadList` spreads an entry of `listRequests` into its request, and the reducer turns the
 * same entry into handlers that write to the fields named in `stateKeys`. `pagedLists` decides
 * whether an answer is appended or replaces the rows, and names the action that empties the list.
 * The tables are constant, so their literal strings also serve as types for the slice and its
 * actions.
 */
import { requestTypes } from '@/core/store/slice';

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

/**
 * A new entry in `listRequests` widens this type. The compiler then asks for the same key in
 * `stateKeys` and among the row shapes of `loadList`. It doesn't ask for one in `pagedLists`,
 * which is partial: a list left out there has its rows replaced by each answer, so a second page
 * would take the place of the first.
 */
export type ListKey = keyof typeof listRequests;

/**
 * The lists that are loaded page by page, and the action type that empties each. Responses are
 * appended to them, and replace all other lists.
 */
export const pagedLists = {
  mostPopularPodcasters: 'CLEAR_MOST_POPULAR_PODCASTERS',
  peopleWithTheMostListens: 'CLEAR_PODCASTERS_WITH_THE_MOST_LISTENS',
  peopleWithTheMostReviews: 'CLEAR_PEOPLE_WITH_THE_MOST_REVIEWS',
  friendsListendToList: 'CLEAR_FRIENDS_LISTENED_TO_LIST',
} as const satisfies Partial<Record<ListKey, string>>;

/** The keys of each list's loading flag and error in the `search` slice. */
export const stateKeys = {
  peopleWhoLikeWhatYouLike: ['peopleWhoLikeWhatYouLikeLoading', 'peopleWhoLikeWhatYouLikeError'],
  featuredPodcasters: ['featuredPodcastersLoading', 'featuredPodcastersError'],
  friendsOfFriends: ['friendsOfFriendsLoading', 'friendsOfFriendsError'],
  followThemBack: ['followThemBackLoading', 'followThemBackError'],
  peopleInTheKnow: ['peopleInTheKnowLoading', 'peopleInTheKnowError'],
  mostPopularPodcasters: ['mostPopularPodcastersLoading', 'mostPopularPodcastersError'],
  peopleWithTheMostListens: ['peopleWithTheMostListensLoading', 'peopleWithTheMostListensError'],
  peopleWithTheMostReviews: ['peopleWithTheMostReviewsLoading', 'peopleWithTheMostReviewsError'],

  justForYouEpisodes: ['justForYouEpisodesLoading', 'justForYouEpisodesError'],
  sonaveraRecommendedEpisodes: ['sonaveraRecommendedLoading', 'sonaveraRecommendedError'],
  friendsListendTo: ['loadingFriendsListenedTo', 'friendsListendToError'],
  friendsListendToList: ['loadingFriendsListenedToList', undefined],
  editorsList: ['editorsListLoading', 'editorsListError'],

  groupSearchResultsArray: ['groupSearchLoading', 'groupSearchError'],
  sonaveraRecommendedGroups: ['sonaveraRecommendedGroupsLoading', 'sonaveraRecommendedGroupsError'],
  groupsWithTheMostMembers: ['groupsWithTheMostMembersLoading', 'groupsWithTheMostMembersError'],
  newlyCreatedGroups: ['newlyCreatedGroupsLoading', 'newlyCreatedGroupsError'],
  mostActiveGroups: ['mostActiveGroupsLoading', 'mostActiveGroupsError'],
  discoverTheseGroups: ['discoverTheseGroupsLoading', 'discoverTheseGroupsError'],

  // Not used by the app yet.

  verifiedPeople: ['verifiedPeopleLoading', 'verifiedPeopleError'],
  peopleGoodFor: ['peopleGoodForLoading', 'peopleGoodForError'],
  podcastsListenedToThisWeek: [
    'podcastsListenedToThisWeekLoading',
    'podcastsListenedToThisWeekError',
  ],
  episodesByLength: ['episodeByLengthLoading', 'episodeByLengthError'],
} as const satisfies Record<ListKey, [loading: string, error?: string]>;

/**
 * The first name of each pair. The names follow no single pattern, as `loadingFriendsListenedTo`
 * and `sonaveraRecommendedLoading` show, so look them up in `stateKeys` and don't compose them
 * from the list's key.
 */
export type LoadingKey = (typeof stateKeys)[ListKey][0];
/**
 * The second name of each pair. `friendsListendToList` has undefined there, because its errors
 * aren't kept in the slice; `NonNullable` removes that, since undefined can't be a key of the
 * `Record` that the slice extends.
 */
export type ErrorKey = NonNullable<(typeof stateKeys)[ListKey][1]>;
