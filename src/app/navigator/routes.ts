import type { ComponentType } from 'react';
import type { RouteName } from '@/core/constants/places';
import { EpisodeDetailsPage } from '@/screens/episode/EpisodeDetailsPage';
import { TabControllerPage } from '@/screens/home/TabControllerPage';
import type { PageProps } from '@/screens/page';
import { PodcastDetailsPage } from '@/screens/podcast/PodcastDetailsPage';
import { CreateProfilePage } from '@/screens/signIn/CreateProfilePage';
import { ForgotPasswordPage } from '@/screens/signIn/ForgotPasswordPage';
import { GroupWelcomePage } from '@/screens/signIn/GroupWelcomePage';
import { InstructionsSent } from '@/screens/signIn/InstructionsSent';
import { IntroductionPage } from '@/screens/signIn/IntroductionPage';
import { Legal } from '@/screens/signIn/Legal';
import { NotificationsCheckPage } from '@/screens/signIn/NotificationsCheckPage';
import { SignIn } from '@/screens/signIn/SignIn';
import { UserWelcomePage } from '@/screens/signIn/UserWelcomePage';
import { standIns } from '@/screens/standIns';
import { SplashPage } from '../SplashPage';

/** The screen of every route. */
export const screens: Record<RouteName, ComponentType<PageProps<never>>> = {
  ...standIns,
  CreateProfilePage,
  EpisodeDetailsPage,
  ForgotPasswordPage,
  GroupWelcomePage,
  InstructionsSent,
  IntroductionPage,
  Legal,
  NotificationsCheckPage,
  PodcastDetailsPage,
  SignIn,
  SplashPage,
  TabControllerPage,
  UserWelcomePage,
};

/** Before sign-in; the first one opens the stack. */
export const onboardingRoutes = [
  'SplashPage',
  'IntroductionPage',
  'UserWelcomePage',
  'GroupWelcomePage',
  'CreateProfilePage',
  'NotificationsCheckPage',
  'VerifyPodcastPage',
  'ClaimSearchPage',
  'VerificationSentPage',
  'ForgotPasswordPage',
  'InstructionsSent',
  'Legal',
  'SelectInfluencersPage',
  'DefaultPagePage',
  'SignIn',
] as const satisfies RouteName[];

/** The signed-in app; the first one opens the stack. */
export const homeRoutes = [
  'TabControllerPage',
  'Legal',
  'SelectInfluencersPage',
  'PodcastDetailsPage',
  'FriendListensPage',
  'EpisodeDetailsPage',
  'ReviewMainPage',
  'ReviewTagsPage',
  'ReviewPostedPage',
  'EpisodesPage',
  'GroupRequestPage',
  'LatestGroupActivityPage',
  'LikesPage',
  'SingleFeedPage',
  'UserReviewsPage',
  'ReviewInfoPage',
  'FeedFilterPage',
  'UserCommentsPage',
  'RecommendUsersPage',
  'RecommendAddNotePage',
  'GroupSearchToPostPage',
  'GroupPostAddNotePage',
  'ShareToFeedAddNotePage',
  'EditFeedPostPage',
  'EditFeedPage',
  'TaggedThoughtPage',
  'TaggedCommentPage',
  'TaggedDiscussionPage',
  'UserProfilePage',
  'BlockUserPage',
  'BlockedUsersPage',
  'ReportUserPage',
  'AddFollowersPage',
  'NoFollowersPage',
  'FollowersPage',
  'GroupPage',
  'GroupMembersPage',
  'EditGroupPage',
  'InviteFriendsPage',
  'AddGroupAdminPage',
  'AllRecommendationsPage',
  'AllToReviewEpisodesPage',
  'AllReviewedEpisodesPage',
  'ImportSubscriptionsPage',
  'AllContinueListensPage',
  'AllBookmarksPage',
  'AllLatestEpisodesPage',
  'AllMyShowsPage',
  'AllDownloadsPage',
  'ListDetailsPage',
  'ListAddPage',
  'ListEditPage',
  'AllEpisodesPage',
  'AllPodcastCategoriesPage',
  'SearchViewAllPage',
  'DiscoverPodcastsPage',
  'SelectFriendsOfFriendsPage',
  'JustForYouPage',
  'FriendsOfFriendsPage',
  'FeaturedPodcastersPage',
  'PeopleWhoLikeWhatYouLikePage',
  'GroupsWithTheMostMembersPage',
  'NewlyCreatedGroupsPage',
  'MostActiveGroupsPage',
  'DiscoverTheseGroupsPage',
  'SonaveraTop100Page',
  'TopEpisodesPage',
  'YourFriendsListenedToPage',
  'MostPopularPodcastersPage',
  'PeopleWithTheMostReviewsPage',
  'PeopleWithTheMostListensPage',
  'FollowThemBackPage',
  'TopShowsByCategoryPage',
  'SingleCategoryPage',
  'VerifyPodcastPage',
  'ClaimSearchPage',
  'VerificationSentPage',
  'EditProfilePage',
  'SettingsPage',
  'ChangePasswordPage',
  'NewPasswordPage',
  'TipJarForm',
  'FollowRequestsPage',
  'DefaultPagePage',
] as const satisfies RouteName[];

/** Sign-up steps that a swipe must not take back. */
export const routesWithoutBackSwipe: RouteName[] = ['CreateProfilePage', 'NotificationsCheckPage'];
