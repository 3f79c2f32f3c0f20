/*
 * Decides which discovery cards each mode shows and in what order. DiscoveryList looks up a mode's
 * function and hands it on, and the cards it yields all receive the same CardProps. Most cards
 * come from the discovery folder; the small wrappers here adapt other components to those props or
 * add a condition for showing them.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';
import * as groups from '../../discovery/cards/groupCards';
import * as people from '../../discovery/cards/peopleCards';
import * as podcasts from '../../discovery/cards/podcastCards';
import type { CardProps } from '../../discovery/cards/Section';
import { TopFollowersCard } from '../../discovery/cards/TopFollowersCard';
import { CreateGroupSheet } from '../../groups/CreateGroupSheet';
import { FriendFinderCard } from '../../people/FriendFinderCard';
import type { SearchMode } from '../searchModes';
import { CategoryList } from './CategoryList';

/**
 * Hidden until the card above has loaded: that card has no placeholder and would push this one
 * down.
 */
function FirstCategories({ navigation, isDue }: CardProps) {
  // Only a first load counts as waiting. During a refresh the earlier people are still in the
  // store, so the length is above 0 and the categories stay visible.
  const isAboveAwaited = useSelector(
    ({ search }) => search.peopleInTheKnowLoading && search.peopleInTheKnow.length === 0,
  );
  // isDue covers the time before the request starts, when the loading flag alone could not tell
  // that the card above is still to come.
  return isDue || isAboveAwaited ? null : <CategoryList navigation={navigation} resultsQty={5} />;
}

/**
 * Adapts TopFollowersCard to CardProps by supplying the navigation to the full followers page,
 * which the list of cards has no way to pass.
 */
const TopFollowers = ({ navigation }: CardProps) => (
  <TopFollowersCard
    navigation={navigation}
    onAllFollowers={() =>
      AppManager.gotoPage(navigablePages.followers, { isFollowers: true }, false, navigation)
    }
  />
);

/** The "Create a group" prompt below the suggested groups. */
function CreateGroupPanel({ navigation }: CardProps) {
  // Selecting the comparison rather than the array means that only the step between no groups and
  // some groups changes the value.
  const isOffered = useSelector(({ search }) => search.sonaveraRecommendedGroups.length > 0);
  // The sheet stays mounted beside the panel and is controlled through its visible prop, so it
  // does not depend on the panel still being offered.
  const [isCreating, setCreating] = useState(false);
  return (
    <>
      {isOffered && (
        <CallToActionPanel
          heading="Don't see a group for you?"
          icon={sharedPictures.add}
          imageSource={sharedPictures.noGroups}
          onPress={() => setCreating(true)}
          style={styles.panel}
          subTitle="Create a group"
        />
      )}
      <CreateGroupSheet
        navigation={navigation}
        onClose={() => setCreating(false)}
        visible={isCreating}
      />
    </>
  );
}

/**
 * Each mode's cards, from top to bottom. They are functions so that a mode's modules are evaluated
 * only when its cards are needed.
 */
export const discoveryCards: Record<SearchMode['key'], () => ComponentType<CardProps>[]> = {
  // FirstCategories has to stay directly below PeopleInTheKnowCard, because it waits for that
  // card's data. Each call builds a new array, but with the same components in the same places;
  // DiscoveryList uses the position as the React key, so cards keep their state between renders.
  podcasts: () => [
    podcasts.JustForYouCard,
    podcasts.FriendsListenedToCard,
    podcasts.FeaturedListsCard,
    podcasts.TopShowsCard,
    podcasts.TopShowsByCategoryCard,
    podcasts.TopEpisodesCard,
    podcasts.RecommendedEpisodesCard,
    podcasts.PeopleInTheKnowCard,
    FirstCategories,
  ],
  people: () => [
    TopFollowers,
    FriendFinderCard,
    people.MostPopularPodcastersCard,
    people.PeopleWhoLikeWhatYouLikeCard,
    people.PeopleWithTheMostListensCard,
    people.FeaturedPodcastersCard,
    people.PeopleWithTheMostReviewsCard,
    people.FollowThemBackCarousel,
    people.FriendsOfFriendsCard,
  ],
  // The prompt goes last so that it follows the suggestions it refers to; a group card added later
  // belongs above it.
  groups: () => [
    groups.RecommendedGroupsCard,
    groups.GroupsWithTheMostMembersCard,
    groups.MostActiveGroupsCard,
    groups.DiscoverTheseGroupsCard,
    groups.NewlyCreatedGroupsCard,
    CreateGroupPanel,
  ],
};

const styles = StyleSheet.create({ panel: { paddingBottom: 16, paddingTop: 32 } });
