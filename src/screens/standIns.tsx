import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RouteName } from '@/core/constants/places';
import { goBackPage } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';

/**
 * Screens that are still to be built: each shows its name and a way back. Whoever builds one takes
 * its name out of the list; the file goes with the last of them.
 */
const names = [
  'VerificationSentPage',
  'VerifyPodcastPage',
  'ClaimSearchPage',
  'ImportSubscriptionsPage',
  'SelectInfluencersPage',
  'EditProfilePage',
  'FollowersPage',
  'SearchViewAllPage',
  'FriendListensPage',
  'AddFollowersPage',
  'AllContinueListensPage',
  'AllBookmarksPage',
  'AllLatestEpisodesPage',
  'AllMyShowsPage',
  'AllRecommendationsPage',
  'AllToReviewEpisodesPage',
  'AllReviewedEpisodesPage',
  'AllEpisodesPage',
  'ListDetailsPage',
  'ListAddPage',
  'ListEditPage',
  'UserProfilePage',
  'DiscoverPodcastsPage',
  'ReviewInfoPage',
  'UserCommentsPage',
  'UserReviewsPage',
  'SettingsPage',
  'FollowRequestsPage',
  'ChangePasswordPage',
  'NewPasswordPage',
  'SelectFriendsOfFriendsPage',
  'RecommendUsersPage',
  'RecommendAddNotePage',
  'GroupSearchToPostPage',
  'GroupPostAddNotePage',
  'ShareToFeedAddNotePage',
  'EditFeedPostPage',
  'AllDownloadsPage',
  'FeedFilterPage',
  'ReviewMainPage',
  'ReviewTagsPage',
  'ReviewPostedPage',
  'TaggedThoughtPage',
  'TaggedCommentPage',
  'TaggedDiscussionPage',
  'NoFollowersPage',
  'BlockUserPage',
  'BlockedUsersPage',
  'ReportUserPage',
  'DefaultPagePage',
  'SingleFeedPage',
  'LikesPage',
  'EditFeedPage',
  'TopEpisodesPage',
  'JustForYouPage',
  'YourFriendsListenedToPage',
  'FriendsOfFriendsPage',
  'FeaturedPodcastersPage',
  'PeopleWhoLikeWhatYouLikePage',
  'GroupPage',
  'GroupMembersPage',
  'EditGroupPage',
  'InviteFriendsPage',
  'AddGroupAdminPage',
  'GroupsWithTheMostMembersPage',
  'NewlyCreatedGroupsPage',
  'MostActiveGroupsPage',
  'DiscoverTheseGroupsPage',
  'SonaveraTop100Page',
  'MostPopularPodcastersPage',
  'PeopleWithTheMostReviewsPage',
  'PeopleWithTheMostListensPage',
  'FollowThemBackPage',
  'TopShowsByCategoryPage',
  'SingleCategoryPage',
  'GroupRequestPage',
  'LatestGroupActivityPage',
  'AllPodcastCategoriesPage',
  'TipJarForm',
  'EpisodesPage',
] as const satisfies RouteName[];

function StandIn({ name, children }: { name: string; children?: ReactNode }) {
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.name}>
        {name}
      </Text>
      <Text style={styles.note}>This page is still to come.</Text>
      {children}
    </View>
  );
}

function WayBack() {
  const navigation = useNavigation();
  if (!navigation.canGoBack()) return null;
  return (
    <Pressable onPress={() => goBackPage(1, navigation)} role="button" style={styles.back}>
      <Text style={styles.backText}>Back</Text>
    </Pressable>
  );
}

/** "FriendListensPage" as people read it. */
const titleOf = (route: RouteName) =>
  route.replace(/Page$/, '').replace(/(?<=[a-z])(?=[A-Z\d])/g, ' ');

const standIn = (route: RouteName) => () => (
  <StandIn name={titleOf(route)}>
    <WayBack />
  </StandIn>
);

export const standIns = Object.fromEntries(names.map((name) => [name, standIn(name)])) as Record<
  (typeof names)[number],
  () => React.JSX.Element
>;

/** Pages of home tabs that are still to be built. */
export const FeedTabPage = () => <StandIn name="Feed" />;
export const LibraryTabPage = () => <StandIn name="Library" />;
export const AlertsTabPage = () => <StandIn name="Alerts" />;
export const ProfileTabPage = () => <StandIn name="Profile" />;

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, gap: 12, justifyContent: 'center', padding: 24 },
  name: { ...textStyle('headingLarge-bold-headingBlack'), textAlign: 'center' },
  note: textStyle('medium-regular-textGrey'),
  back: {
    backgroundColor: colours.yellow,
    borderRadius: 24,
    marginTop: 12,
    minHeight: 44,
    paddingHorizontal: 28,
    paddingVertical: 12,
  },
  backText: textStyle('large-semiBold-black'),
});
