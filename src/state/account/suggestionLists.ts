import { suggestedGroup, suggestedShow } from './records';

/**
 * The shows and the groups that sign-up suggests: where they come from, the name of their requests,
 * and the keys that hold them. Each answer is the whole list so far.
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
