import { suggestedGroup, suggestedShow } from './records';

// Not used by the app yet.

/**
 * The shows and groups that sign-up suggests: their paths, action type prefixes and state keys.
 * Each response is the whole list so far, not just the next page.
 */
export const suggestionLists = {
  shows: {
    path: 'podcast/get-podcasts-based-on-interests',
    request: 'TRENDING_PODCASTS',
    row: suggestedShow,
    list: 'podcastsDetailsArray',
    limit: 'podcastsLimit',
    loading: 'loadingPodcasts',
  },
  groups: {
    path: 'groups/get-groups-based-on-interests',
    request: 'TRENDING_GROUPS',
    row: suggestedGroup,
    list: 'groupsDetailsArray',
    limit: 'groupsLimit',
    loading: 'loadingGroups',
  },
} as const;
