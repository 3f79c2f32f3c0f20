import { dispatch } from '@/core/store';
import * as charts from '@/state/charts/LeaderboardActionCreators';
import * as discovery from '@/state/discovery/SearchActionCreators';

/** Asks for what the cards of each mode show; the answers come in any order. */
export const discoveryLoads = {
  podcasts() {
    dispatch(discovery.getEditorsList(15, 0));
    dispatch(discovery.getJustForYouEpisodes());
    dispatch(discovery.getPeopleInTheKnow());
    dispatch(discovery.getSonaveraRecommendEpisodes(10));
    dispatch(charts.getSonavera100Shows());
    dispatch(charts.getMostListenedEpisodes());
    dispatch(charts.getCategories());
    dispatch(discovery.getFriendsListenedTo());
  },
  people() {
    dispatch(discovery.getFriendsOfFriends(50));
    dispatch(discovery.getPeopleWhoLikeWhatYouLike());
    dispatch(discovery.getFeaturedPodcasters());
    dispatch(discovery.getPeopleWithTheMostReviews(10, 0));
    dispatch(discovery.getPeopleWithTheMostListens(10, 0));
    dispatch(discovery.getMostPopularPodcasters(10, 0));
    dispatch(discovery.getFollowThemBack(100));
  },
  groups() {
    dispatch(discovery.getSonaveraRecommendedGroups());
    dispatch(discovery.getGroupsWithMostMembers(100));
    dispatch(discovery.getMostActiveGroups(100));
    dispatch(discovery.getDiscoverTheseGroups(100));
    dispatch(discovery.getNewlyCreatedGroups(100));
  },
};
