// What the search tab keeps a place for.
// biome-ignore-all assist/source/organizeImports: a line a part, by what it shows

// Episodes, shows and lists
export { StandInCard as JustForYouCard } from '../standInParts';
export { StandInCard as FriendsListenedToCard } from '../standInParts';
export { StandInCard as FeaturedListsCard } from '../standInParts';
export { StandInCard as TopShowsCard } from '../standInParts';
export { StandInCard as TopShowsByCategoryCard } from '../standInParts';
export { StandInCard as TopEpisodesCard } from '../standInParts';
export { StandInCard as RecommendedEpisodesCard } from '../standInParts';
export { StandInCard as PeopleInTheKnowCard } from '../standInParts';

// Shows by category
export { StandInCard as CategoryList } from '../standInParts';

// The own followers
export { StandInCard as TopFollowersCard } from '../standInParts';

// Finding friends
export { FriendFinderCard } from '../people/FriendFinderCard';

// Charts of people, and who follows the user
export { StandInCard as MostPopularPodcastersCard } from '../standInParts';
export { StandInCard as PeopleWithTheMostListensCard } from '../standInParts';
export { StandInCard as PeopleWithTheMostReviewsCard } from '../standInParts';
export { StandInCard as FollowThemBackCarousel } from '../standInParts';

// People to discover
export { StandInCard as PeopleWhoLikeWhatYouLikeCard } from '../standInParts';
export { StandInCard as FeaturedPodcastersCard } from '../standInParts';
export { StandInCard as FriendsOfFriendsCard } from '../standInParts';

// People who are searched for
export { PeopleSearchResults } from '../people/PeopleSearchResults';

// Groups to discover
export { StandInCard as RecommendedGroupsCard } from '../standInParts';
export { StandInCard as GroupsWithTheMostMembersCard } from '../standInParts';
export { StandInCard as MostActiveGroupsCard } from '../standInParts';
export { StandInCard as DiscoverTheseGroupsCard } from '../standInParts';
export { StandInCard as NewlyCreatedGroupsCard } from '../standInParts';

// The offer to make a group, with the sheet for it
export { StandInCard as CreateGroupPanel } from '../standInParts';

// Groups that are searched for
export { StandInResults as GroupSearchResults } from '../standInParts';
