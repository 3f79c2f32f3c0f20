import type { ComponentType } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import * as parts from './parts';

type Card = ComponentType<{ navigation: NavigationHandle }>;

const FirstCategories: Card = ({ navigation }) => (
  <parts.CategoryList navigation={navigation} resultsQty={5} />
);

const TopFollowers: Card = ({ navigation }) => (
  <parts.TopFollowersCard
    navigation={navigation}
    onAllFollowers={() =>
      AppManager.gotoPage('FollowersPage', { isFollowers: true }, false, navigation)
    }
  />
);

/** What each mode offers while nothing is searched, from top to bottom. */
export const discoveryCards = {
  podcasts: [
    parts.JustForYouCard,
    parts.FriendsListenedToCard,
    parts.FeaturedListsCard,
    parts.TopShowsCard,
    parts.TopShowsByCategoryCard,
    parts.TopEpisodesCard,
    parts.RecommendedEpisodesCard,
    parts.PeopleInTheKnowCard,
    FirstCategories,
  ],
  people: [
    TopFollowers,
    parts.FriendFinderCard,
    parts.MostPopularPodcastersCard,
    parts.PeopleWhoLikeWhatYouLikeCard,
    parts.PeopleWithTheMostListensCard,
    parts.FeaturedPodcastersCard,
    parts.PeopleWithTheMostReviewsCard,
    parts.FollowThemBackCarousel,
    parts.FriendsOfFriendsCard,
  ],
  groups: [
    parts.RecommendedGroupsCard,
    parts.GroupsWithTheMostMembersCard,
    parts.MostActiveGroupsCard,
    parts.DiscoverTheseGroupsCard,
    parts.NewlyCreatedGroupsCard,
    parts.CreateGroupPanel,
  ],
} satisfies Record<string, Card[]>;
